import type { ComponentProps, ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { feedObjectOf, isSupported } from "../../things/feedObjects.ts";
import { HomeFeed } from "./HomeFeed.tsx";

/** A post in the list of a campaign or a person, which also tells where only a later version can show something. */
export function ListedPost(props: ComponentProps<typeof HomeFeed>): ReactNode {
  const object = feedObjectOf(props.data);
  if (object && isSupported(object)) return <HomeFeed {...props} />;
  return (
    <p className="text-headline-medium grid h-75 place-items-center border-b border-divider px-4 text-center">
      {t("post.not-supported")}
    </p>
  );
}
