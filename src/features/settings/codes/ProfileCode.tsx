import type { ReactNode } from "react";
import type { Photo } from "../../../core/records/media.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { QrCode } from "../../../widgets/pictures/QrCode.tsx";

interface Props {
  readonly name: string;
  readonly value: string;
  readonly photo: Photo | null | undefined;
  /** Shown below the code, on the same ground. */
  readonly children?: ReactNode;
}

/** A QR code with somebody's face in its middle. */
export function ProfileCode({ name, value, photo, children }: Props): ReactNode {
  return (
    <div className="flex w-[77%] flex-col items-center rounded-2xl bg-white py-2">
      <div className="relative w-[93.5%] p-2.5">
        <QrCode name={name} value={value} className="w-full" />
        <span className="absolute inset-0 grid place-items-center">
          <CircleUserAvatar photo={photo} size={60} ringWidth={3} plainRing />
        </span>
      </div>
      {children}
    </div>
  );
}
