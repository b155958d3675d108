// The dialogs by which one makes a constellation or comes into one.
import type { DirectoryEntry } from "../../../bridge/records/constellations/Joining";
import { reload } from "../../foundation/answers/bursts";
import { sessionStore } from "../../foundation/answers/session";
import { loadCards } from "./lists";
import { goTo } from "./phase";

type JoiningDialog =
  | { kind: "create"; tab: "create" | "join" }
  /** Whom a moderator has to let in asks first. */
  | { kind: "ask"; entry: DirectoryEntry };

/** One at a time, up there. */
export const useJoining = sessionStore(() => ({ dialog: null as JoiningDialog | null }));

export const openCreateJoin = (tab: "create" | "join") =>
  useJoining.setState({ dialog: { kind: "create", tab } });

export const askToJoin = (entry: DirectoryEntry) =>
  useJoining.setState({ dialog: { kind: "ask", entry } });

export const closeJoining = () => useJoining.setState({ dialog: null });

/** From the dashboard, or one that I have just come into. */
export function openConstellation(constellationId: string): void {
  goTo({ constellationId, nebulaId: null });
  reload(loadCards);
}
