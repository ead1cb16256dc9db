import type { ReactNode } from "react";
import { useMayLeave, useRoute } from "../../core/navigation/navigator.ts";
import { CloseButton } from "../../widgets/bars/CloseButton.tsx";
import { useGoesOnAfterLogin } from "../account/afterLogin.ts";
import { EditorBar } from "./EditorBar.tsx";

interface Props<Saved> {
  readonly model: {
    readonly isChanged: boolean;
    /** Gives nothing when the server refused, which the user has been told. */
    save(): Promise<Saved | undefined>;
  };
  /** Asks before what was changed is thrown away. */
  readonly confirmClose: () => Promise<boolean>;
  /** Opens it with all that was typed, for an author who had to sign in again. */
  readonly openAgain: () => unknown;
  readonly title?: string | undefined;
  readonly action?: string | undefined;
  readonly children: ReactNode;
}

/** The page on which somebody makes or changes something to show to others. It closes with what was saved. */
export function Editor<Saved>({ model, confirmClose, openAgain, title, action, children }: Props<Saved>): ReactNode {
  const route = useRoute<Saved>();
  useMayLeave(() => !model.isChanged || confirmClose());
  useGoesOnAfterLogin(() => (model.isChanged ? openAgain : undefined));
  const save = async () => {
    const saved = await model.save();
    if (saved) route.close(saved);
  };
  return (
    <>
      <EditorBar title={title} action={action} onAction={() => void save()} backButton={<CloseButton />} />
      {children}
    </>
  );
}
