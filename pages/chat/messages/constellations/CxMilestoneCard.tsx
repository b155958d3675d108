import { type CSSProperties, useState } from "react";
import { StarIcon } from "../../../constellations/basics/icons";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { MINUTE_MS } from "../../../foundation/time/zones";
import { type EventOf, milestoneText } from "../../basics/events";
import { clockTime, monthAndDay, sameDay } from "../../basics/times";
import { useChatState } from "../../conversation/chat";
import type { EventProps } from "../Lines";
import { reachable } from "../picks";
import styles from "./CxMilestoneCard.module.css";

/** For so long it is news. */
const FRESH_MS = 2 * MINUTE_MS;
const SPARKS = Array.from({ length: 18 }, (_, spark): CSSProperties => {
  const angle = (spark / 18) * 2 * Math.PI + (((spark * 37) % 11) - 5) * 0.03;
  const distance = 70 + ((spark * 53) % 100);
  const goal = {
    "--x": `${Math.round(Math.cos(angle) * distance * 1.6)}px`,
    "--y": `${Math.round(Math.sin(angle) * distance * 0.7)}px`,
  };
  return {
    ...goal,
    animationDuration: `${1.2 + ((spark * 7) % 8) / 10}s`,
    animationDelay: `${((spark * 13) % 25) / 100}s`,
  };
});

/** A constellation has reached something. */
export function CxMilestoneCard({ message, event }: EventProps<EventOf<"cxMilestone">>) {
  const { id, createdAt } = message;
  const { name, years, members = 0 } = event;
  const icon = useChatState(({ nebula }) => nebula?.constellationIcon);
  const at = Date.parse(createdAt);
  const isToday = useMinuteClock(({ now }) => sameDay(at, now));
  const [isCalm] = useState(prefersLessMotion);
  const [bursts, setBursts] = useState(() => (Date.now() - at < FRESH_MS ? 1 : 0));
  return (
    <div {...reachable(milestoneText(event))} className={styles.card} data-message-id={id}>
      {!isCalm && bursts > 0 && <Burst key={bursts} />}
      <span className={styles.icon}>{icon ?? <StarIcon size={26} />}</span>
      <div className={styles.words}>
        <p className={styles.title}>
          <EmojiText text={name} /> {!years && "just reached "}
          <strong>{years ? `turns ${years} today!` : `${members} members!`}</strong>
        </p>
        <p className={styles.thanks}>
          Thanks for making it glow.{" "}
          <time dateTime={createdAt}>
            {isToday ? "Today" : monthAndDay(createdAt)}, {clockTime(createdAt)}
          </time>
        </p>
      </div>
      {!isCalm && <LinkButton onClick={() => setBursts(bursts + 1)}>Replay</LinkButton>}
    </div>
  );
}

const Burst = () => (
  <span className={styles.burst} aria-hidden="true">
    {SPARKS.map((style) => (
      <i key={style.animationDelay} style={style} />
    ))}
  </span>
);
