/*
 * Has buttons for the hotline, for mail and for a few links that `handleTapLink` must tell apart.
 */
import type { ReactNode } from "react";
import { handleTapLink } from "../../src/widgets/handleTapLink.ts";
import { openHotline, sendMail } from "../../src/widgets/support.ts";

/**
 * The second host has 100 characters: 9, then 8 times 10, then 11. The third would change the
 * page's title if it ran.
 */
const links = [
  "https://m.facebook.com/quy",
  `https://quenara2.${"dang-nhap.".repeat(8)}example.org`,
  "javascript:document.title='hacked'",
];

export default function Support(): ReactNode {
  return (
    <div className="flex flex-col items-start p-4">
      <button onClick={() => void openHotline()}>Hotline</button>
      <button onClick={() => void sendMail()}>Mail</button>
      {links.map((link) => (
        <button key={link} onClick={() => void handleTapLink(link)}>
          {link}
        </button>
      ))}
    </div>
  );
}
