/** What somebody has begun to write in the threads that are open, one entry for each. */
export const unsentComments = new Set<object>();
