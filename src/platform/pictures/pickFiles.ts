interface Wish {
  /** The kinds of files, as a form's field names them. */
  readonly accept: string;
  readonly multiple?: boolean;
  /** A new one from the camera, where the browser can open it. */
  readonly capture?: boolean;
}

/** Lets the user of a browser pick files of the device. None when he leaves the choice. */
export function pickFiles({ accept, multiple = false, capture = false }: Wish): Promise<readonly File[]> {
  const input = Object.assign(document.createElement("input"), { type: "file", accept, multiple, hidden: true });
  if (capture) input.setAttribute("capture", "environment");
  document.body.append(input); // some browsers forget a field that stands nowhere
  return new Promise<readonly File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  }).finally(() => input.remove());
}
