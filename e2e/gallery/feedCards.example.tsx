import { useEffect, useState, type ReactNode } from "react";
import { photo } from "../../backend/records/photo.ts";
import { AuthClient } from "../../src/features/account/AuthClient.ts";
import { saveToken } from "../../src/features/account/saveTokenAndGoHome.ts";
import { HomeFeed } from "../../src/features/feed/cards/HomeFeed.tsx";
import { HomeClient } from "../../src/features/feed/HomeClient.ts";
import type { FeedInfo, PostInfo } from "../../src/features/feed/records.ts";
import { feedObjectOf, keepFeedObjects } from "../../src/features/things/feedObjects.ts";

function kindOf(item: FeedInfo): string {
  const { post } = item;
  return post ? `${post.type} ${post.subType}` : (feedObjectOf(item)?.kind ?? "none");
}

/** The first item of each kind, from as much of the feed as it takes. */
async function oneOfEach(): Promise<FeedInfo[]> {
  const found = new Map<string, FeedInfo>();
  let cursor: string | undefined;
  do {
    const { list, nextPageId } = await HomeClient.getFeeds(cursor);
    for (const item of list) if (!found.has(kindOf(item))) found.set(kindOf(item), item);
    cursor = nextPageId ?? undefined;
  } while (cursor && found.size < 12);
  return [...found.values()];
}

const LONG = `Một câu chuyện dài, với https://example.org/trang?so=1 ở trong. `.repeat(12);
const WORD = "dàinhưmộtconsông".repeat(12);

/** What rarely comes, and has to look right all the same. */
function oddOnes(items: readonly FeedInfo[]): FeedInfo[] {
  const of = (kind: string) => items.find((item) => kindOf(item).startsWith(kind))!;
  const post = (id: string, from: string, changes: Partial<PostInfo>): FeedInfo => {
    const item = of(from);
    return {
      ...item,
      id,
      type: "POST_TRENDING",
      post: { ...item.post!, id, liked: false, lastComment: null, nbComment: 0, ...changes },
    };
  };
  const media = of("MEDIA PHOTO").post!.medias![0]!;
  const photos = (count: number) =>
    Array.from({ length: count }, (_, at) => ({ ...media, id: `${at}`, urls: photo(`odd-${at}`, 900, 600 + at * 90) }));
  const campaign = of("donateTarget").donateTarget!;
  const owner = { ...campaign.owner, fullname: "Hội Chữ thập đỏ tỉnh Thừa Thiên Huế và những người bạn đường xa" };
  const target = (id: string, changes: Partial<typeof campaign>): FeedInfo => ({
    id,
    type: "DONATE_TARGET_TRENDING",
    donateTarget: { ...campaign, id, lastComment: null, nbComment: 0, ...changes },
  });
  const event = of("event").event!;
  return [
    post("long", "MEDIA PHOTO", { content: LONG, medias: photos(12), owner }),
    post("word", "MEDIA PHOTO", { content: WORD, medias: photos(2), nbComment: 4 }),
    post("none", "MEDIA PHOTO", { content: null, medias: [], donateTarget: null }),
    post("lost", "MEDIA PHOTO", { medias: [{ ...media, urls: { large: { url: "/server/nowhere.png" } } }] }),
    post("transaction", "MEDIA PHOTO", {
      content: null,
      bankAccountTransaction: {
        id: "1",
        transactionTime: "2024-03-05T09:30:00",
        type: "CREDIT",
        transactionAmount: 2_500_000,
        otherAccountDisplayName: "NGUYEN THI LAN",
        bankAccountId: "1",
      },
    }),
    post("words", "BACKGROUND", { content: LONG.slice(0, 250) }),
    post("many-words", "BACKGROUND", { content: LONG }),
    post("hearts", "BACKGROUND", { content: "❤️👨‍👩‍👧‍👦".repeat(20), background: null }),
    target("nothing", { actualAmount: 0, nbDonator: 0, recentDonators: [], endTime: null }),
    target("paused", { status: "PAUSE", name: LONG }),
    target("completed", { status: "COMPLETED", actualAmount: campaign.targetAmount * 1.5 }),
    {
      id: "coming",
      type: "EVENT",
      event: { ...event, name: "Gói bánh chưng", startTime: "2099-01-05T08:30:00", endTime: null, status: null },
    },
    {
      id: "ended",
      type: "EVENT",
      event: {
        ...event,
        id: "ended",
        endTime: "2024-03-05T09:30:00",
        startTime: "2024-03-05T08:30:00",
        followsTotal: 0,
        category: { name: "Môi trường", filterCode: "CLIMATE_AND_DISASTERS" },
      },
    },
  ];
}

/** ?feedCards&as=lan signs in first. */
async function signIn(): Promise<void> {
  const username = new URLSearchParams(location.search).get("as");
  if (username) await saveToken(await AuthClient.loginEmail(`${username}@example.com`, "matkhau123"));
}

export default function FeedCards(): ReactNode {
  const [items, setItems] = useState<readonly FeedInfo[]>([]);
  useEffect(() => {
    void signIn()
      .then(oneOfEach)
      .then((found) => {
        const shown = location.search.includes("odd") ? oddOnes(found) : found;
        keepFeedObjects(shown.flatMap((item) => feedObjectOf(item) ?? []));
        setItems(shown);
      });
  }, []);
  return (
    <div className="min-h-0 grow overflow-auto">
      {items.map((item) => (
        <HomeFeed key={item.id} data={item} />
      ))}
    </div>
  );
}
