import { useState, type ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar-event";
import { BottomButtonShadow, getBottomPadding } from "../../src/widgets/buttons/BottomButtonShadow.tsx";
import { ButtonPlayVideo } from "../../src/widgets/buttons/ButtonPlayVideo.tsx";
import { LoadingButton } from "../../src/widgets/buttons/LoadingButton.tsx";
import { PrimaryButton } from "../../src/widgets/buttons/PrimaryButton.tsx";
import { PrimaryIconButton } from "../../src/widgets/buttons/PrimaryIconButton.tsx";
import { RoundedLoadingButtonController } from "../../src/widgets/buttons/RoundedLoadingButton.tsx";
import { SecondaryButton } from "../../src/widgets/buttons/SecondaryButton.tsx";

const LONG = "Xem chi tiết chiến dịch xây cầu cho các em học sinh vùng cao đến trường";

export default function Buttons(): ReactNode {
  const [controller] = useState(() => new RoundedLoadingButtonController());
  const [isPlaying, setPlaying] = useState(false);
  const [pressed, setPressed] = useState(0);
  const press = () => setPressed((times) => times + 1);
  return (
    <>
      <div className="flex flex-col gap-4 overflow-auto p-4" style={{ paddingBottom: getBottomPadding() }}>
        <div className="flex gap-4">
          <SecondaryButton text="Để sau" onPressed={press} />
          <PrimaryButton text="Ủng hộ ngay" onPressed={press} />
        </div>
        <PrimaryButton text={LONG} onPressed={press} />
        <PrimaryButton
          text="Theo dõi"
          color="bg-fill"
          textColor="text-ink"
          borderSide="ring-divider"
          onPressed={press}
        />
        <div className="flex gap-4">
          <SecondaryButton text="Không dùng được" />
          <PrimaryButton text="Chưa dùng được" />
        </div>
        <div className="flex justify-between">
          <div className="w-33">
            <PrimaryButton text="Làm mới" onPressed={press} />
          </div>
          <PrimaryIconButton icon={IconCalendar} label="Lịch" onTap={press} />
        </div>
        <LoadingButton text="Hoàn thành" controller={controller} onPressed={() => controller.start()} />
        <SecondaryButton text="Dừng" onPressed={() => controller.stop()} />
        <div className="relative h-40 rounded-lg bg-grey">
          <ButtonPlayVideo isPlaying={isPlaying} onTap={() => setPlaying(!isPlaying)} />
        </div>
        <output>Đã bấm {pressed} lần</output>
      </div>
      <BottomButtonShadow text="Ủng hộ với tên Nguyễn Thị Minh Khai" onPressed={press} />
    </>
  );
}
