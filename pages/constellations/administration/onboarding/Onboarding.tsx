import { type ReactNode, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useStepFocus } from "../../../foundation/layers/useStepFocus";
import { sendChange } from "../../basics/detailChanges";
import { useConstellation, useHere } from "../../basics/here";
import { needsOnboarding } from "../../basics/onboarding";
import { adminApi } from "../basics/adminApi";
import { AllSet } from "./AllSet";
import styles from "./Onboarding.module.css";
import { outcomeOf, type Picks, withoutGone } from "./outcome";
import { Questions } from "./Questions";

interface Props {
  /** They are being greeted. */
  waits: boolean;
  /** What is inside. */
  children: ReactNode;
}

/** What newcomers are asked, before they go in. */
export function Onboarding({ waits, children }: Props) {
  const { constellationId } = useHere();
  const isDue = useConstellation(needsOnboarding);
  const [end, setEnd] = useState<"reached" | "passed" | null>(null);
  const [busy, run] = useBusy();
  if (waits || end === "passed" || !(isDue || busy || end)) return children;

  const finish = (picks: Picks) =>
    run(async () => {
      const answer = await sendChange(constellationId, ({ detail }) =>
        adminApi.answerOnboarding(
          constellationId,
          withoutGone(detail?.onboarding?.questions ?? [], picks),
          true,
        ),
      );
      if (answer?.ok) setEnd("reached");
    });

  return (
    <Cover isAtEnd={end !== null}>
      {end ? <Reached onDone={() => setEnd("passed")} /> : <Asked busy={busy} onFinish={finish} />}
    </Cover>
  );
}

const stay = () => {};

/** In place of the whole constellation. The way home and to others stays open beside it, as do my chats. */
function Cover({ isAtEnd, children }: { isAtEnd: boolean; children: ReactNode }) {
  const name = useConstellation((detail) => detail.name);
  const ref = useLayer({ onClose: stay, staysOnPress: true, takesFocus: true });
  const step = useStepFocus(isAtEnd);
  return (
    <div
      ref={ref}
      role="dialog"
      aria-label={isAtEnd ? `Your ${name}` : `${name} questions`}
      tabIndex={-1}
      className={styles.cover}
    >
      <div className="drag-strip" />
      <div ref={step} className={styles.content}>
        {children}
      </div>
    </div>
  );
}

function Asked({ busy, onFinish }: { busy: boolean; onFinish: (picks: Picks) => void }) {
  const { constellationId } = useHere();
  const questions = useConstellation(({ onboarding }) => onboarding?.questions);
  const earlier = useConstellation(({ me }) => me.onboarding?.answers);
  return (
    <Questions
      questions={questions ?? []}
      earlier={earlier ?? {}}
      busy={busy}
      about={`answers in ${constellationId}`}
      onFinish={onFinish}
    />
  );
}

function Reached({ onDone }: { onDone: () => void }) {
  const detail = useConstellation((each) => each);
  return <AllSet outcome={outcomeOf(detail)} onDone={onDone} />;
}
