const requests = new Set<Promise<unknown>>();

/** Counts a request as under way until it is answered. */
export function whileUnderWay<Answer>(request: Promise<Answer>): Promise<Answer> {
  requests.add(request);
  const ended = () => void requests.delete(request);
  request.then(ended, ended);
  return request;
}

/** Waits until all that is being asked for now is answered, and whoever asked has taken the answer in. */
export async function answersUnderWay(): Promise<void> {
  await Promise.allSettled(requests);
  await new Promise((resolve) => setTimeout(resolve));
}
