import { useRef, useState, type ReactNode } from "react";
import loginLogo from "../assets/images/brands/login_logo.svg";
import school from "../assets/images/onboarding1.svg";
import statement from "../assets/images/onboarding2.svg";
import rescue from "../assets/images/onboarding3.svg";
import companions from "../assets/images/onboarding4.svg";
import lanterns from "../assets/images/onboarding5.svg";
import { t } from "../core/texts.ts";
import { openTerms } from "../widgets/pages/webPage.ts";

/** What the app lets people do. */
const PAGES = [
  { picture: school, title: "intro-app.title-onBoarding2", subtitle: "intro-app.subtitle-onBoarding2" },
  { picture: statement, title: "intro-app.title-onBoarding3", subtitle: "intro-app.subtitle-onBoarding3" },
  { picture: rescue, title: "intro-app.title-onBoarding4", subtitle: "intro-app.subtitle-onBoarding4" },
  { picture: companions, title: "intro-app.title-onBoarding5", subtitle: "intro-app.subtitle-onBoarding5" },
];
const LAST = PAGES.length;

function Dots({ current }: { current: number }): ReactNode {
  return (
    <div
      role="img"
      aria-label={t("base.step-of", current + 1, LAST + 1)}
      className={`pointer-events-none absolute inset-x-0 bottom-40 mb-[max(min(env(safe-area-inset-bottom),8px),var(--phone-buttons))] flex justify-center duration-150 motion-safe:transition-transform ${current === LAST ? "" : "translate-y-16"}`}
    >
      {[...PAGES, "last"].map((_, index) => (
        <span
          key={index}
          className={`mx-1 h-2 rounded-full duration-150 motion-safe:transition-[width,background-color] ${index === current ? "w-5.5 bg-primary" : "w-2 bg-peach"}`}
        />
      ))}
    </div>
  );
}

/** The introduction of the first start, swiped through page by page. */
export default function OnBoardingScreen({ onDone }: { onDone: () => void }): ReactNode {
  const pages = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(0);

  const skip = () => pages.current?.scrollTo({ left: LAST * pages.current.clientWidth, behavior: "instant" });

  return (
    <>
      <div
        ref={pages}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) => setCurrent(Math.round(scrollLeft / clientWidth))}
        className="flex grow snap-x snap-mandatory no-scrollbar overflow-x-auto overflow-y-hidden overscroll-none *:w-full *:shrink-0 *:snap-start *:snap-always"
      >
        {PAGES.map(({ picture, title, subtitle }, index) => (
          <section key={title} inert={index !== current} className="pt-safe flex flex-col items-center">
            <button
              type="button"
              onClick={skip}
              className="h-14 shrink-0 self-end px-4 text-14 font-medium text-primary"
            >
              {t("intro-app.skip")}
            </button>
            <img src={picture} alt="" className="h-0 max-h-108 w-full max-w-93.75 grow object-contain px-3" />
            <h1 className="mt-6 px-4 text-center text-24 leading-[1.4] font-semibold text-ink">{t(title)}</h1>
            <p className="mt-[min(24px,2.8vh)] h-18 px-6 text-center text-16 text-balance text-grey">{t(subtitle)}</p>
            <div className="h-32 shrink-0" />
          </section>
        ))}
        <section inert={current !== LAST} className="flex flex-col items-center">
          <div className="pt-safe h-3 shrink-0 box-content" />
          <img src={lanterns} alt="" className="h-0 max-h-104 w-full max-w-93.75 grow object-contain px-3" />
          <img
            src={loginLogo}
            alt={t("base.app-name")}
            width={220}
            height={48}
            className="mt-[min(36px,4.2vh)] h-[min(48px,5.7vh)] w-auto shrink-0"
          />
          <p className="mt-[min(24px,2.8vh)] h-12 px-6 text-center text-15 text-balance text-grey">
            {t("intro-app.subtitle-onBoarding6")}
          </p>
          <div className="mt-auto pt-14 text-center text-14 text-ink">
            {t("register.term-1")}
            <button type="button" onClick={openTerms} className="thumb mx-auto font-semibold text-primary">
              {t("register.term-2")}
            </button>
          </div>
          <button
            type="button"
            onClick={onDone}
            className="mt-6 h-[calc(64px+max(min(env(safe-area-inset-bottom),8px),var(--phone-buttons)))] w-full shrink-0 bg-primary pb-(--phone-buttons) text-16 text-white active:brightness-90"
          >
            {t("intro-app.discover-now")}
          </button>
        </section>
      </div>
      <Dots current={current} />
    </>
  );
}
