import type { Conversation } from "../../../../bridge/records/Conversation";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { chatTitle } from "../../../chat/basics/titles";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { takeInfo } from "../basics/overlay";
import { useChats, useHasLoaded } from "../state/chats";
import styles from "./ChatColumn.module.css";
import { ChatFace } from "./ChatFace";
import { MessageBox } from "./MessageBox";
import { Messages } from "./Messages";
import pane from "./pane.module.css";

function PinButton({ chatId, isPinned }: { chatId: string; isPinned: boolean }) {
  const [busy, run] = useBusy();
  const pin = async () =>
    takeInfo(await nimbro.overlay.set({ pinnedChat: isPinned ? null : chatId }));
  return (
    <IconButton
      label={isPinned ? "Unpin from the game" : "Keep on screen in game"}
      title={isPinned ? "Pinned: stays on screen in game" : "Keep on screen in game"}
      aria-pressed={isPinned}
      aria-busy={busy}
      disabled={busy}
      onClick={() => run(pin)}
    >
      <ListPinIcon size={20} />
    </IconButton>
  );
}

function NoChat() {
  const hasChats = useChats(({ length }) => length > 0);
  const { hasLoaded } = useHasLoaded();
  const none = hasLoaded ? "No chats yet." : "Loading your chats…";
  return <p className={pane.none}>{hasChats ? "Pick a chat." : none}</p>;
}

/** It has the focus until the message box is there to take it. */
const column = { className: styles.column, tabIndex: -1, "data-autofocus": true };

export function ChatColumn({ chat, isPinned }: { chat?: Conversation; isPinned: boolean }) {
  if (!chat) {
    return (
      <section {...column} aria-label="Chat">
        <NoChat />
      </section>
    );
  }
  const title = chatTitle(chat);
  return (
    <section {...column} aria-label={`Chat: ${title}`}>
      <header>
        <ChatFace chat={chat} size={36} />
        <h2>
          <EmojiText text={title} />
        </h2>
        <PinButton chatId={chat.id} isPinned={isPinned} />
      </header>
      <Messages chat={chat} />
      <MessageBox chat={chat} title={title} />
    </section>
  );
}
