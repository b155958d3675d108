/*
 * Leads a newcomer through up to three steps: what the constellation is, its rules, and the roles
 * to pick. The steps are worked out from the detail at each render, and one button moves on or, at
 * the last step, saves consent and roles together. Both are held here because a step is unmounted
 * as soon as another one shows.
 */
import { useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { StepDots } from "../../../foundation/controls/StepDots";
import { Dialog } from "../../../foundation/dialogs/Dialog";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { api } from "../../basics/client";
import { bannerIconColorsOf } from "../../basics/colors";
import { useConstellation } from "../../basics/here";
import { pickableIn } from "../../basics/myRoles";
import { BannerArt } from "../../home/art/BannerArt";
import { About } from "./About";
import { HouseRules } from "./HouseRules";
import { PickRoles } from "./PickRoles";
import { saveMine } from "./saveMine";
import { useMyPicks } from "./useMyPicks";
import styles from "./WelcomeDialog.module.css";

const BANNER = { width: 620, height: 132 };
const ICON_SIZE = 64;

/** What the constellation is, what holds there, and what I play. */
export function WelcomeDialog({ onClose }: { onClose: () => void }) {
  const detail = useConstellation((each) => each);
  const { id, name, rules, onboarding } = detail;
  const [agreed, setAgreed] = useState(false);
  const [picks, setPicks] = useMyPicks();
  const [place, setPlace] = useState(0);
  const [busy, run] = useBusy();

  const hasRules = rules.length > 0;
  // With onboarding enabled there is no step for roles, and finish then sends an empty list of
  // them.
  const hasRoles = pickableIn(detail).length > 0 && !onboarding?.enabled;
  const steps = [
    "about" as const,
    ...(hasRules ? (["rules"] as const) : []),
    ...(hasRoles ? (["roles"] as const) : []),
  ];
  const last = steps.length - 1;
  // The detail can change while the dialog is open. If place is 2 and the rules vanish, two steps
  // remain, last is 1, and at falls back to 1.
  const at = Math.min(place, last);
  const step = steps[at];
  // Holds the button back during a save, on the rules until they are agreed to, and at the end
  // while the picks are unknown, because finish would otherwise send null picks as an empty
  // choice.
  const rests =
    busy || (step === "rules" && !agreed) || (at === last && hasRoles && picks === null);

  const finish = () =>
    run(async (isWanted) => {
      const roleIds = hasRoles ? (picks ?? []) : [];
      const isSaved = await saveMine(id, () => api.welcomeDone(id, hasRules && agreed, roleIds));
      // After a failed save the dialog stays open with consent and picks intact. isWanted is asked
      // after the wait, since the answer may have changed meanwhile.
      if (isSaved && isWanted()) onClose();
    });

  function goOnLabel(): string {
    if (busy) return "One moment…";
    // This comes before the check for the last step, so rules that end the welcome read "Continue"
    // and not "Open".
    if (step === "rules") return agreed ? "Continue" : "Agree to continue";
    // With neither rules nor roles the first step is also the last, and the button reads "Open"
    // right away.
    return at === last ? "Open" : "Next";
  }

  return (
    <Dialog
      staysOnPress
      aria-label={`Welcome to ${name}`}
      width={BANNER.width}
      className={styles.dialog}
      onClose={onClose}
    >
      <header className={styles.head}>
        <BannerArt of={detail} {...BANNER} />
        <ConstellationIcon {...detail} size={ICON_SIZE} colors={bannerIconColorsOf(detail)} />
        {last > 0 && <StepDots step={at + 1} steps={steps.length} />}
      </header>
      <div key={step} className={styles.step}>
        {step === "about" && <About />}
        {step === "rules" && <HouseRules agreed={agreed} onAgree={setAgreed} />}
        {step === "roles" && <PickRoles picks={picks} onPicks={setPicks} />}
      </div>
      <footer className={styles.ways}>
        <Button look="quiet" hidden={at === 0} onClick={() => setPlace(at - 1)}>
          Back
        </Button>
        <Button
          disabled={rests}
          aria-busy={busy}
          onClick={() => (at === last ? finish() : setPlace(at + 1))}
        >
          {goOnLabel()}
        </Button>
      </footer>
    </Dialog>
  );
}
