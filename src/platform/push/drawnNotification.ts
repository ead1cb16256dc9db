const SHOWN_FOR = 6000;
/** So far up a finger moves it away. */
const FLICK = 12;

let shown: HTMLElement | undefined;

export function removeNotification(): void {
  shown?.remove();
  shown = undefined;
}

function line(text: string, className: string): HTMLElement {
  const element = document.createElement("span");
  element.textContent = text;
  element.className = className;
  return element;
}

/** Draws what a phone's system would show above the app. A newer notification takes the place of the last. */
export function drawNotification({ title, body, tapped }: { title: string; body: string; tapped: () => void }): void {
  removeNotification();
  const button = document.createElement("button");
  button.className =
    "absolute inset-x-0 top-2 z-10 mx-auto flex touch-none w-[calc(100%-16px)] max-w-[464px] flex-col rounded-2xl bg-white p-4 text-left shadow-lg";
  button.append(line(title, "text-display-small truncate"), line(body, "text-headline-small line-clamp-2"));
  button.onclick = () => {
    removeNotification();
    tapped();
  };
  let pressedAt = 0;
  button.onpointerdown = ({ clientY }) => (pressedAt = clientY);
  button.onpointermove = ({ clientY, buttons }) => {
    if (buttons > 0 && pressedAt - clientY > FLICK) removeNotification();
  };
  document.body.append(button);
  shown = button;
  setTimeout(() => {
    if (shown === button) removeNotification();
  }, SHOWN_FOR);
}
