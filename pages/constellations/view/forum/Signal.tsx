import { type MouseEvent, useEffect, useLayoutEffect, useRef } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { repliesText } from "../../../chat/basics/titles";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { takeKeysMeantFor } from "../../../foundation/layers/strayKeys";
import { toggled } from "../../../foundation/toggled";
import { solvedTagOf, tagsOn } from "../../basics/forum/tags";
import { useConstellation, useHere } from "../../basics/here";
import { noteShown } from "../../basics/lists/reading";
import { threads } from "../../basics/nebulas/threads";
import { isStaff } from "../../basics/rights";
import { changeThread, closeThread, type OpenThread } from "../beside";
import { ThreadChat } from "../chat/ThreadChat";
import styles from "./Signal.module.css";
import { SignalMenu } from "./SignalMenu";
import { SignalTitle } from "./SignalTitle";
import { TagChip } from "./TagChip";

interface Props {
  nebula: Nebula;
  opened: OpenThread;
}

/** Not for the second half of a double click, which would take back what the first has done. */
const once =
  (act: () => unknown) =>
  ({ detail }: MouseEvent): void => {
    if (detail < 2) void act();
  };

// Each sets what its button says: a second press, while the first is on its way, takes nothing back.

const follow = (following: boolean) =>
  changeThread((constellationId, { id }) => threads.follow(constellationId, id, following));

const setSolved = (isSolved: boolean, tagId: string) =>
  changeThread((constellationId, { id, tagIds }) =>
    threads.change(constellationId, id, { tagIds: toggled(tagIds, tagId, isSolved) }),
  );

const setAnswer = (answerMessageId: string | null) =>
  changeThread((constellationId, { id }) =>
    threads.change(constellationId, id, { answerMessageId }),
  );

/** One signal of a forum, with what people answer. Made anew for each. */
export function Signal({ nebula, opened }: Props) {
  const { me } = useHere();
  const { thread } = opened;
  const { authorId, tagIds, following, closed, answerMessageId, createdAt, replyCount } = thread;
  const isMineToChange = useConstellation(isStaff) || authorId === me.id;
  const solved = solvedTagOf(nebula);
  const isSolved = solved !== undefined && tagIds.includes(solved.id);
  useEffect(() => noteShown(thread.id), [thread.id]);

  // Somebody may delete it while I write.
  const place = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const element = place.current;
    return () => {
      if (element) takeKeysMeantFor(element);
    };
  }, []);

  return (
    <section ref={place} className={styles.signal}>
      <header className={`drag-area ${styles.head}`}>
        <button type="button" className={styles.back} onClick={closeThread}>
          <EmojiText text={`← ${nebula.name}`} />
        </button>
        {/* Once all of it is known. */}
        {createdAt && (
          <div className={styles.actions}>
            {solved && isMineToChange && (
              <Button
                small
                look="quiet"
                aria-pressed={isSolved}
                onClick={once(() => setSolved(!isSolved, solved.id))}
              >
                {isSolved ? "✓ Solved" : "✓ Mark solved"}
              </Button>
            )}
            <Button
              small
              look="quiet"
              aria-pressed={following}
              onClick={once(() => follow(!following))}
            >
              {following ? "Following" : "Follow"}
            </Button>
            <SignalMenu opened={opened} isMineToChange={isMineToChange} />
          </div>
        )}
      </header>
      <div className={styles.about}>
        <h1>
          <SignalTitle signal={thread} />
        </h1>
        <p>
          {tagsOn(tagIds, nebula).map((tag) => (
            <TagChip key={tag.id} tag={tag} />
          ))}
          {createdAt && (
            <span>
              {repliesText(replyCount)}
              {following && " · Following"}
              {closed && " · Closed (a reply reopens it)"}
            </span>
          )}
        </p>
      </div>
      <ThreadChat
        nebula={nebula}
        opened={opened}
        placeholder="Reply to this signal"
        onMarkAnswer={
          isMineToChange
            ? ({ id }) => void setAnswer(id === answerMessageId ? null : id)
            : undefined
        }
      />
    </section>
  );
}
