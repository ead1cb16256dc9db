import type { ReactNode } from "react";
import { photo } from "../../backend/records/photo.ts";
import { defaultAvatarsViewModel } from "../../src/core/records/defaultAvatars.ts";
import { EdgeTag, StatusTag } from "../../src/features/campaign/cards/StatusTag.tsx";
import { DashedLineVertical } from "../../src/widgets/DashedLineVertical.tsx";
import { CircleUserAvatar } from "../../src/widgets/pictures/CircleUserAvatar.tsx";
import { IncognitoAvatar } from "../../src/widgets/pictures/IncognitoAvatar.tsx";
import { Picture } from "../../src/widgets/pictures/Picture.tsx";
import { UserAvatar } from "../../src/widgets/pictures/UserAvatar.tsx";
import { RowInfoItem } from "../../src/widgets/RowInfoItem.tsx";
import { StepIndicator } from "../../src/widgets/StepIndicator.tsx";

void defaultAvatarsViewModel.read().fetchDefaultAvatars();

export default function Avatars(): ReactNode {
  const face = photo("avatar-known-Nguyễn Thị Ánh", 400, 400);
  const hidden = photo("avatar-hidden-Lê Văn Tám", 400, 400);
  return (
    <div className="flex flex-col gap-4 overflow-auto bg-fill p-4">
      <div className="flex flex-wrap items-center gap-2">
        <CircleUserAvatar photo={face} size={40} gap={0.5} plainRing />
        <CircleUserAvatar photo={face} size={48} ringWidth={1.5} gap={2} />
        <CircleUserAvatar photo={hidden} size={48} gap={0.5} incognito />
        <CircleUserAvatar photo={undefined} size={48} ringWidth={1.5} gap={2} />
        <CircleUserAvatar photo="/server/nowhere.png" size={48} ringWidth={1.5} gap={0.5} plainRing>
          +3
        </CircleUserAvatar>
        <IncognitoAvatar width={32} height={32} />
        <CircleUserAvatar photo={face} size={160} ringWidth={3} gap={4} />
        <UserAvatar photo={face} />
        <UserAvatar photo={undefined} />
      </div>
      <div className="flex gap-2">
        {["ON_GOING", "DRAFT", "PAUSE", "COMPLETED", "OTHER"].map((status) => (
          <StatusTag key={status} status={status} />
        ))}
        <EdgeTag text="Còn 3 ngày" />
      </div>
      <StepIndicator currentStep={2} stepCount={3} />
      <div className="bg-white px-4">
        <RowInfoItem
          title="Email"
          value="mot.dia.chi.thu.dien.tu.rat.dai@quyentruongsa.example.org"
          showArrow={false}
        />
        <RowInfoItem title="Số điện thoại" showArrow onTap={() => {}} />
        <RowInfoItem
          title="Tổ chức"
          value="Hội Chữ thập đỏ huyện Thuận Nam tỉnh Ninh Thuận"
          showArrow
          onTap={() => {}}
        />
      </div>
      <div className="flex h-24 gap-4">
        <DashedLineVertical />
        <Picture photo="/server/nowhere.png" alt="Trường học" width={160} height={90} className="rounded-lg bg-white" />
        <Picture photo={photo("hill", 1600, 900)} alt="Đồi" width={160} height={90} className="rounded-lg" />
      </div>
    </div>
  );
}
