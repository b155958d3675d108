/*
 * Puts two views into one dialog over the dock and switches between them with a single flag. The
 * list of chats stays mounted and is merely hidden, while the list of friends is mounted afresh
 * each time, so its search starts out empty.
 */
import { type CSSProperties, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { atItem } from "../../../foundation/dock/atItem";
import { Over } from "../../../foundation/dock/Over";
import { useLayer } from "../../../foundation/layers/useLayer";
import { closeAllChats } from "../../basics/dock";
import { ChatsView } from "./ChatsView";
import { FriendsView } from "./FriendsView";

interface Props {
  me: User;
  /** A press in there is not outside. */
  dock: HTMLElement | null;
  onHome: () => void;
  /**
   * Gives the id of the chat to open, or null, upon which no chat opens.
   */
  onStartDm: (userId: string) => Promise<string | null>;
}

/** All my chats over the dock, and my friends for a new one. */
export function AllChats({ me, dock, onHome, onStartDm }: Props) {
  const [isNew, setIsNew] = useState(false);
  // The dock is the anchor, so the layer can tell presses on it from those outside.
  const box = useLayer({ onClose: closeAllChats, anchor: dock, holdsFocus: true });
  return (
    <Over
      ref={box}
      role="dialog"
      aria-label={isNew ? "New message" : "All chats"}
      width={380}
      height="min(520px, 100vh - 140px)"
      style={{ ...atItem("all"), "--reach": "320px" } as CSSProperties}
    >
      <ChatsView me={me} hidden={isNew} onHome={onHome} onNew={() => setIsNew(true)} />
      {isNew && <FriendsView onStartDm={onStartDm} onBack={() => setIsNew(false)} />}
    </Over>
  );
}
