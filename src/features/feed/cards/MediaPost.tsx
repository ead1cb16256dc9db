import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { SwipePages } from "../../../widgets/pictures/SwipePages.tsx";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { deleteFeedObject } from "../../things/menu/deletions.ts";
import { deletePhoto } from "../deletePhoto.ts";
import { posts } from "../posts.ts";
import type { PostInfo } from "../records.ts";
import { openMediaView } from "../routes.ts";
import { PostText } from "./PostText.tsx";

interface Props {
  readonly data: PostInfo;
  /** On the post's own page the text shows whole. */
  readonly inDetailScreen?: boolean;
}

/** Somebody's photos, and what they wrote about them. */
export function MediaPost({ data, inDetailScreen = false }: Props): ReactNode {
  const medias = data.medias ?? [];
  const count = medias.length;

  const viewImage = (initialIndex: number) =>
    void openMediaView({
      post: data,
      initialIndex,
      canDelete: data.owner.id === userLogged()?.id,
      onDelete: (media) => deletePhoto(data, media),
      onDeleteLast: () => deleteFeedObject({ kind: "post", record: data }),
      watch: (tell) => posts.watch(data.id, () => tell(posts.get(data.id)?.medias ?? [])),
    });

  const draw = (index: number, loading: "eager" | "lazy") => (
    <>
      <Picture photo={medias[index]?.urls} width={390} height={273} loading={loading} className="size-full" />
      {count > 1 && (
        <span aria-hidden className="absolute top-3 right-3 rounded-full bg-black/50 px-2 py-0.5 text-12 text-white">
          {index + 1}/{count}
        </span>
      )}
    </>
  );

  const name = t("post.view-photo");
  return (
    <>
      <PostText text={data.content} lines={inDetailScreen ? 500 : 3} />
      {count === 1 && (
        <button type="button" aria-label={name} onClick={() => viewImage(0)} className="block aspect-10/7 w-full">
          {draw(0, "eager")}
        </button>
      )}
      {count > 1 && (
        <SwipePages id={data.id} count={count} name={name} onTap={viewImage} className="aspect-10/7">
          {draw}
        </SwipePages>
      )}
    </>
  );
}
