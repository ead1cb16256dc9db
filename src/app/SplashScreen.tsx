import { useEffect, type ReactNode } from "react";
import logo from "../assets/images/brands/logo_white.svg";
import { useRoute } from "../core/navigation/navigator.ts";
import { t } from "../core/texts.ts";
import { setStatusBarOver } from "../platform/statusBar.ts";
import { asDialog } from "../widgets/dialogs/DialogFrame.tsx";

const SPLASH_TIME = 3500;

/** The app's sign, which gives way by itself. */
export function SplashScreen(): ReactNode {
  const route = useRoute();
  useEffect(() => {
    const timer = setTimeout(() => route.close(), SPLASH_TIME);
    return () => clearTimeout(timer);
  }, [route]);

  useEffect(() => {
    void setStatusBarOver("dark");
    return () => void setStatusBarOver("light");
  }, []);

  return (
    <div
      {...asDialog(t("base.app-name"))}
      className="absolute inset-0 flex items-center justify-center bg-linear-to-b from-splash-top to-splash-bottom outline-none motion-safe:animate-fade-out"
      style={{ animationDelay: `${SPLASH_TIME - 200}ms` }}
    >
      <img src={logo} alt="" width={64} height={60} className="motion-safe:animate-logo-in" />
    </div>
  );
}
