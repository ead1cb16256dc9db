/*
 * Shows a photo of a post by the kind of its `picture`, a `File` or what the server gave.
 */
import type { ComponentProps, ReactNode } from "react";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { fileKey } from "../../media/inputs/fileKey.ts";
import { FilePicture } from "../../media/pictures/FilePicture.tsx";
import type { PostPhoto } from "./PhotoPost.ts";

type Props = Omit<ComponentProps<typeof Picture>, "photo"> & Pick<PostPhoto, "picture">;

/** A photo of a post, from the device or from the server. */
export function PostPicture({ picture, ...look }: Props): ReactNode {
  // The key mounts the picture anew when a file with another key takes its place.
  if (picture instanceof File) return <FilePicture key={fileKey(picture)} file={picture} {...look} />;
  return <Picture photo={picture} {...look} />;
}
