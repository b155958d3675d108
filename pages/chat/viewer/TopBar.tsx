/*
 * Tells whose photo is shown and offers what can be done with it: jump to its message, save it or
 * close the viewer. All of it hangs on whether the photo comes with a message. Without one the
 * file's name stands in for the sender, and there is no way into the chat.
 */
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../foundation/icons/editing";
import { chatTitle } from "../basics/titles";
import { useChat, useChatState } from "../conversation/chat";
import { useFace, useName } from "../messages/picks";
import { photoSubtitle, type ViewerPhoto } from "./photos";
import { SaveButton } from "./SaveButton";
import styles from "./TopBar.module.css";

interface Props {
  shown: ViewerPhoto;
  /** "2 of 5", or null for the only photo. */
  place: string | null;
  /**
   * Called by the close button and also on the way to the message.
   */
  onClose: () => void;
}

export function TopBar({ shown: { photo, message }, place, onClose }: Props) {
  const { findMessage } = useChat();
  return (
    <header className={styles.bar}>
      {message ? <Sender {...message} /> : <p className={styles.words}>{photo.name}</p>}
      {place && (
        <p className={styles.place} aria-live="polite">
          {place}
        </p>
      )}
      {message && (
        <Button
          look="quiet"
          small
          onClick={() => {
            // The viewer is modal and lies over the chat, so it goes before the chat turns to the
            // message.
            onClose();
            findMessage(message.id);
          }}
        >
          Show in chat
        </Button>
      )}
      <SaveButton photo={photo} />
      <IconButton label="Close" title="Close (Esc)" data-autofocus onClick={onClose}>
        <CloseIcon />
      </IconButton>
    </header>
  );
}

function Sender({ senderId, createdAt }: NonNullable<ViewerPhoto["message"]>) {
  // A nebula's name wins over the conversation's own title. For a conversation that is neither in
  // a nebula nor a group this is null, and photoSubtitle then leaves out the " · in …" part.
  const chatName = useChatState(({ nebula, conversation }) => {
    if (nebula) return nebula.name;
    return conversation.kind === "group" ? chatTitle(conversation) : null;
  });
  return (
    <>
      <Avatar {...useFace(senderId)} size={40} />
      <div className={styles.words}>
        <p className={styles.name}>
          <EmojiText text={useName(senderId)} />
        </p>
        <p className={styles.line}>
          <EmojiText text={photoSubtitle(createdAt, chatName)} />
        </p>
      </div>
    </>
  );
}
