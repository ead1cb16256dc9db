import type { ComponentProps, ReactNode } from "react";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { useMadeOf } from "./useMadeOf.ts";

const asItIs = async (file: File): Promise<File> => file;

interface Props extends Omit<ComponentProps<typeof Picture>, "photo"> {
  /** Another file needs another key. */
  readonly file: File;
}

/** A picture that the server hasn't got yet, as it is on the device. */
export function FilePicture({ file, className = "", ...picture }: Props): ReactNode {
  const { url } = useMadeOf(file, asItIs);
  if (!url) return <div className={`bg-fill ${className}`} />;
  return <Picture {...picture} photo={url} className={className} />;
}
