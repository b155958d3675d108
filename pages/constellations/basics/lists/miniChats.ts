// What stands open over the dock of the main window: small chats of nebulas, and one panel.
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { sessionStore } from "../../../foundation/answers/session";
import { loadAhead } from "../details";
import { hasChat, nebulaAt } from "../nebulas/nebulas";
import { type CxPlace, enter, useConstellationsPhase } from "../ways/phase";
import { useCards } from "./lists";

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
  /** The nebula of the one that is shown. Beside a panel it has come out of that. */
  expandedId: string | null;
  /** "inbox", "voice", or the id of the constellation whose nebulas are listed. */
  panel: string | null;
  /** The dock is up for whoever has come to it. What stands open keeps it up in any case. */
  isRaised: boolean;
}

const NONE: MiniChats = { open: [], expandedId: null, panel: null, isRaised: false };

export const useMiniChats = sessionStore(() => NONE);

/** Whether its nebulas can open over the dock: at home, for who is in it. */
export const hasDockFor = (constellationId: string) =>
  useConstellationsPhase.getState().phase === "home" &&
  useCards.getState().some(({ id }) => id === constellationId);

export const isDockUp = ({ isRaised, panel, expandedId }: MiniChats) =>
  isRaised || panel !== null || expandedId !== null;

export const expandedIn = ({ open, expandedId }: MiniChats) =>
  open.find(({ nebulaId }) => nebulaId === expandedId);

/** In place of the panel, unless that has room for it at its side. Without a chat, it opens up there. */
export function openMiniChat(
  place: CxPlace & { nebulaId: string },
  highlight: string | null = null,
  keepsPanel = false,
): void {
  const nebula = nebulaAt(place);
  if (nebula && !hasChat(nebula)) {
    enter(document.activeElement, place);
    return;
  }
  const { constellationId, nebulaId } = place;
  const { open, panel } = useMiniChats.getState();
  const others = open.filter((each) => each.nebulaId !== nebulaId);
  useMiniChats.setState({
    open: [...others, { constellationId, nebulaId, highlight }].slice(-OPEN_MAX),
    expandedId: nebulaId,
    panel: keepsPanel ? panel : null,
    isRaised: true,
  });
  // Whoever leads to a message goes up there with it.
  if (!nebula && !highlight) void goUpFromForum({ constellationId, nebulaId });
}

/** What opens before its constellation is known may turn out to have no chat. */
async function goUpFromForum(place: CxPlace & { nebulaId: string }): Promise<void> {
  const shownId = () => useMiniChats.getState().expandedId;
  const [, isHere] = await whereAsked(loadAhead(place.constellationId), shownId);
  const nebula = nebulaAt(place);
  if (!isHere || !nebula || hasChat(nebula)) return;
  closeMiniChat(nebula.id);
  enter(document.activeElement, place);
}

/** One that waits as a pill. The message that it was opened for is no longer what its person comes for. */
export const expandMiniChat = (expandedId: string) =>
  useMiniChats.setState(({ open }) => ({
    open: open.map((each) =>
      each.nebulaId === expandedId && each.highlight ? { ...each, highlight: null } : each,
    ),
    expandedId,
    panel: null,
  }));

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

export const togglePanel = (panel: string) =>
  useMiniChats.setState((old) => ({ panel: old.panel === panel ? null : panel, expandedId: null }));

export const closePanel = () => useMiniChats.setState({ panel: null });

/** What belongs to a constellation goes when I am no longer in it. */
export const followCards = () =>
  useCards.subscribe((cards, before) => {
    const gone = before.filter(({ id }) => !cards.some((card) => card.id === id));
    const { open, panel } = useMiniChats.getState();
    for (const { id } of gone) {
      for (const each of open) if (each.constellationId === id) closeMiniChat(each.nebulaId);
      if (panel === id) closePanel();
    }
  });
