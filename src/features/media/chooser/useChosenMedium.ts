import { useEffect, useEffectEvent, useRef, useState } from "react";
import { FileTooLarge } from "../../../core/files.ts";
import { t } from "../../../core/texts.ts";
import { PhotoGallery, type Medium } from "../../../platform/pictures/photoLibrary.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";

interface Shown<Prepared> {
  readonly medium: Medium;
  readonly prepared: Prepared;
}

/** The one photo or video that a sheet has chosen, and what it shows of it, which takes its time to come. */
export function useChosenMedium<Prepared>(first: Medium | undefined, prepare: (file: File) => Promise<Prepared>) {
  const [medium, choose] = useState(first);
  const [shown, show] = useState<Shown<Prepared>>();
  const coming = useRef<Promise<Prepared>>(undefined);
  const read = useEffectEvent(async (of: Medium) => prepare(await PhotoGallery.getFile(of)));

  useEffect(() => {
    if (!medium) return undefined;
    let isWanted = true;
    coming.current = read(medium);
    coming.current.then(
      (prepared) => isWanted && show({ medium, prepared }),
      (failure: unknown) => {
        if (!isWanted || failure instanceof FileTooLarge) return; // whoever waits for it says so
        choose(undefined);
        showErrorMessage(t("error.file-unreadable"));
      },
    );
    return () => {
      isWanted = false;
    };
  }, [medium]);

  return {
    medium,
    choose,
    /** What there is to show of the chosen one, once it has arrived. */
    shown: shown?.medium === medium ? shown : undefined,
    /** The chosen one, once it is there. */
    wait: () => coming.current!,
  };
}
