/*
 * Runs the search for the current question and lists the hits in groups, one for each nebula,
 * under a status line. Two questions can be in play at once: the one being asked, and answerTo,
 * the one that the shown answer belongs to. Marked words, scrolling and further pages go by
 * answerTo, so they fit the results on screen even while a newer question is under way.
 */
import { useRef } from "react";
import { useAnswerTo, withPage } from "../../../foundation/answers/useAnswerTo";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { community, type MessageFilters, type SearchHit } from "../../basics/client";
import { useHere } from "../../basics/here";
import { StarIcon } from "../../basics/icons";
import { Hit } from "./Hit";
import styles from "./Results.module.css";
import { searchWords } from "./words";

const PAUSE_MS = 280;

interface Page {
  results: SearchHit[];
  hasMore: boolean;
}

/**
 * Hits are told apart by message id. hasMore comes from the newer page, as the older one would
 * keep the button there after the last page.
 */
const joined = (old: Page, { results, hasMore }: Page): Page => ({
  results: withPage(old.results, results, ({ message }) => message.id),
  hasMore,
});

/**
 * One takes no "s": 1 gives "1 nebula", and 25 with "+" gives "25+ messages".
 */
const countOf = (count: number, one: string, more = "") =>
  `${count}${more} ${one}${count === 1 ? "" : "s"}`;

interface Props {
  /** Null while there is too little to go by. */
  question: MessageFilters | null;
  isFiltered: boolean;
}

/** What was found, by nebula. Old results stay until new ones are there. */
export function Results({ question, isFiltered }: Props) {
  const { constellationId } = useHere();
  const ask = (asked: MessageFilters, cursor?: string) =>
    community.search(constellationId, asked, cursor);
  const search = useAnswerTo(question, (asked) => ask(asked), PAUSE_MS);
  const { answer, answerTo, problem, isAsking } = search;
  const list = useRef<HTMLDivElement>(null);
  // Each answer is read from its top.
  useAfterChange(answerTo, () => list.current?.scrollTo({ top: 0 }));

  const results = answer?.results ?? [];
  // A Set keeps the order of first appearance, so hits in nebulas B, A, B give the groups B, A.
  const nebulaIds = [...new Set(results.map(({ nebula }) => nebula.id))];
  const words = searchWords(answerTo?.q ?? "");

  function statusText(): string {
    // The order decides what wins: a problem is told even when older results are still listed, and
    // a missing question comes before any count.
    if (problem !== null) return problem;
    if (!question) return "Type a word, or pick a filter.";
    if (!answer) return "Searching…";
    const found = countOf(results.length, "message", answer.hasMore ? "+" : "");
    return `${found} in ${countOf(nebulaIds.length, "nebula")} · newest first`;
  }

  function showMore(): void {
    // The last hit's message id is the cursor for the next page. With no hits there is nothing to
    // go on from, so nothing is asked.
    const last = results.at(-1);
    if (answerTo && last) void search.addPage(ask(answerTo, last.message.id), joined);
  }

  return (
    <>
      <p role="status" className={styles.status} data-problem={problem !== null}>
        {statusText()}
      </p>
      <div ref={list} className={styles.results}>
        {nebulaIds.map((id) => (
          <Group key={id} hits={results.filter(({ nebula }) => nebula.id === id)} words={words} />
        ))}
        {answer && results.length === 0 && !isAsking && (
          <p className={styles.nothing}>
            {isFiltered
              ? "Nothing matches all those filters. Try removing one."
              : "Nothing found. Try other words."}
          </p>
        )}
        {answer?.hasMore && (
          <Button look="quiet" small onClick={showMore}>
            Show more
          </Button>
        )}
      </div>
    </>
  );
}

function Group({ hits, words }: { hits: readonly SearchHit[]; words: readonly string[] }) {
  // The hits in a group share a nebula, so the first one can name it.
  const [first] = hits;
  if (!first) return null;
  const { name } = first.nebula;
  return (
    <section aria-label={`${name}, ${hits.length} results`}>
      <h3 className={styles.nebula}>
        <StarIcon size={13} />
        <span>
          <EmojiText text={name} />
        </span>
        <small>· {countOf(hits.length, "result")}</small>
      </h3>
      <ul>
        {hits.map((hit) => (
          <Hit key={hit.message.id} hit={hit} words={words} />
        ))}
      </ul>
    </section>
  );
}
