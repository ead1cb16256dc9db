import { QRCodeSVG } from "qrcode.react";
import { useDeferredValue, type ReactNode } from "react";

interface Props {
  /** What screen readers call it. */
  readonly name: string;
  readonly value: string;
  /** Classes for its width. */
  readonly className: string;
}

/**
 * A QR code with room for a picture in its middle: what that hides, its highest level of correction makes up for. It comes
 * a moment after what is around it, since making one keeps a slow phone from answering.
 */
export function QrCode({ name, value, className }: Props): ReactNode {
  const isMade = useDeferredValue(true, false);
  if (!isMade) return <div className={`aspect-square ${className}`} />;
  return <QRCodeSVG value={value} level="H" role="img" aria-label={name} className={`block h-auto ${className}`} />;
}
