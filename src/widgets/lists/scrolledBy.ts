/** How far a list is scrolled. On an iPhone it springs beyond both ends, and back by itself: nobody has scrolled there. */
export const scrolledBy = ({ scrollTop, scrollHeight, clientHeight }: HTMLElement): number =>
  Math.max(0, Math.min(scrollTop, scrollHeight - clientHeight));
