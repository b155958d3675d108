// The small chats of nebulas that stand open over the dock of the main window.
import { sessionStore } from "../../foundation/answers/session";
import { useCards } from "./lists";
import { type CxPlace, useConstellationsPhase } from "./phase";

/** One is shown, the others wait as pills. */
const OPEN_MAX = 3;

export interface OpenedNebula {
  constellationId: string;
  nebulaId: string;
  /** The message to show first. */
  highlight: string | null;
}

interface MiniChats {
  /** In the order in which they opened. */
  open: readonly OpenedNebula[];
  /** The nebula of the one that is shown. */
  expandedId: string | null;
}

const NONE: MiniChats = { open: [], expandedId: null };

export const useMiniChats = sessionStore(() => NONE);

/** Whether there is a dock to open them over: at home, for who is in a constellation. */
export const hasDock = () =>
  useConstellationsPhase.getState().phase === "home" && useCards.getState().length > 0;

export function openMiniChat(
  { constellationId, nebulaId }: CxPlace & { nebulaId: string },
  highlight: string | null = null,
): void {
  const others = useMiniChats.getState().open.filter((each) => each.nebulaId !== nebulaId);
  const open = [...others, { constellationId, nebulaId, highlight }].slice(-OPEN_MAX);
  useMiniChats.setState({ open, expandedId: nebulaId });
}

export const minimizeMiniChat = () => useMiniChats.setState({ expandedId: null });

export function closeMiniChat(nebulaId: string): void {
  const { open, expandedId } = useMiniChats.getState();
  useMiniChats.setState({
    open: open.filter((each) => each.nebulaId !== nebulaId),
    expandedId: expandedId === nebulaId ? null : expandedId,
  });
}

/** They do not outlast a flight. */
export const closeMiniChats = () => useMiniChats.setState(NONE);
