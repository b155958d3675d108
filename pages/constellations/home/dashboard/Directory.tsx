import { useLayoutEffect, useRef } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { isFocusFree, moveFocusInto } from "../../../foundation/layers/focus";
import { NoMatchLine } from "../../../foundation/scenes/EmptyPage";
import { CONSTELLATION_TYPES } from "../../basics/choices";
import { Chip, Chips } from "./Chips";
import { DirectoryCard } from "./DirectoryCard";
import styles from "./grids.module.css";
import { isSearch, type Search, useDirectory } from "./useDirectory";

const HINT =
  "Pick a kind above, or type a name or a tag in the search, to find constellations you can join.";

interface Props {
  search: Search;
  onSearch: (changes: Partial<Search>) => void;
}

/** The constellations that everybody may find. */
export function Directory({ search, onSearch }: Props) {
  const { type, tag } = search;
  const { results, hasMore, answerTo, problem, showMore } = useDirectory(search);
  const filters = useRef<HTMLFieldSetElement>(null);

  // The button that has led here may have gone.
  useLayoutEffect(() => {
    if (filters.current && isFocusFree()) moveFocusInto(filters.current);
  }, []);

  return (
    <section className={styles.section}>
      <h2>{isSearch(search) ? "In the directory" : "Public constellations"}</h2>
      <Chips ref={filters} label="Kind of constellation">
        {CONSTELLATION_TYPES.map(({ id, name }) => (
          <Chip
            key={id}
            isPressed={id === type}
            data-autofocus={id === type || undefined}
            onClick={() => onSearch({ type: id === type ? null : id })}
          >
            {name}
          </Chip>
        ))}
        {tag && (
          <Chip isPressed data-autofocus onClick={() => onSearch({ tag: null })}>
            <EmojiText text={`#${tag} ✕`} />
          </Chip>
        )}
      </Chips>
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
      {results && results.length > 0 && (
        <ul className={styles.grid} aria-label="Public constellations">
          {results.map((entry) => (
            <li key={entry.id}>
              <DirectoryCard entry={entry} onTag={(tag) => onSearch({ tag })} />
            </li>
          ))}
        </ul>
      )}
      {results?.length === 0 && <NoMatchLine text="No public constellations match yet." />}
      {!results && !isSearch(search) && <NoMatchLine text={HINT} />}
      {hasMore && <ShowMore key={JSON.stringify(answerTo)} onClick={showMore} />}
    </section>
  );
}

/** One page at a time. */
function ShowMore({ onClick }: { onClick: () => Promise<void> }) {
  const [isBusy, run] = useBusy();
  return (
    <div className={styles.more}>
      <Button look="quiet" disabled={isBusy} aria-busy={isBusy} onClick={() => run(onClick)}>
        Show more
      </Button>
    </div>
  );
}
