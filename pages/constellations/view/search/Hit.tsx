/*
 * Draws one search hit: who wrote it, when, the text with the searched words marked, a picture if
 * there is one, and a button that leads to the message. All of it comes from the hit and the words
 * passed in, and the only thing that changes by itself is the time label.
 */
import { photoUrl } from "../../../chat/basics/attachmentAddresses";
import { attachmentSummary } from "../../../chat/basics/attachments";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { shortBody } from "../../../foundation/text/previews";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { firstWord } from "../../../people/basics/names";
import type { SearchHit } from "../../basics/client";
import { useHere } from "../../basics/here";
import { showMessage } from "../beside";
import styles from "./Hit.module.css";
import { whenLabel } from "./when";
import { highlightPieces } from "./words";

interface Props {
  hit: SearchHit;
  words: readonly string[];
}

/** A message that was found, and the way to it. */
export function Hit({ hit: { message, sender, nebula }, words }: Props) {
  const { constellationId } = useHere();
  // The avatar and the isMe check use senderId from the message, so they still work when sender is
  // missing; only the name falls back, to "?" and "Someone".
  const { conversationId, senderId, body, attachments, createdAt } = message;
  // Tied to the minute clock because the label changes form as the message ages.
  const when = useMinuteClock(({ now }) => whenLabel(createdAt, now));
  // A message with no body text is described by its attachments instead.
  const text = shortBody(body) || attachmentSummary(attachments);
  // The first image that is not a sticker; further pictures are not drawn.
  const photo = attachments.find(({ kind, sticker }) => kind === "image" && !sticker);
  // Without both sizes no aspect ratio is set on the picture.
  const { width, height } = photo ?? {};
  return (
    <li className={styles.hit}>
      <Avatar
        id={senderId}
        name={sender?.displayName ?? "?"}
        avatarVersion={sender?.avatarVersion ?? null}
        size={32}
        mine={isMe(senderId)}
      />
      <div className={styles.words}>
        <p className={styles.top}>
          <strong>
            <EmojiText text={sender ? firstWord(sender.displayName) : "Someone"} />
          </strong>{" "}
          <time dateTime={createdAt}>{when}</time>
        </p>
        <p className={styles.text}>
          {Array.from(highlightPieces(text, words).entries(), ([place, piece]) => {
            // Pieces are keyed by place, since the same word can turn up twice in one text.
            const Piece = piece.isHit ? "mark" : "span";
            return (
              <Piece key={place}>
                <EmojiText text={piece.text} />
              </Piece>
            );
          })}
        </p>
        {photo && (
          <img
            className={styles.photo}
            src={photoUrl(conversationId, photo.id, "preview")}
            alt={photo.name}
            style={width && height ? { aspectRatio: `${width} / ${height}` } : undefined}
          />
        )}
      </div>
      <Button look="quiet" small onClick={() => showMessage(constellationId, nebula.id, message)}>
        Jump
      </Button>
    </li>
  );
}
