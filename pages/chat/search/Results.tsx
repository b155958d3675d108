import { useRef } from "react";
import type { FoundMessage } from "../../../bridge/records/Message";
import { Button } from "../../foundation/controls/Button";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { useAfterChange } from "../../foundation/useAfterChange";
import { ResultRow } from "./ResultRow";
import styles from "./Results.module.css";
import type { useSearch } from "./useSearch";

interface Props {
  search: ReturnType<typeof useSearch>;
  onOpen: (message: FoundMessage) => void;
}

function Note({ asked, answer, answerTo, problem }: Props["search"]) {
  if (!asked) {
    const text = "Type at least 2 characters. Search finds words anywhere in a message.";
    return <EmptyScene kind="search" layout="small" text={text} />;
  }
  if (problem !== null) {
    return <p className={styles.error}>{problem || "Couldn't search right now."}</p>;
  }
  if (answer?.results.length) return null;
  if (asked !== answerTo) return <p className={styles.searching}>Searching…</p>;
  const text = `No messages found for “${asked.query}”.`;
  return <EmptyScene kind="search" layout="small" text={text} />;
}

export function Results({ search, onOpen }: Props) {
  const { answer, answerTo, problem, showMore } = search;
  const box = useRef<HTMLDivElement>(null);

  // Each answer is read from its top.
  useAfterChange(problem ?? answerTo, () => {
    if (box.current) box.current.scrollTop = 0;
  });

  return (
    <div ref={box} className={styles.results} aria-live="polite">
      <Note {...search} />
      {answer && answerTo && answer.results.length > 0 && (
        <ul className={styles.list}>
          {answer.results.map((message) => (
            <li key={message.id}>
              <ResultRow
                message={message}
                sender={answer.people.find(({ id }) => id === message.senderId)}
                query={answerTo.query}
                namesChat={!answerTo.chatId}
                onOpen={onOpen}
              />
            </li>
          ))}
        </ul>
      )}
      {answer?.hasMore && (
        <div className={styles.more}>
          <Button look="quiet" small onClick={showMore}>
            Show more
          </Button>
        </div>
      )}
    </div>
  );
}
