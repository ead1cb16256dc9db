import { useEffect, useState } from "react";
import { logError } from "../../../core/log.ts";

interface Made {
  /** Where it lies, as soon as it is made. */
  readonly url?: string;
  readonly failure?: unknown;
}

/** Makes a picture of a file, to show it as long as the component stands. Another file needs another key. */
export function useMadeOf(file: File, make: (file: File, signal: AbortSignal) => Promise<Blob>): Made {
  const [made, setMade] = useState<Made>({});
  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    let url: string | undefined;
    make(file, signal).then(
      (picture) => {
        if (!signal.aborted) setMade({ url: (url = URL.createObjectURL(picture)) });
      },
      (failure: unknown) => {
        if (signal.aborted) return;
        logError("Image error", failure);
        setMade({ failure });
      },
    );
    return () => {
      leaving.abort();
      if (url) URL.revokeObjectURL(url);
    };
  }, [file, make]);
  return made;
}
