/*
 * Opens web pages of three kinds: one of the app's own site, one whose host can't exist since
 * `.invalid` is reserved, and one that is a script instead of a page. Links to posts are taken out
 * of the web page and shown below.
 */
import { useState, type ReactNode } from "react";
import { settings } from "../../src/core/settings.ts";
import { openWebPage, prepareWebPages } from "../../src/widgets/pages/webPage.ts";

export default function WebPages(): ReactNode {
  const [followed, setFollowed] = useState("");
  prepareWebPages({ canHandleDeepLink: (link) => link.includes("/post/"), handleDeepLink: setFollowed });
  const open = (url: string) => () => void openWebPage({ url, title: "Câu hỏi thường gặp" });
  return (
    <div className="flex flex-col items-start gap-4 p-4">
      <button onClick={open(`${settings.web_url}/faq-embed`)}>FAQ</button>
      <button onClick={open("http://nowhere.invalid/")}>Nowhere</button>
      <button onClick={open("javascript:alert(1)")}>No web page</button>
      <output>{followed}</output>
    </div>
  );
}
