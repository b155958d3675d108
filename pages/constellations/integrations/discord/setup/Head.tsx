import { IconButton } from "../../../../foundation/controls/IconButton";
import { DialogTitle } from "../../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../../foundation/icons/editing";
import { useConstellation } from "../../../basics/here";
import { GuildPlate } from "../GuildPlate";
import styles from "./Head.module.css";

interface Props {
  titleId: string;
  guildName: string;
  isPaired: boolean;
  busy: boolean;
  onClose: () => void;
}

/** Which two are linked, and how far that has come. */
export function Head({ titleId, guildName, isPaired, busy, onClose }: Props) {
  const name = useConstellation((detail) => detail.name);
  const more = isPaired ? "" : " · one more step before messages cross over";
  return (
    <header className={styles.head}>
      <GuildPlate name={guildName} />
      <div className={styles.words}>
        <DialogTitle id={titleId}>
          <EmojiText text={`Nimbro Bridge joined ${guildName}`} />
        </DialogTitle>
        <p>
          <EmojiText text={`Linked to ${name}${more}`} />
        </p>
      </div>
      <IconButton label="Close" disabled={busy} onClick={onClose}>
        <CloseIcon />
      </IconButton>
      <ol className={styles.steps}>
        <li data-done>
          <i>✓</i>Bot added
        </li>
        <li data-done={isPaired || undefined} aria-current={isPaired ? undefined : "step"}>
          <i>{isPaired ? "✓" : 2}</i>Bridge channels
        </li>
        <li aria-current={isPaired ? "step" : undefined}>
          <i>3</i>Tell members
        </li>
      </ol>
    </header>
  );
}
