import { useId, useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { SearchField } from "../../../foundation/controls/SearchField";
import { Select } from "../../../foundation/controls/Select";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { isFocusFree } from "../../../foundation/layers/focus";
import { NewsRoom } from "../../../foundation/NewsRoom";
import { useRowKeys } from "../../../foundation/rowKeys";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { tagsOf } from "../../basics/forum/tags";
import { useConstellation, useHere } from "../../basics/here";
import { ForumIcon } from "../../basics/icons";
import { cantPostIn } from "../../basics/nebulas/chatRules";
import { Chip, Chips } from "../../home/dashboard/Chips";
import { SignalCard } from "./SignalCard";
import styles from "./SignalList.module.css";
import { SORTS } from "./texts";
import { type Filter, useSignals } from "./useSignals";

const WORDS_MAX = 100;

interface Props {
  nebula: Nebula;
  /** A signal, in the place of the list. */
  opened: Thread | undefined;
  onNew: () => void;
}

/** The signals of a forum, and ways to find one. */
export function SignalList({ nebula, opened, onNew }: Props) {
  const { constellationId } = useHere();
  const [filter, setFilter] = useState<Filter>({
    words: "",
    tag: null,
    sort: nebula.forum?.sort ?? "activity",
  });
  const { signals, hasMore, problem, showMore } = useSignals(
    constellationId,
    nebula.id,
    filter,
    opened,
  );
  const [isAsking, ask] = useBusy();
  const ids = signals?.map(({ id }) => id) ?? [];
  const { tabStop, keys } = useRowKeys({ mark: "data-signal", ids, openId: null });

  // Whoever comes back from a signal goes on from there.
  const isHidden = opened !== undefined;
  useAfterChange(isHidden, (isFirst) => {
    if (isFirst || isHidden || !isFocusFree()) return;
    keys.ref.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: true });
  });

  return (
    <section className={styles.forum} hidden={isHidden}>
      <Head nebula={nebula} onNew={onNew} />
      <Tools
        nebula={nebula}
        filter={filter}
        onChange={(changes) => setFilter((old) => ({ ...old, ...changes }))}
      />
      <div className={styles.body} {...keys}>
        {problem && <Note text={problem} />}
        {!signals && !problem && <p className={styles.waiting}>Loading signals…</p>}
        {signals?.length === 0 && <Nothing isFiltered={!!filter.words || !!filter.tag} />}
        {signals && signals.length > 0 && (
          <ul aria-label="Signals" className={styles.list}>
            {signals.map((signal) => (
              <li key={signal.id} data-signal={signal.id}>
                <SignalCard signal={signal} nebula={nebula} tabStop={tabStop} />
              </li>
            ))}
          </ul>
        )}
        {hasMore && (
          <div className={styles.more}>
            <Button
              look="quiet"
              small
              disabled={isAsking}
              aria-busy={isAsking}
              onClick={() => ask(showMore)}
            >
              Show more signals
            </Button>
          </div>
        )}
      </div>
      <NewsRoom />
    </section>
  );
}

function Head({ nebula, onNew }: Pick<Props, "nebula" | "onNew">) {
  const { name, topic } = nebula;
  const me = useConstellation((detail) => detail.me);
  const whyNot = useMinuteClock(() => cantPostIn({ me }, nebula));
  return (
    <header className={`drag-area ${styles.head}`}>
      <ForumIcon size={20} />
      <div className={styles.names}>
        <h1>
          <EmojiText text={name} />
        </h1>
        {topic && (
          <p title={topic}>
            <EmojiText text={topic} />
          </p>
        )}
      </div>
      <Button small disabled={!!whyNot} title={whyNot ?? undefined} onClick={onNew}>
        + New signal
      </Button>
    </header>
  );
}

interface ToolsProps extends Pick<Props, "nebula"> {
  filter: Filter;
  onChange: (changes: Partial<Filter>) => void;
}

function Tools({ nebula, filter, onChange }: ToolsProps) {
  const sortId = useId();
  const tags = tagsOf(nebula);
  return (
    <div className={styles.tools}>
      <SearchField
        aria-label="Search signals"
        placeholder="Search signals"
        clearable
        maxLength={WORDS_MAX}
        value={filter.words}
        onChange={(words) => onChange({ words })}
      />
      <div className={styles.sort}>
        <label htmlFor={sortId}>Sort:</label>
        <Select
          id={sortId}
          options={SORTS}
          value={filter.sort}
          onChange={(sort) => onChange({ sort })}
        />
      </div>
      {tags.length > 0 && (
        <Chips label="Tags">
          <Chip isPressed={!filter.tag} onClick={() => onChange({ tag: null })}>
            All
          </Chip>
          {tags.map(({ id, name }) => (
            <Chip
              key={id}
              isPressed={id === filter.tag}
              onClick={() => onChange({ tag: id === filter.tag ? null : id })}
            >
              <EmojiText text={name} />
            </Chip>
          ))}
        </Chips>
      )}
    </div>
  );
}

function Nothing({ isFiltered }: { isFiltered: boolean }) {
  const [title, text] = isFiltered
    ? ["No signals match.", "Try other words or another tag."]
    : [
        "No signals yet.",
        "Ask a question or share a guide: each signal gets its own conversation.",
      ];
  return (
    <div role="status" className={styles.nothing}>
      <ForumIcon size={34} />
      <strong>{title}</strong>
      <p>{text}</p>
    </div>
  );
}
