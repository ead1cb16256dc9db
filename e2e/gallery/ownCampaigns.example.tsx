/*
 * Opens the search for a target with the present goal already chosen, and keeps what the user
 * brings back. The session is opened at module level, so it is there before the component can
 * render. The output pairs the number of finished visits with the goal's name.
 */
import { useState, type ReactNode } from "react";
import { openSession } from "../../src/core/server/session.ts";
import { openSearchTargetDonation, type ChosenTarget, type OwnTarget } from "../../src/features/campaign/routes.ts";
import { secureStore } from "../../src/platform/secureStore.ts";

await openSession(await secureStore());

/** A form that has one of the user's own campaigns for its goal, or none. */
export default function OwnCampaigns(): ReactNode {
  const [goal, setGoal] = useState<OwnTarget>();
  const [answers, setAnswers] = useState(0);
  const choose = async () => {
    const answer = await openSearchTargetDonation<ChosenTarget>({ selectedTarget: goal });
    // A visit without an answer keeps the goal, while an answer whose `selected` is undefined
    // clears it. The count below rises in both cases.
    if (answer) setGoal(answer.selected);
    setAnswers(answers + 1);
  };
  return (
    <div className="p-4 pt-safe">
      <button type="button" className="min-h-10" onClick={choose}>
        Chọn mục tiêu
      </button>
      <output>{`${answers}: ${goal?.name ?? "không có"}`}</output>
    </div>
  );
}
