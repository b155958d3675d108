import type { NightWatchDashboard } from "../../../../../bridge/records/constellations/NightWatch";
import { ClockIcon } from "../../../../foundation/icons/editing";
import { MailIcon } from "../../../../foundation/icons/forms";
import { FlagIcon } from "../../../../foundation/icons/people";
import { counted } from "../../../../foundation/text/counted";
import { ShieldIcon } from "../../basics/nightWatch/icons";
import styles from "./Counts.module.css";
import { Glyph } from "./Glyph";

/** How much there is to do, and how much was done. */
export function Counts({ counts, can }: Pick<NightWatchDashboard, "counts" | "can">) {
  const { reports, held, appeals, timedOut, actionsWeek, moderatorsWeek } = counts;
  const tiles = [
    {
      count: reports + held,
      label: "Need a look",
      about: `${counted(reports, "report")}, ${held} held`,
      tone: "red",
      icon: FlagIcon,
    },
    {
      count: appeals,
      label: appeals === 1 ? "Appeal waiting" : "Appeals waiting",
      about: can.ban ? "from banned people" : "people with Ban decide",
      tone: "lagoon",
      icon: MailIcon,
    },
    {
      count: timedOut,
      label: "Timed out now",
      about: "they can read, not post",
      tone: "gray",
      icon: ClockIcon,
    },
    {
      count: actionsWeek,
      label: "Actions this week",
      about: `by ${counted(moderatorsWeek, "moderator")}`,
      tone: "green",
      icon: ShieldIcon,
    },
  ];
  return (
    <ul className={styles.counts}>
      {tiles.map(({ count, label, about, ...glyph }) => (
        <li key={glyph.tone}>
          <Glyph {...glyph} />
          <strong>{count.toLocaleString()}</strong>
          <p>
            <b>{label}</b>
            {about}
          </p>
        </li>
      ))}
    </ul>
  );
}
