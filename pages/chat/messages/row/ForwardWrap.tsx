import type { ReactNode } from "react";
import type { Crosspost, Message } from "../../../../bridge/records/Message";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MegaphoneIcon } from "../../../foundation/icons/calls";
import { useMyAccount } from "../../../people/basics/account/myAccount";
import { messageSlots } from "../../basics/messageSlots";
import { clockTime } from "../../basics/times";
import { ForwardIcon } from "../icons";
import styles from "./ForwardWrap.module.css";

const MARK = { size: 14, strokeWidth: 2.2 };

type Props = Pick<Message, "forwarded" | "crosspost"> & { children: ReactNode };

/** Frames what was first written elsewhere, and says where. */
export function ForwardWrap({ forwarded, crosspost, children }: Props) {
  if (crosspost) {
    const { constellationName, nebulaName, authorName } = crosspost;
    return (
      <div className={styles.frame}>
        <p className={styles.label}>
          <MegaphoneIcon {...MARK} />
          <strong>
            <EmojiText text={constellationName} />
          </strong>
          <span className={styles.tag}>
            <EmojiText text={`#${nebulaName}`} />
          </span>
        </p>
        {children}
        <p className={styles.foot}>
          <EmojiText text={`Posted by ${authorName}`} />
          <WayToSource crosspost={crosspost} />
        </p>
      </div>
    );
  }
  if (!forwarded) return children;
  const { where, name, at } = forwarded;
  const origin = [where, name, at && clockTime(at)].filter(Boolean);
  return (
    <div className={styles.frame}>
      <p className={styles.label}>
        <ForwardIcon {...MARK} />
        <span>
          <EmojiText text={`Forwarded from ${origin.join(" · ")}`} />
        </span>
      </p>
      {children}
    </div>
  );
}

function WayToSource({ crosspost }: { crosspost: Crosspost }) {
  const restricted = useMyAccount((account) => account.restricted);
  const { openCrosspost } = messageSlots;
  if (restricted || !openCrosspost) return null;
  return (
    <>
      {" · "}
      <LinkButton onClick={() => openCrosspost(crosspost)}>
        <EmojiText text={`Open ${crosspost.constellationName}`} />
      </LinkButton>
    </>
  );
}
