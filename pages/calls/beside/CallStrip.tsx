import { keepFocus } from "../../chat/basics/keepFocus";
import { LinkButton } from "../../foundation/controls/Button";
import { moveHere } from "../basics/actions";
import type { CurrentCall, ElsewhereCall } from "../basics/records";
import { useCalls } from "../basics/store";
import { HangUpButton, MicButton, ShowFloatButton, StopSharingButton } from "./buttons";
import styles from "./CallStrip.module.css";
import { CallWords } from "./CallWords";
import { keyOf, useFloatHidden } from "./floatHidden";

interface Props {
  openChatId: string | null;
  onOpenChat: (conversationId: string) => void;
}

/** In the sidebar: the call whose chat is not open, or the one that I am in on another device. */
export function CallStrip({ openChatId, onOpenChat }: Props) {
  const current = useCalls((calls) => calls.current);
  const elsewhere = useCalls((calls) => calls.elsewhere);
  if (!current) return elsewhere && <OtherDevice {...elsewhere} />;
  if (current.conversationId === openChatId) return null;
  return <MyCall current={current} onOpenChat={onOpenChat} />;
}

function MyCall({ current, onOpenChat }: Pick<Props, "onOpenChat"> & { current: CurrentCall }) {
  const isFloatHidden = useFloatHidden(({ hiddenFor }) => hiddenFor === keyOf(current));
  return (
    <section className={styles.strip} aria-label="Your call" onMouseDown={keepFocus}>
      <button
        type="button"
        className={styles.call}
        title="Go to the call"
        onClick={() => onOpenChat(current.conversationId)}
      >
        <CallWords title={current.chat.title} />
      </button>
      <MicButton />
      {isFloatHidden && (
        <>
          <StopSharingButton />
          <ShowFloatButton />
        </>
      )}
      <HangUpButton />
    </section>
  );
}

function OtherDevice({ call, chat }: ElsewhereCall) {
  return (
    <section className={styles.strip} aria-label="Call on another device">
      <CallWords title={chat.title}>
        {call.status === "ringing" && call.callerId
          ? "Calling from another device"
          : "In a call on another device"}
      </CallWords>
      <LinkButton onClick={moveHere}>Switch here</LinkButton>
    </section>
  );
}
