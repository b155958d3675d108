import { useRef } from "react";
import { Button } from "../../foundation/controls/Button";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { useAfterChange } from "../../foundation/useAfterChange";
import { ResultRow } from "./ResultRow";
import styles from "./Results.module.css";
import type { useSearch } from "./useSearch";

interface Props {
  search: ReturnType<typeof useSearch>;
  onOpen: (conversationId: string, messageId: string) => void;
}

function Note({ phase, error, query, results }: Props["search"]) {
  if (phase === "idle") {
    const text = "Type at least 2 characters. Search finds words anywhere in a message.";
    return <EmptyScene kind="search" layout="small" text={text} />;
  }
  if (phase === "error") return <p className={styles.error}>{error}</p>;
  if (results.length > 0) return null;
  if (phase === "searching") return <p className={styles.searching}>Searching…</p>;
  return <EmptyScene kind="search" layout="small" text={`No messages found for “${query}”.`} />;
}

export function Results({ search, onOpen }: Props) {
  const { phase, results, people, query, chatId, hasMore, showMore } = search;
  const box = useRef<HTMLDivElement>(null);

  // Each answer is read from its top.
  useAfterChange(`${phase} ${chatId} ${query}`, () => {
    if (box.current) box.current.scrollTop = 0;
  });

  return (
    <div ref={box} className={styles.results} aria-live="polite">
      <Note {...search} />
      {results.length > 0 && (
        <ul className={styles.list}>
          {results.map((message) => (
            <li key={message.id}>
              <ResultRow
                message={message}
                sender={people.get(message.senderId)}
                query={query}
                namesChat={!chatId}
                onOpen={onOpen}
              />
            </li>
          ))}
        </ul>
      )}
      {hasMore && (
        <div className={styles.more}>
          <Button look="quiet" small onClick={showMore}>
            Show more
          </Button>
        </div>
      )}
    </div>
  );
}
