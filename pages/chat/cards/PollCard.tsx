import { type KeyboardEvent, useState } from "react";
import type { Message } from "../../../bridge/records/Message";
import type { Poll } from "../../../bridge/records/MessageCards";
import { useBusy } from "../../foundation/answers/useBusy";
import { ARROW_STEPS } from "../../foundation/arrowSteps";
import { nimbro } from "../../foundation/bridge";
import { LinkButton } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { keepFocus } from "../basics/keepFocus";
import { useChat } from "../conversation/chat";
import { useCanAct, useMeId } from "../messages/picks";
import type { BodyProps } from "../messages/row/BodyText";
import { PollIcon } from "./icons";
import styles from "./PollCard.module.css";
import { PollChoice } from "./PollChoice";
import { picksAfter, picksOf, standingOf } from "./polls";

const STEPS = new Map([...ARROW_STEPS, ["ArrowUp", -1], ["ArrowDown", 1]]);

/** A poll with its votes as they stand. */
export const PollCard = ({ message }: BodyProps) =>
  message.poll && <Voting message={message} poll={message.poll} />;

function Voting({ message: { id, senderId }, poll }: { message: Message; poll: Poll }) {
  const chat = useChat();
  const meId = useMeId();
  const canAct = useCanAct();
  const [busy, run] = useBusy();
  const [pressed, setPressed] = useState<number | null>(null);
  const [focused, setFocused] = useState<number | null>(null);

  const { question, options, multi, closedAt } = poll;
  const isOpen = canAct && !closedAt;
  const mine = picksOf(poll, meId);
  const { voters, most } = standingOf(poll);
  const votes = voters === 1 ? "1 vote" : `${voters} votes`;
  const tabStop = focused ?? mine[0] ?? 0;

  const vote = (place: number) =>
    run(async () => {
      setPressed(place);
      const picks = picksAfter(poll, mine, place);
      const hasMyVote = (now: Message) =>
        !!now.poll && picksOf(now.poll, meId).join() === picks.toSorted((a, b) => a - b).join();
      const call = nimbro.chat.vote(chat.conversationId, id, picks);
      await chat.takeAnswer(id, call, hasMyVote);
    });

  function close(): void {
    void run(async () => {
      setPressed(null);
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
            disabled={!isOpen}
            aria-disabled={busy}
            aria-busy={busy && pressed === place}
            tabIndex={multi || place === tabStop ? 0 : -1}
            onFocus={() => setFocused(place)}
            onKeyDown={lead}
            onMouseDown={keepFocus}
            // The second half of a double click is no wish to take the vote back.
            onClick={({ detail }) => detail < 2 && vote(place)}
          />
        ))}
      </div>
      <p className={styles.foot}>
        <span>
          {voters === 0 ? "No votes yet" : votes}
          {mine.length > 0 && !closedAt && " · tap again to take it back"}
        </span>
        {senderId === meId && isOpen && (
          <LinkButton disabled={busy} onMouseDown={keepFocus} onClick={close}>
            Close poll
          </LinkButton>
        )}
      </p>
    </div>
  );
}
