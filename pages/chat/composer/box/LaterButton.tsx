import { type ComponentProps, type MouseEvent, useState } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ClockIcon } from "../../../foundation/icons/editing";
import type { Point } from "../../../foundation/layers/placement";
import { keepFocus } from "../../basics/keepFocus";
import { useChatState } from "../../conversation/chat";
import { SendLaterMenu } from "../../later/SendLaterMenu";
import { useCanSendLater, useSendLater } from "../sendLater";
import styles from "./Controls.module.css";

/** The clock. It fades while there is nothing to send, and keeps its place. */
export function LaterButton() {
  const inTrail = useChatState(({ threadMode }) => threadMode !== undefined);
  const canSendLater = useCanSendLater();
  const [clock, setClock] = useState<Element | null>(null);
  const [menuAt, setMenuAt] = useState<Point | null>(null);
  if (inTrail) return null;

  function toggleMenu({ currentTarget }: MouseEvent): void {
    const { right, top } = currentTarget.getBoundingClientRect();
    setMenuAt(menuAt ? null : { x: right, y: top });
  }

  return (
    <span className={styles.later} inert={!canSendLater}>
      <IconButton
        ref={setClock}
        label="Send later"
        aria-haspopup="menu"
        aria-expanded={menuAt !== null}
        onMouseDown={keepFocus}
        onClick={toggleMenu}
      >
        <ClockIcon size={20} />
      </IconButton>
      {menuAt && <LaterMenu at={menuAt} anchor={clock} onClose={() => setMenuAt(null)} />}
    </span>
  );
}

type MenuProps = Omit<ComponentProps<typeof SendLaterMenu>, "disabledReason" | "onPick">;

export function LaterMenu({ onClose, ...place }: MenuProps) {
  const { disabledReason, sendLater } = useSendLater();
  return (
    <SendLaterMenu
      {...place}
      disabledReason={disabledReason}
      onPick={(time) => {
        onClose();
        void sendLater(time);
      }}
      onClose={onClose}
    />
  );
}
