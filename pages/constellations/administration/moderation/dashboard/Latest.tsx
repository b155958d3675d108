import { useId } from "react";
import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useHere } from "../../../basics/here";
import { useChanges } from "../../basics/changes";
import { ModFace } from "../../basics/nightWatch/ModFace";
import { actorName, logLine } from "../../basics/nightWatch/words";
import { Ago } from "./Ago";
import styles from "./Latest.module.css";

/** What was done last, beside what is to be done. */
export function Latest({ entries }: { entries: readonly ModLogEntry[] }) {
  const titleId = useId();
  const { me } = useHere();
  const { onOpen } = useChanges();
  return (
    <section aria-labelledby={titleId} className={styles.latest}>
      <header>
        <h3 id={titleId}>Latest in the mod log</h3>
        <LinkButton onClick={() => onOpen("modlog")}>See all ›</LinkButton>
      </header>
      {entries.length === 0 && <p className={styles.nothing}>Nothing yet.</p>}
      <ul className={styles.list}>
        {entries.map((entry) => {
          const { verb, target, extra, reason } = logLine(entry);
          return (
            <li key={entry.id}>
              <ModFace person={entry.actor} size={28} />
              <p>
                <b>
                  <EmojiText text={actorName(entry, me.id)} />
                </b>{" "}
                <EmojiText text={`${verb}${target}${extra}${reason ? ` · “${reason}”` : ""}`} />
                <Ago time={entry.createdAt} />
              </p>
            </li>
          );
        })}
      </ul>
    </section>
  );
}
