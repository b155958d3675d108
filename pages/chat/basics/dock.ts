// What stands open over the dock of my chats.
import { sessionStore } from "../../foundation/answers/session";

/** One is shown, the others wait as pills. */
const OPEN_MAX = 3;

interface Dock {
  /** The ids of chats, in the order in which they first opened. */
  open: readonly string[];
  /** The one that is shown. */
  expandedId: string | null;
  /** The list of all my chats is open. */
  listsAll: boolean;
  /** It is up for whoever has come to it. What stands open keeps it up in any case. */
  isRaised: boolean;
}

const NONE: Dock = { open: [], expandedId: null, listsAll: false, isRaised: false };

export const useDock = sessionStore(() => NONE);

export const expandChat = (expandedId: string) =>
  useDock.setState(({ open }) => ({
    open: open.includes(expandedId) ? open : [...open, expandedId].slice(-OPEN_MAX),
    expandedId,
    listsAll: false,
  }));

export const minimizeChat = () => useDock.setState({ expandedId: null });

export const closeDockChat = (id: string) =>
  useDock.setState(({ open, expandedId }) => ({
    open: open.filter((each) => each !== id),
    expandedId: expandedId === id ? null : expandedId,
  }));

export const closeAllChats = () => useDock.setState({ listsAll: false });

export const toggleAllChats = () =>
  useDock.setState(({ listsAll }) => ({ listsAll: !listsAll, expandedId: null }));

/** Nothing of it outlasts the screen that it lies over. */
export const closeDock = () => useDock.setState(NONE);
