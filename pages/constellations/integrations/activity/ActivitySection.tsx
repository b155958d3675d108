import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CardList, Empty, Section } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { useQuietCopy } from "../../administration/basics/pageCopy";
import { agoOrDate } from "../../basics/ago";
import { useHere } from "../../basics/here";
import { activity, showOlder } from "../basics/lists";
import styles from "./ActivitySection.module.css";

const TITLE = "Activity";

/** "Just now", "5 min ago", "Mar 5". */
const when = (time: string, now: number) => agoOrDate(time, now).replace(/^j/, "J");

/** Every use of the keys and webhooks. */
export function ActivitySection() {
  useTimeZone();
  const { constellationId } = useHere();
  const log = useQuietCopy(activity);
  const { once, busy } = useOnce();
  if (!log?.items.length)
    return <Section title={TITLE}>{log && <Empty>Nothing yet.</Empty>}</Section>;
  return (
    <Section title={TITLE}>
      <CardList aria-label={TITLE}>
        {log.items.map(({ id, at, text, from }) => (
          <li key={id}>
            <div className={styles.entry}>
              <time dateTime={at}>{when(at, log.loadedAt)}</time>
              <p>
                <EmojiText text={text} />
              </p>
              <span>{from}</span>
            </div>
          </li>
        ))}
      </CardList>
      <div tabIndex={-1} className={styles.more}>
        {log.hasMore && (
          <LinkButton {...once(() => showOlder(constellationId, log))} aria-busy={busy}>
            See more
          </LinkButton>
        )}
      </div>
    </Section>
  );
}
