import type { InboxItem, InboxItemOf } from "../../../../bridge/records/constellations/Inbox";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { DateSheet } from "../../basics/DateSheet";
import styles from "./Entry.module.css";
import { answerRequest, markRead } from "./inbox";
import { lineOf, newsOf, placeIn, senderOf, subjectOf, timeOf } from "./texts";

const MARKS = { mention: "@", reply: "↩", event: "★", request: "+" };

interface Props {
  item: InboxItem;
  /** My answer to it is on its way. */
  isBusy: boolean;
  onOpen: (item: InboxItem) => void;
  onProblem: (text: string | null) => void;
}

export function Entry({ item, isBusy, onOpen, onProblem }: Props) {
  const { kind, unread, createdAt, constellation } = item;
  const time = useMinuteClock(({ now }) => timeOf(createdAt, now));
  const line = useMinuteClock(({ now }) => lineOf(item, now));
  const news = useMinuteClock(({ now }) => newsOf(item, now));
  const place = [constellation.name, placeIn(item)].filter(Boolean).join(" · ");
  return (
    // A request goes once it is answered: then the focus has to be on what stays.
    <li tabIndex={kind === "request" ? undefined : -1} className={styles.entry} data-new={unread}>
      <span className={styles.face} data-mark={MARKS[kind]}>
        <Face item={item} />
      </span>
      <div className={styles.words}>
        <p className={styles.headline}>
          <span>
            <strong>
              <EmojiText text={subjectOf(item)} />
            </strong>{" "}
            {news}
          </span>
          <time dateTime={createdAt}>{time}</time>
          {unread && <i role="img" aria-label="New" />}
        </p>
        <p className={styles.place}>
          <EmojiText text={place} />
        </p>
        <p className={styles.line}>
          <EmojiText text={line} />
        </p>
        <div className={styles.actions}>
          {item.kind === "request" ? (
            <Answers item={item} isBusy={isBusy} onProblem={onProblem} />
          ) : (
            <Ways item={item} onOpen={onOpen} />
          )}
        </div>
      </div>
    </li>
  );
}

function Face({ item }: { item: InboxItem }) {
  if (item.kind === "event") return <DateSheet date={item.event.startsAt} size={36} />;
  const { id, displayName, avatarVersion } = senderOf(item);
  return <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={42} />;
}

function Ways({ item, onOpen }: Pick<Props, "item" | "onOpen">) {
  const { key, kind, unread, nebula, messageId } = item;
  const isEvent = kind === "event";

  function open(): void {
    if (unread) void markRead(key);
    onOpen(item);
  }

  return (
    <>
      {nebula && (isEvent || messageId) && (
        <LinkButton onClick={open}>{isEvent ? "Open event" : "Jump to message"}</LinkButton>
      )}
      {unread && (
        <LinkButton
          data-quiet
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            void markRead(key);
          }}
        >
          Mark read
        </LinkButton>
      )}
    </>
  );
}

interface AnswersProps extends Pick<Props, "isBusy" | "onProblem"> {
  item: InboxItemOf<"request">;
}

function Answers({ item, isBusy, onProblem }: AnswersProps) {
  const answer = (decision: "approve" | "deny") => ({
    small: true,
    "data-answer": true,
    disabled: isBusy,
    onClick({ currentTarget }: { currentTarget: HTMLElement }) {
      passFocusUp(currentTarget);
      onProblem(null);
      void answerRequest(item, decision, onProblem);
    },
  });
  return (
    <>
      <Button {...answer("approve")}>Let in</Button>
      <Button look="quiet" {...answer("deny")}>
        Decline
      </Button>
    </>
  );
}
