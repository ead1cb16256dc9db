/** Does something until it has succeeded once, and from then on gives what came of it. */
export function untilDone<Values extends unknown[], Result>(
  work: (...values: Values) => Promise<Result>,
): (...values: Values) => Promise<Result> {
  let done: { readonly result: Result } | undefined;
  return async (...values) => (done ??= { result: await work(...values) }).result;
}
