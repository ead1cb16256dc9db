import type { MouseEvent, ReactNode } from "react";

interface Props {
  /** Where it leads on the web, for who copies it or opens it there. */
  readonly href: string;
  readonly onTap: () => void;
  readonly className?: string;
  readonly children: ReactNode;
}

/** A link to a screen of the app that wraps with the text around it. */
export function InlineLink({ href, onTap, className, children }: Props): ReactNode {
  const open = (event: MouseEvent) => {
    event.preventDefault();
    onTap();
  };
  return (
    <a href={href} draggable={false} className={className} onClick={open}>
      {children}
    </a>
  );
}
