import { useState, type ReactNode } from "react";
import incognitoUser from "../../assets/images/incognito_user.svg";
import { defaultAvatarsViewModel } from "../../core/records/defaultAvatars.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { Picture } from "./Picture.tsx";

interface IncognitoAvatarProps {
  readonly width: number;
  readonly height: number;
}

/** Somebody who gives anonymously: one of the stock avatars, which stays the same while it is on screen. */
export function IncognitoAvatar({ width, height }: IncognitoAvatarProps): ReactNode {
  const avatars = useViewState(useViewModel(defaultAvatarsViewModel), (state) => state.avatars);
  const [chance] = useState(Math.random);
  const [picked, setPicked] = useState<string>();
  if (picked === undefined && avatars?.length) {
    setPicked(avatars[Math.floor(chance * avatars.length)]?.url ?? "");
  }
  return (
    <Picture photo={picked} fallback={incognitoUser} width={width} height={height} className="shrink-0 rounded-full" />
  );
}
