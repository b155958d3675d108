// The bars inside the box, which say what is special about the next message.
import type { ReactNode } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { textOf } from "../../basics/messages";
import { useChatState } from "../../conversation/chat";
import { DismissButton } from "../../conversation/notices/DismissButton";
import { LanternIcon, ReplyIcon } from "../../messages/icons";
import { shownBody } from "../../messages/rules";
import { useComposer } from "../context";
import styles from "./bars.module.css";

interface BarProps {
  look: "reply" | "lantern" | "waiting" | "failed";
  icon: ReactNode;
  buttons: ReactNode;
  children: ReactNode;
}

export function Bar({ look, icon, buttons, children }: BarProps) {
  return (
    <div className={styles.bar} data-look={look}>
      {icon}
      <p>{children}</p>
      {buttons}
    </div>
  );
}

export function LanternBar() {
  const { chat, lantern } = useComposer();

  function turnOff(): void {
    lantern.setState(false);
    chat.focusComposer();
  }

  return (
    <Bar
      look="lantern"
      icon={<LanternIcon />}
      buttons={<DismissButton label="Turn off lantern message" onClick={turnOff} />}
    >
      <strong>Lantern message</strong> · fades away once everyone has read it
    </Bar>
  );
}

export function ReplyBar() {
  const { chat, openList } = useComposer();
  const target = useChatState(({ replyingTo }) => replyingTo);
  if (!target) return null;

  function cancel(): void {
    chat.setReplyTarget(null);
    chat.focusComposer();
  }

  return (
    <Bar
      look="reply"
      icon={<ReplyIcon />}
      buttons={<DismissButton label="Cancel reply" title="Cancel reply (Esc)" onClick={cancel} />}
    >
      {/* A list goes first, even one that was open before the reply began. */}
      <OnEscape onEscape={() => (openList()?.close ?? cancel)()} />
      Replying to{" "}
      <strong>
        <EmojiText text={target.bridged?.name ?? chat.nameOf(target.senderId)} />
      </strong>{" "}
      <span className={styles.quote}>
        <EmojiText text={textOf({ ...target, body: shownBody(target, undefined) })} />
      </span>
    </Bar>
  );
}
