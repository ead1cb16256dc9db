import { useState, type ReactNode } from "react";
import { navigator } from "../../src/core/navigation/navigator.ts";
import { MAppBar } from "../../src/widgets/bars/MAppBar.tsx";
import { MLinearAppBar } from "../../src/widgets/bars/MLinearAppBar.tsx";

const TOWNS = ["Hà Giang", "Hà Nội", "Huế", "Đà Nẵng", "Cần Thơ"];
const LONG = "Chiến dịch xây cầu cho các em học sinh vùng cao đến trường trong mùa mưa lũ";

function SearchPage(): ReactNode {
  const [isSearching, setSearching] = useState(false);
  const [keyword, setKeyword] = useState<string>();
  return (
    <>
      <MAppBar
        title="Nơi cần giúp đỡ"
        enableSearch
        isSearching={isSearching}
        keyword={keyword}
        onChangeKeyword={setKeyword}
        onSearchTap={(starts) => {
          setSearching(starts);
          setKeyword(undefined);
        }}
      />
      <MAppBar title={LONG} centerTitle actions={<button className="pr-4 font-bold">Tiếp tục</button>} />
      <MAppBar title="Sự kiện" centerTitle actions={<button className="pr-4 font-bold">Tiếp tục</button>} />
      <MAppBar title="Không có nút quay lại" showBack={false} titleFontSize={16} />
      <MLinearAppBar title="Biểu đồ ủng hộ" />
      <ul className="p-4">
        {TOWNS.filter((town) => town.includes(keyword ?? "")).map((town) => (
          <li key={town}>{town}</li>
        ))}
      </ul>
    </>
  );
}

export default function Bars(): ReactNode {
  return <button onClick={() => navigator.open(<SearchPage />, { name: "/search" })}>Mở</button>;
}
