import { useState } from "react";
import type { Conversation } from "../../../bridge/records/Conversation";
import { IconButton } from "../../foundation/controls/IconButton";
import { ChevronIcon } from "../../foundation/icons/editing";
import { useLoaded } from "../../foundation/useLoaded";
import { start } from "../basics/actions";
import styles from "./RingSome.module.css";

const loadRingSome = () => import("../people/RingSomeDialog");

/** Beside the call buttons of a group, for whoever wants to ring only a few. */
export function RingSome({ group, disabled }: { group: Conversation; disabled: boolean }) {
  const [isOpen, setOpen] = useState(false);
  const { RingSomeDialog } = useLoaded(loadRingSome, isOpen);
  return (
    <span className={styles.narrow}>
      <IconButton
        label="Choose who to ring"
        aria-haspopup="dialog"
        disabled={disabled}
        onClick={() => setOpen(true)}
      >
        <ChevronIcon direction="down" size={14} strokeWidth={2.4} />
      </IconButton>
      {isOpen && RingSomeDialog && (
        <RingSomeDialog
          group={group}
          onClose={() => setOpen(false)}
          onStart={(video, userIds) => {
            setOpen(false);
            void start(group, video, userIds);
          }}
        />
      )}
    </span>
  );
}
