import { type CSSProperties, type ReactNode, useState } from "react";
import { ARROW_STEPS } from "../../../../foundation/arrowSteps";
import { LinkButton } from "../../../../foundation/controls/Button";
import { useCf } from "../../../basics/cf";
import { within } from "../../../rules/arithmetic";
import { Coach } from "../Coach";
import { Cover } from "../Cover";
import { CARD_WIDTH, cardFor, ringFor } from "./places";
import { markSeen } from "./seen";
import { FOR_GM, FOR_PLAYERS } from "./stops";
import styles from "./Tour.module.css";
import { usePlace } from "./usePlace";

interface Props {
  onDone: () => void;
  onHelp: () => void;
  onPractice: () => void;
}

/** Leads a newcomer over the table, and lights one part of it after the other. */
export function Tour({ onDone, onHelp, onPractice }: Props) {
  const isGm = useCf((table) => table.isGm);
  const stops = isGm ? FOR_GM : FOR_PLAYERS;
  const [index, setIndex] = useState(0);
  const stop = stops[index];
  const isLast = index === stops.length - 1;
  const go = (steps: number) => setIndex((now) => within(0, now + steps, stops.length - 1));
  function end(): void {
    markSeen(isGm);
    onDone();
  }

  if (!stop) return null;
  return (
    <Cover
      label={`Campfire tour, step ${index + 1} of ${stops.length}`}
      className={styles.tour}
      onClose={end}
      onKey={({ key }) => go(ARROW_STEPS.get(key) ?? 0)}
    >
      <Lit at={stop.at}>
        <Coach
          of={isGm ? "Game master tour" : "Your first time at a table"}
          step={index + 1}
          steps={stops.length}
          title={stop.title}
          text={stop.text}
          next={isLast ? "Done" : "Next"}
          onNext={() => (isLast ? end() : go(1))}
          onBack={() => go(-1)}
          onSkip={end}
        >
          <p className={styles.more}>
            {!isGm && index === 0 && <LinkButton onClick={onPractice}>Practice first</LinkButton>}
            <LinkButton onClick={onHelp}>How Campfire works</LinkButton>
          </p>
        </Coach>
      </Lit>
    </Cover>
  );
}

/** A ring around a part of the table, and a card beside it. */
function Lit({ at, children }: { at: string; children: ReactNode }) {
  const { place, window } = usePlace(at);
  const ring = ringFor(place, window);
  const card = cardFor(place, window);
  const ringPlace: CSSProperties = {
    translate: `${ring.x}px ${ring.y}px`,
    width: ring.width,
    height: ring.height,
  };
  return (
    <>
      <div className={styles.ring} data-empty={!place} style={ringPlace} />
      <div
        className={styles.card}
        style={{ translate: `${card.x}px ${card.y}px`, width: CARD_WIDTH }}
      >
        {children}
      </div>
    </>
  );
}
