import { type KeyboardEvent, useState } from "react";
import type { Message } from "../../../bridge/records/Message";
import type { Poll } from "../../../bridge/records/MessageCards";
import { createTurns } from "../../foundation/answers/myChanges";
import { session } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { ARROW_STEPS } from "../../foundation/arrowSteps";
import { nimbro } from "../../foundation/bridge";
import { LinkButton } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { keepFocus } from "../basics/keepFocus";
import { type Chat, perChat, useChat } from "../conversation/chat";
import { useCanAct, useMeId } from "../messages/picks";
import type { BodyProps } from "../messages/row/BodyText";
import { PollIcon } from "./icons";
import styles from "./PollCard.module.css";
import { PollChoice } from "./PollChoice";
import { picksAfter, picksOf, standingOf } from "./polls";

const STEPS = new Map([...ARROW_STEPS, ["ArrowUp", -1], ["ArrowDown", 1]]);

const voting = perChat(createTurns);

/**
 * The server takes all my picks at once. So a second press waits for the answer to the first, and adds
 * to what that has made of them.
 */
const vote = (chat: Chat, messageId: string, place: number) => {
  const asked = session();
  return voting(chat)(messageId, async () => {
    const { me, messages } = chat.store.getState();
    const poll = messages.find(({ id }) => id === messageId)?.poll;
    if (!poll || poll.closedAt || session() !== asked) return;
    const picks = picksAfter(poll, picksOf(poll, me.id), place);
    const hasMyVote = (now: Message) =>
      !!now.poll && picksOf(now.poll, me.id).join() === picks.toSorted((a, b) => a - b).join();
    const call = nimbro.chat.vote(chat.conversationId, messageId, picks);
    await chat.takeAnswer(messageId, call, hasMyVote);
  });
};

interface Props extends Pick<BodyProps, "message"> {
  /** How many voted for each choice, in place of its share. */
  showsCounts?: boolean;
}

/** A poll with its votes as they stand. */
export const PollCard = ({ message, showsCounts }: Props) =>
  message.poll && <Voting message={message} poll={message.poll} showsCounts={showsCounts} />;

function Voting({ message: { id, senderId }, poll, showsCounts }: Props & { poll: Poll }) {
  const chat = useChat();
  const meId = useMeId();
  const canAct = useCanAct();
  const [isClosing, run] = useBusy();
  /** The choices whose votes are out. */
  const [pressed, setPressed] = useState<readonly number[]>([]);
  const [focused, setFocused] = useState<number | null>(null);

  const { question, options, multi, closedAt } = poll;
  const isOpen = canAct && !closedAt;
  const mine = picksOf(poll, meId);
  const { voters, most } = standingOf(poll);
  const votes = voters === 1 ? "1 vote" : `${voters} votes`;
  const tabStop = focused ?? mine[0] ?? 0;

  async function press(place: number): Promise<void> {
    // Pressed again before anything has changed, it is no wish to take the vote back.
    if (pressed.includes(place)) return;
    setPressed((all) => [...all, place]);
    await vote(chat, id, place);
    setPressed((all) => all.filter((each) => each !== place));
  }

  function close(): void {
    void run(async () => {
      const call = nimbro.chat.closePoll(chat.conversationId, id);
      await chat.takeAnswer(id, call, (now) => !!now.poll?.closedAt);
    });
    // The button goes, and the focus must not go with it.
    chat.focusComposer();
  }

  /** Among choices of which one counts, the arrows lead. They don't vote: everybody would see it. */
  function lead(event: KeyboardEvent): void {
    const step = STEPS.get(event.key);
    if (multi || !step) return;
    event.preventDefault();
    const choices = event.currentTarget.parentElement?.querySelectorAll("button") ?? [];
    [...choices].at((tabStop + step) % options.length)?.focus();
  }

  const group = { role: multi ? "group" : "radiogroup", "aria-label": question };
  return (
    <div className={styles.card}>
      <p className={styles.head}>
        <span>
          <PollIcon size={14} /> Poll
        </span>
        {closedAt ? "Closed" : multi ? "Pick any" : "Pick one"}
      </p>
      <p className={styles.question}>
        <EmojiText text={question} />
      </p>
      <div className={styles.choices} {...group}>
        {Array.from(options.entries(), ([place, option]) => (
          <PollChoice
            key={place}
            option={option}
            multi={multi}
            picked={mine.includes(place)}
            leads={!!closedAt && option.votes.length === most}
            most={most}
            voters={voters}
            showsCounts={showsCounts}
            disabled={!isOpen}
            aria-busy={pressed.includes(place)}
            tabIndex={multi || place === tabStop ? 0 : -1}
            onFocus={() => setFocused(place)}
            onKeyDown={lead}
            onMouseDown={keepFocus}
            // The second half of a double click is no wish to take the vote back.
            onClick={({ detail }) => detail < 2 && press(place)}
          />
        ))}
      </div>
      <p className={styles.foot}>
        <span>
          {voters === 0 ? "No votes yet" : votes}
          {mine.length > 0 && !closedAt && " · tap again to take it back"}
        </span>
        {senderId === meId && isOpen && (
          <LinkButton disabled={isClosing} onMouseDown={keepFocus} onClick={close}>
            Close poll
          </LinkButton>
        )}
      </p>
    </div>
  );
}
