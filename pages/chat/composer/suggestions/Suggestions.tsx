import type { CSSProperties } from "react";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { roleSizeLabel } from "../../basics/mentions";
import { type ChatState, useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { AtIcon } from "../icons";
import { ChoiceList } from "./ChoiceList";
import styles from "./ChoiceList.module.css";
import { type MentionChoice, mentionWord } from "./mentions";

export function CommandList() {
  return (
    <ChoiceList
      list={useComposer().commands}
      heading="Commands"
      keyOf={({ name, bot }) => `${name} ${bot.displayName}`}
    >
      {({ name, description, bot }) => (
        <>
          <strong>/{name}</strong>
          <span className={styles.detail}>{description}</span>
          <span className={styles.bot}>
            <EmojiText text={bot.displayName} />
          </span>
        </>
      )}
    </ChoiceList>
  );
}

function keyOf(choice: MentionChoice): string {
  if (choice.kind === "person") return choice.user.id;
  return choice.kind === "role" ? choice.role.id : choice.kind;
}

export function MentionList() {
  return (
    <ChoiceList list={useComposer().mentions} heading="Mention someone" keyOf={keyOf}>
      {(choice) => <Mentioned choice={choice} />}
    </ChoiceList>
  );
}

function detailOf(choice: MentionChoice, { conversation: { members }, nebula }: ChatState): string {
  switch (choice.kind) {
    case "person":
      return `@${choice.user.username}`;
    case "role":
      return roleSizeLabel(choice.role.count);
    case "everyone":
      return `Notifies all ${members.length} people who can see #${nebula?.name}`;
    case "here": {
      const online = new Set(nebula?.mentions?.onlineIds);
      return `Only people online now (${members.filter(({ id }) => online.has(id)).length})`;
    }
  }
}

function Mentioned({ choice }: { choice: MentionChoice }) {
  const detail = useChatState((state) => detailOf(choice, state));
  const user = choice.kind === "person" ? choice.user : null;
  const tint: CSSProperties =
    choice.kind === "role" ? { color: choice.role.color, background: choice.role.bg } : {};
  return (
    <>
      {user ? (
        <Avatar id={user.id} name={user.displayName} avatarVersion={user.avatarVersion} size={28} />
      ) : (
        <span className={styles.mark} style={tint}>
          <AtIcon />
        </span>
      )}
      <strong className={choice.kind === "role" ? styles.role : undefined} style={tint}>
        <EmojiText text={user?.displayName ?? `@${mentionWord(choice)}`} />
      </strong>
      <span className={styles.detail}>
        <EmojiText text={detail} />
      </span>
    </>
  );
}
