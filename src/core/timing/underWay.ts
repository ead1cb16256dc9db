/** Requests, and loads that may take several of them. */
const underWay = new Set<Promise<unknown>>();

/** Counts a request or load as under way until it ends. */
export function whileUnderWay<Answer>(load: Promise<Answer>): Promise<Answer> {
  underWay.add(load);
  const ended = () => void underWay.delete(load);
  load.then(ended, ended);
  return load;
}

/** Waits until all that is being asked for now is answered, and whoever asked has taken the answer in. */
export async function answersUnderWay(): Promise<void> {
  await Promise.allSettled(underWay);
  await new Promise((resolve) => setTimeout(resolve));
}
