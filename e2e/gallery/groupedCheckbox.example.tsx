import { useState, type ReactNode } from "react";
import { SimpleGroupedCheckbox } from "../../src/widgets/fields/SimpleGroupedCheckbox.tsx";

const items = [
  { label: "Xóa nghèo", value: "POVERTY_ERADICATION" },
  { label: "Giáo dục", value: "EDUCATION" },
  {
    label:
      "Khí hậu và thiên tai: bão, lũ quét, sạt lở đất, hạn hán, xâm nhập mặn, cháy rừng và các hiện tượng thời tiết cực đoan khác xảy ra trong năm",
    value: "CLIMATE_AND_DISASTERS",
  },
];

export default function GroupedCheckbox(): ReactNode {
  const [selected, setSelected] = useState<string[]>([]);
  return (
    <div className="p-4">
      <SimpleGroupedCheckbox items={items} selected={selected} onItemSelected={setSelected} />
      <p role="status">{selected.join(" ")}</p>
      <button type="button" onClick={() => setSelected([])}>
        Đặt lại
      </button>
    </div>
  );
}
