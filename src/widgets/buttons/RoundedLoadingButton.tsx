import { useEffect, useState, type ReactNode } from "react";

export type ButtonState = "idle" | "loading";

/** Starts and stops the spinner of the button that took it last. */
export class RoundedLoadingButtonController {
  private show: ((state: ButtonState) => void) | undefined;

  start(): void {
    this.show?.("loading");
  }

  stop(): void {
    this.show?.("idle");
  }

  /** For the button: takes the controller over until the returned function is called. */
  attach(show: (state: ButtonState) => void): () => void {
    this.show = show;
    return () => {
      if (this.show === show) this.show = undefined;
    };
  }
}

interface Props {
  readonly controller: RoundedLoadingButtonController;
  readonly onPressed?: (() => void) | undefined;
  /** Its fill, and the colour of what stands on it, as classes. */
  readonly color: string;
  readonly children: ReactNode;
}

/** Shrinks to a small square with a spinner while its controller says so. */
export function RoundedLoadingButton({ controller, onPressed, color, children }: Props): ReactNode {
  const [state, setState] = useState<ButtonState>("idle");
  useEffect(() => controller.attach(setState), [controller]);
  const isLoading = state === "loading";

  // Its height stays, so nothing around it moves while its width does.
  return (
    <button
      type="button"
      disabled={!onPressed}
      aria-busy={isLoading}
      onClick={onPressed}
      className={`mx-auto block h-11 w-full overflow-hidden rounded-lg shadow-md transition-[max-width] duration-500 ease-[cubic-bezier(0.785,0.135,0.15,0.86)] disabled:bg-disabled motion-reduce:transition-none ${isLoading ? "max-w-11" : "max-w-125"} ${color}`}
    >
      {isLoading && <Balls />}
      <span className={isLoading ? "sr-only" : undefined}>{children}</span>
    </button>
  );
}

function Balls(): ReactNode {
  return (
    <span className="flex justify-center gap-1">
      {[0, 1, 2].map((ball) => (
        <span key={ball} className="size-1.5 animate-pulse rounded-full bg-current" />
      ))}
    </span>
  );
}
