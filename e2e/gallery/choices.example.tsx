import { useState, type ReactNode } from "react";
import IconBank from "~icons/tabler/building-bank";
import { formatServerDate } from "../../src/core/formats/dates.ts";
import { MDatePickerField } from "../../src/widgets/fields/MDatePickerField.tsx";
import { MDropdownField } from "../../src/widgets/fields/MDropdownField.tsx";
import { MSelectChip } from "../../src/widgets/fields/MSelectChip.tsx";
import { MSwitchListTile } from "../../src/widgets/fields/MSwitchListTile.tsx";

const AMOUNTS = ["20.000", "50.000", "100.000", "200.000"];
const BANKS = [
  { label: "Ngân hàng Hoa Sen", value: "SEN" },
  { label: "Ngân hàng Thương mại Cổ phần Phát triển Đồng bằng sông Cửu Long", value: "LONG" },
];

/** What the server never answers. */
const endless = new Promise<void>(() => {});

export default function Choices(): ReactNode {
  const [end, setEnd] = useState<Date>();
  const [start, setStart] = useState<Date>();
  const [bank, setBank] = useState<string>();
  const [amount, setAmount] = useState("50.000");
  const [isOn, setOn] = useState(false);
  const [times, setTimes] = useState(0);
  const askServer = () => {
    setTimes((before) => before + 1);
    return endless;
  };
  return (
    <div className="flex flex-col gap-4 overflow-auto p-4">
      <MDatePickerField
        labelText="Ngày kết thúc"
        showRequired
        hintText="Chọn ngày"
        value={end}
        onChanged={setEnd}
        initDate={formatServerDate("2024-02-29")}
        firstDate={formatServerDate("2019-03-10")}
        lastDate={formatServerDate("2030-01-20")}
      />
      <MDatePickerField
        labelText="Thời gian bắt đầu"
        hintText="Chọn ngày và giờ"
        hasTime
        value={start}
        onChanged={setStart}
        firstDate={formatServerDate("2024-02-29T14:30:20")}
        initDate={formatServerDate("2024-03-01T08:05:00")}
      />
      <div className="flex gap-4">
        <MDatePickerField hintText="Chọn ngày" value={undefined} onChanged={setEnd} errorText="Bạn chưa chọn ngày" />
        <MDatePickerField
          hintText="Chọn ngày"
          value={formatServerDate("1954-05-07")}
          onChanged={setEnd}
          enabled={false}
        />
      </div>
      <MDropdownField
        labelText="Ngân hàng"
        showRequired
        hintText="Chọn ngân hàng"
        prefixImage={<IconBank className="size-5 shrink-0 text-link" />}
        items={BANKS}
        value={bank}
        onChanged={setBank}
        enabled
      />
      <div className="flex gap-4">
        <MDropdownField hintText="Chọn" items={BANKS} value="?" onChanged={setBank} enabled errorText="Bạn chưa chọn" />
        <MDropdownField items={BANKS} value="LONG" onChanged={setBank} enabled={false} />
      </div>
      <div className="flex flex-wrap gap-2">
        {AMOUNTS.map((each) => (
          <MSelectChip key={each} text={each} isSelected={each === amount} onChanged={() => setAmount(each)} />
        ))}
        <MSelectChip text="Hết" isSelected disabled onChanged={() => setAmount("Hết")} />
      </div>
      <div className="flex flex-wrap gap-2">
        {AMOUNTS.map((each) => (
          <MSelectChip
            key={each}
            type="Filled"
            text={each}
            isSelected={each === amount}
            onChanged={() => setAmount(each)}
          />
        ))}
      </div>
      <MSwitchListTile title="Nhận thông báo" subTitle="Khi có người ủng hộ" value={isOn} onChanged={setOn} />
      <MSwitchListTile type="SwitchLeft" title="Cho phép đồng hành" value={!isOn} onChanged={(on) => setOn(!on)} />
      <MSwitchListTile title="Đang lưu" subTitle={`Đã gửi ${times} lần`} value={false} onChanged={askServer} />
      <MSwitchListTile title="Không đổi được" value disabled onChanged={setOn} />
      <MSwitchListTile title="Không đổi được" value={false} disabled onChanged={setOn} />
    </div>
  );
}
