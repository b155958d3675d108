import type { MouseEvent } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { isStaff } from "../../basics/rights";
import { threads } from "../../basics/threads";
import { changeThread, closeThread, type OpenThread } from "../beside";
import { ThreadChat } from "../chat/ThreadChat";
import { useConstellation, useHere } from "../here";
import styles from "./Signal.module.css";
import { SignalMenu } from "./SignalMenu";
import { SignalTitle } from "./SignalTitle";
import { TagChip } from "./TagChip";
import { solvedTagOf, tagsOn, toggled } from "./tags";
import { repliesTo } from "./texts";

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

const follow = () =>
  changeThread((constellationId, { id, following }) =>
    threads.follow(constellationId, id, !following),
  );

const solve = (tagId: string) =>
  changeThread((constellationId, { id, tagIds }) =>
    threads.change(constellationId, id, { tagIds: toggled(tagIds, tagId) }),
  );

const markAnswer = (messageId: string) =>
  changeThread((constellationId, { id, answerMessageId }) =>
    threads.change(constellationId, id, {
      answerMessageId: answerMessageId === messageId ? null : messageId,
    }),
  );

/** One signal of a forum, with what people answer. Made anew for each. */
export function Signal({ nebula, opened }: Props) {
  const { me } = useHere();
  const { thread } = opened;
  const { authorId, tagIds, following, closed } = thread;
  const isMineToChange = useConstellation(isStaff) || authorId === me.id;
  const solved = solvedTagOf(nebula);
  const isSolved = solved !== undefined && tagIds.includes(solved.id);
  return (
    <>
      <header className={`drag-area ${styles.head}`}>
        <button type="button" className={styles.back} onClick={closeThread}>
          <EmojiText text={`← ${nebula.name}`} />
        </button>
        <div className={styles.actions}>
          {solved && isMineToChange && (
            <Button
              small
              look="quiet"
              aria-pressed={isSolved}
              onClick={once(() => solve(solved.id))}
            >
              {isSolved ? "✓ Solved" : "✓ Mark solved"}
            </Button>
          )}
          <Button small look="quiet" aria-pressed={following} onClick={once(follow)}>
            {following ? "Following" : "Follow"}
          </Button>
          <SignalMenu opened={opened} isMineToChange={isMineToChange} />
        </div>
      </header>
      <div className={styles.about}>
        <h1>
          <SignalTitle signal={thread} />
        </h1>
        <p>
          {tagsOn(tagIds, nebula).map((tag) => (
            <TagChip key={tag.id} tag={tag} />
          ))}
          <span>
            {repliesTo(thread)}
            {following && " · Following"}
            {closed && " · Closed (a reply reopens it)"}
          </span>
        </p>
      </div>
      <ThreadChat
        nebula={nebula}
        opened={opened}
        placeholder="Reply to this signal"
        onMarkAnswer={isMineToChange ? ({ id }) => void markAnswer(id) : undefined}
      />
    </>
  );
}
