import type { Message } from "../../../../bridge/records/Message";
import type { User } from "../../../../bridge/records/User";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import {
  type GroupMentionPiece,
  roleSizeLabel,
  splitGroupMentions,
  splitMentions,
} from "../../basics/mentions";
import type { MentionRole } from "../../conversation/ChatViewProps";
import { useChat, useChatState, useRowState } from "../../conversation/chat";
import styles from "./MentionText.module.css";

/** Only the mentions that the server counted for the message are cut out. */
function groupPieces(text: string, message: Message, roles?: MentionRole[]): GroupMentionPiece[] {
  const { mentionEveryone, mentionRoles = [] } = message;
  if (!roles || (!mentionEveryone && mentionRoles.length === 0)) return [{ kind: "text", text }];
  const counted = roles.filter(({ id }) => mentionRoles.includes(id));
  return splitGroupMentions(text, counted).map((piece) =>
    piece.kind === "role" || mentionEveryone ? piece : { kind: "text", text: piece.text },
  );
}

/** One run of plain text, with its mentions as chips. A direct chat has none. */
export function MentionText({ text, message }: { text: string; message: Message }) {
  const roles = useRowState((state) => state.roles);
  const myRoleIds = useRowState((state) => state.myRoleIds);
  return Array.from(groupPieces(text, message, roles).entries(), ([place, piece]) => {
    if (piece.kind === "text") return <PeopleText key={place} text={piece.text} />;
    const role = piece.kind === "role" ? roles?.find(({ id }) => id === piece.roleId) : null;
    return (
      <span
        key={place}
        className={styles.chip}
        data-me={!role || myRoleIds?.includes(role.id) || undefined}
        style={{ color: role?.color, background: role?.bg }}
        title={role ? roleSizeLabel(role.count) : undefined}
      >
        <EmojiText text={piece.text} />
      </span>
    );
  });
}

function PeopleText({ text }: { text: string }) {
  const me = useRowState((state) => state.me);
  const inGroup = useChatState(({ conversation }) => conversation.kind === "group");
  const members = useRowState((state) => state.members);
  const pieces = splitMentions(text, inGroup ? [me, ...members] : []);
  return Array.from(pieces.entries(), ([place, { text, user }]) =>
    user ? (
      <PersonChip key={place} text={text} person={user} isMe={user.id === me.id} />
    ) : (
      <EmojiText key={place} text={text} />
    ),
  );
}

function PersonChip({ text, person, isMe }: { text: string; person: User; isMe: boolean }) {
  const { store } = useChat();
  const opens = useChatState(({ onViewProfile }) => !!onViewProfile);
  const chip = { className: styles.chip, title: person.displayName, "data-me": isMe || undefined };
  if (!opens) return <span {...chip}>{text}</span>;
  return (
    <button type="button" {...chip} onClick={() => store.getState().onViewProfile?.(person)}>
      {text}
    </button>
  );
}
