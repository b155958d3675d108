import { useLayoutEffect, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { isDialogOpen } from "../../foundation/layers/stack";
import { useLayer } from "../../foundation/layers/useLayer";
import { useAfterChange } from "../../foundation/useAfterChange";
import { useSocial } from "../../people/basics/social";
import styles from "./BroadcastViewer.module.css";
import { Stage } from "./Stage";
import { isOver, useFriendScreen, type Watched } from "./useFriendScreen";
import { ViewerHead } from "./ViewerHead";

interface Props {
  person: User;
  /** A new object asks to watch once more: where it is over, that joins anew. */
  request: object;
  onClose: () => void;
}

/** A friend's screen, as the friend shows it to all who drop in. */
export function BroadcastViewer({ person, request, onClose }: Props) {
  const { id, displayName } = person;
  const broadcast = useSocial(({ broadcasts }) => broadcasts.find(({ userId }) => userId === id));
  const [turn, setTurn] = useState(0);
  const joined = useFriendScreen(id, turn);
  const watched: Watched = "sounds" in joined && !broadcast ? { phase: "ended" } : joined;

  useAfterChange(request, (isFirst) => {
    if (!isFirst && isOver(watched)) setTurn(turn + 1);
  });
  const view = useLayer<HTMLElement>({
    beside: true,
    onClose: () => (document.fullscreenElement ? void document.exitFullscreen() : onClose()),
  });

  // As in a chat. From its row in the sidebar the controls are many keys away.
  useLayoutEffect(() => {
    if (!isDialogOpen()) view.current?.focus({ preventScroll: true });
  }, [view]);

  function retry(): void {
    // The button that asked goes.
    view.current?.focus();
    setTurn(turn + 1);
  }

  return (
    <section
      ref={view}
      tabIndex={-1}
      aria-label={`${displayName}'s broadcast`}
      className={styles.viewer}
    >
      <ViewerHead
        person={person}
        broadcast={broadcast}
        isLive={"sounds" in watched}
        isOver={isOver(watched)}
        onClose={onClose}
      />
      <Stage watched={watched} onRetry={retry} onClose={onClose} />
    </section>
  );
}
