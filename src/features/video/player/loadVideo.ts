/** Gives an element its video, from this device or the network, until the returned function is called. */
export function loadVideo(video: HTMLVideoElement, source: File | string): () => void {
  const fileUrl = typeof source === "string" ? undefined : URL.createObjectURL(source);
  video.src = fileUrl ?? (source as string);
  return () => {
    // Lets go of the file: browsers hold only so many at a time.
    video.removeAttribute("src");
    video.load();
    if (fileUrl) URL.revokeObjectURL(fileUrl);
  };
}
