import { useEffect, type ReactNode } from "react";
import { Loaded } from "../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { MLinearAppBar } from "../../widgets/bars/MLinearAppBar.tsx";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import WebViewS2sScreen from "./WebViewS2sScreen.tsx";
import { ZireVaVarudClient } from "./ZireVaVarudClient.ts";

interface Props {
  readonly userId: string;
  readonly userName: string;
  readonly path: string;
}

/** A page of the partner's, for which the server first makes an address that signs the user in. */
export default function AtWebviewScreen({ userId, userName, path }: Props): ReactNode {
  const model = useOwnViewModel(() => new Loaded(() => ZireVaVarudClient.getWebViewS2s({ userId, userName, path })));
  useEffect(() => void model.load(), [model]);
  const { value: url, failure, loading } = useViewState(model, (state) => state);
  if (url !== undefined) return <WebViewS2sScreen url={url} title="" />;
  return (
    <>
      <MLinearAppBar title="" closes />
      {failure !== undefined && !loading ? (
        <ErrorContent type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={() => void model.load()} />
      ) : (
        <LoadingIndicator />
      )}
    </>
  );
}
