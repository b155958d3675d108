import type { OverlayToast } from "../../../../bridge/records/Overlay";
import { CLICK_TO_ANSWER } from "../../../calls/basics/clickToAnswer";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { Firefly } from "../../../foundation/brand/Firefly";
import { nimbro } from "../../../foundation/bridge";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { dismissToast } from "../basics/overlay";
import { Keys } from "../Keys";
import { openFromToast } from "../state/chats";
import styles from "./Toasts.module.css";

interface Props {
  toast: OverlayToast;
  openKey: string;
  open?: boolean;
}

function ToastAction({ toast: { key, kind, conversationId }, openKey, open }: Props) {
  if (kind === "call" && open) {
    const finish = (cmd: "answer" | "decline") => () => {
      nimbro.overlay.command({ cmd });
      dismissToast(key);
    };
    return (
      <p className={styles.answers}>
        <Button small onMouseDown={keepFocus} onClick={finish("answer")}>
          Answer
        </Button>
        <Button small look="quiet" onMouseDown={keepFocus} onClick={finish("decline")}>
          Decline
        </Button>
      </p>
    );
  }
  const canReply = kind === "message" && conversationId !== null;
  if (canReply && open) {
    return (
      <LinkButton onMouseDown={keepFocus} onClick={() => openFromToast(key, conversationId)}>
        Open chat
      </LinkButton>
    );
  }
  if (open || (kind !== "call" && !canReply)) return null;
  return (
    <p className={styles.keys}>
      <Keys keys={openKey} /> {kind === "call" ? "to answer" : "to reply"}
    </p>
  );
}

export function Toast(props: Props) {
  const { kind, title, body, icon } = props.toast;
  return (
    <li className={styles.toast}>
      {icon ? <img src={icon} alt="" /> : <Firefly width={40} />}
      <div>
        <h2>
          <EmojiText text={title} />
        </h2>
        <p className={styles.body}>
          <EmojiText text={kind === "call" ? body.replace(CLICK_TO_ANSWER, "") : body} />
        </p>
        <ToastAction {...props} />
      </div>
    </li>
  );
}
