/*
 * Offers a way back to the newest message. The button reads the viewport's `below` store itself,
 * so that a change there need not draw the whole list again.
 */
import { useStore } from "zustand";
import { ArrowDownIcon } from "../../../foundation/icons/editing";
import { countText } from "../../../foundation/text/countText";
import { useChat } from "../chat";
import styles from "./floating.module.css";
import type { Viewport } from "./viewport";

export function JumpButton({ viewport }: { viewport: Viewport }) {
  const { focusComposer } = useChat();
  const { farUp, newBelow } = useStore(viewport.below);
  // One reason is enough: a reader who is not far up but has 2 new messages below still gets the
  // button, labelled "Jump to latest, 2 new messages".
  if (!farUp && newBelow === 0) return null;
  const news = newBelow === 1 ? "1 new message" : `${newBelow} new messages`;

  /** The button goes with its press, and the focus must not go with it. */
  function jump() {
    viewport.jumpToLatest();
    focusComposer();
  }

  return (
    <button
      type="button"
      className={`${styles.jump} ${newBelow > 0 ? styles.news : ""}`}
      aria-label={newBelow > 0 ? `Jump to latest, ${news}` : "Jump to latest"}
      title="Jump to latest (End)"
      onClick={jump}
    >
      {newBelow > 0 && `${countText(newBelow)} new`}
      <ArrowDownIcon size={18} />
    </button>
  );
}
