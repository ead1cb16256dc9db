import { registerPlugin } from "@capacitor/core";

/** Ours: shows a service's page, and gives the address that it leads back to. None when the user leaves it. */
const SignInPage = registerPlugin<{
  open(page: { url: string; redirectUrl: string }): Promise<{ address?: string }>;
}>("SignInPage");

/** What a service's page answers to a question, or nothing when the user leaves it. */
export async function askSignInPage(
  page: string,
  redirectUrl: string,
  question: Readonly<Record<string, string>>,
): Promise<URLSearchParams | undefined> {
  const state = crypto.randomUUID();
  const url = new URL(page);
  for (const [key, value] of Object.entries({ ...question, redirect_uri: redirectUrl, state }))
    url.searchParams.set(key, value);
  const { address } = await SignInPage.open({ url: url.href, redirectUrl });
  if (address === undefined) return undefined;
  // Tokens come behind the "#", where no server gets to see them.
  const { search, hash } = new URL(address);
  const answer = new URLSearchParams(`${search}&${hash.slice(1)}`);
  if (answer.get("state") !== state) throw new Error("A sign-in page answers what nobody has asked");
  return answer;
}
