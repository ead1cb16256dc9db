import type { ReactNode } from "react";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { fileKey } from "../../media/inputs/fileKey.ts";
import { useMadeOf } from "../../media/pictures/useMadeOf.ts";
import type { PostPhoto } from "./PhotoPost.ts";

interface Look {
  readonly alt: string;
  readonly width: number;
  readonly height: number;
  readonly className: string;
}

const asItIs = (file: File): Promise<File> => Promise.resolve(file);

function FilePicture({ file, ...look }: Look & { file: File }): ReactNode {
  const { url } = useMadeOf(file, asItIs);
  return url ? <Picture photo={url} {...look} /> : <div className={`bg-fill ${look.className}`} />;
}

/** A photo of a post, from the device or from the server. */
export function PostPicture({ photo: { picture }, ...look }: Look & { photo: PostPhoto }): ReactNode {
  if (picture instanceof File) return <FilePicture key={fileKey(picture)} file={picture} {...look} />;
  return <Picture photo={picture} {...look} />;
}
