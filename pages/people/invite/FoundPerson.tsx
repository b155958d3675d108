import type { PersonResult } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { FaceButton } from "../../foundation/avatars/FaceButton";
import { splitMatch } from "../../foundation/avatars/splitMatch";
import { Button } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { ClockIcon } from "../../foundation/icons/editing";
import { CheckIcon } from "../../foundation/icons/forms";
import { AddFriendIcon, ChatIcon } from "../../foundation/icons/people";
import { fontOf } from "../../foundation/look/fontOf";
import styles from "./FoundPerson.module.css";

interface Props {
  person: PersonResult;
  query: string;
  busy: boolean;
  onAct: () => void;
  onMessage: () => void;
  onViewPerson?: (person: User) => void;
}

export function FoundPerson({ query, onViewPerson, ...props }: Props) {
  const { displayName, username } = props.person;
  return (
    <li className={styles.row}>
      <FaceButton person={props.person} onOpen={onViewPerson} size={40} />
      <div className={styles.names}>
        <p className={styles.name}>
          <Highlight text={displayName} query={query} />
        </p>
        <p className={styles.username}>
          @<Highlight text={username} query={query} />
        </p>
      </div>
      <NextStep {...props} />
    </li>
  );
}

function Highlight({ text, query }: { text: string; query: string }) {
  const [before, match, after] = splitMatch(text, query) ?? [text];
  return (
    <bdi className={fontOf(text)}>
      <EmojiText text={before} />
      {match && (
        <b>
          <EmojiText text={match} />
        </b>
      )}
      {after && <EmojiText text={after} />}
    </bdi>
  );
}

function NextStep({ person, busy, onAct, onMessage }: Omit<Props, "query" | "onViewPerson">) {
  const step = { small: true, disabled: busy, "aria-busy": busy, onClick: onAct };
  switch (person.relationship) {
    case "none":
      return (
        <Button {...step}>
          <AddFriendIcon size={16} />
          Add friend
        </Button>
      );
    case "outgoing":
      return (
        <Button {...step} look="quiet">
          <ClockIcon size={16} />
          Request sent · Cancel
        </Button>
      );
    case "incoming":
      return <Button {...step}>Accept request</Button>;
    case "friends":
      return (
        <>
          <span className={styles.friends}>
            <CheckIcon size={12} />
            Friends
          </span>
          <IconButton label={`Message ${person.displayName}`} title="Message" onClick={onMessage}>
            <ChatIcon />
          </IconButton>
        </>
      );
  }
}
