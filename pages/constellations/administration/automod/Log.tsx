/*
 * Lists what AutoMod did, with a way to take each thing back where that is possible. The wording
 * comes from `logTexts`, and the action of an entry decides its icon, heading and button label.
 * Undoing goes through `undo`, which brings in a new state for the page, so an entry changes
 * through its props and keeps no result of its own.
 */
import type { AutoModLogEntry } from "../../../../bridge/records/constellations/AutoMod";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ClockIcon, LinkIcon } from "../../../foundation/icons/editing";
import { CardList, Empty, Section } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useHere } from "../../basics/here";
import { ShieldIcon } from "../basics/nightWatch/icons";
import { modAgo } from "../basics/nightWatch/words";
import { undo } from "./automod";
import styles from "./Log.module.css";
import { HEADS, lineOf, undoneText } from "./logTexts";

const TITLE = "Moderation log";

/**
 * `LogEntry` looks its icon up here by action, so a new kind of action needs an icon too: React
 * throws when it has to render an undefined component.
 */
const ICONS = { automod_hidden: ShieldIcon, automod_links: LinkIcon, automod_wait: ClockIcon };

/** Its times are those of the moment at which it was told. */
export const Log = ({ entries }: { entries: readonly AutoModLogEntry[] }) => (
  <Section title={TITLE} about="Everything AutoMod does lands here">
    {entries.length > 0 ? (
      <CardList aria-label={TITLE} tabIndex={-1}>
        {entries.map((entry) => (
          <LogEntry key={entry.id} entry={entry} />
        ))}
      </CardList>
    ) : (
      <Empty>Nothing yet. When AutoMod holds a message, it shows up here.</Empty>
    )}
  </Section>
);

function LogEntry({ entry }: { entry: AutoModLogEntry }) {
  const { constellationId, me } = useHere();
  const { once, busy } = useOnce();
  const { action, details, createdAt, canUndo } = entry;
  const Icon = ICONS[action];
  // A wait is about a person and not about a message, so it has no preview to quote.
  const isWait = action === "automod_wait";
  // Null until somebody has taken the action back. Once there is a text it replaces the button,
  // even if `canUndo` is still true.
  const undone = undoneText(entry, me.id);
  return (
    <li>
      <article className={styles.entry}>
        <Icon size={18} />
        <div>
          <header>
            <h3>{HEADS[action]}</h3>
            <time dateTime={createdAt}>{modAgo(createdAt)}</time>
          </header>
          <p>
            <EmojiText text={lineOf(entry)} />
          </p>
          {!isWait && details.preview && (
            <blockquote>
              <EmojiText text={details.preview} />
            </blockquote>
          )}
          {undone && <p className={styles.undone}>{undone}</p>}
          {!undone && canUndo && (
            <Button
              small
              look="quiet"
              {...once(() => undo(constellationId, entry))}
              aria-busy={busy}
            >
              {isWait ? "Let them post now" : "Undo"}
            </Button>
          )}
        </div>
      </article>
    </li>
  );
}
