// Flying up to the constellations, and back home.
import type { Message } from "../../../../bridge/records/Message";
import { perSession, session, sessionStore } from "../../../foundation/answers/session";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { readStored, writeStored } from "../../../foundation/storage";
import { useCards } from "../lists/lists";
import { endJumpOutside, requestJump } from "../nebulas/jumps";

/** How long each way takes, and for people who know it. */
const SWEEP_MS = 1050;
const QUICK_SWEEP_MS = 420;
const RETURN_MS = 2100;
const QUICK_RETURN_MS = 620;

const LAST_KEY = "nimbro.cxLastPlace";

export interface CxPlace {
  constellationId: string;
  /** Null for wherever people talk first. */
  nebulaId: string | null;
}

/** A way there may lead on to a message. */
export interface CxWay extends CxPlace {
  message?: Pick<Message, "id" | "threadId"> | undefined;
}

export interface Flight {
  /** "sweep": the night comes. "space": I am up there. "return": it goes again. */
  phase: "home" | "sweep" | "space" | "return";
  /** The short way. */
  quick: boolean;
  /** For how many ms I had been on the way there when I turned round. 0 if I did not. */
  turnedAt: number;
  /** In the window: where the night comes from. */
  origin: { x: number; y: number };
  /** Where I was led up there last. Null for the dashboard. */
  place: CxPlace | null;
  /** The nebula that I am in there. Null for wherever people talk first. */
  nebulaId: string | null;
  /** Something has shown there: what opens from now on does so by itself. */
  hasArrived: boolean;
}

export const useConstellationsPhase = sessionStore<Flight>(() => ({
  phase: "home",
  quick: false,
  turnedAt: 0,
  origin: { x: 150, y: 250 },
  place: null,
  nebulaId: null,
  hasArrived: false,
}));

const arrival = perSession((ended) => {
  const timer = { id: undefined as ReturnType<typeof setTimeout> | undefined, startedAt: 0 };
  ended.addEventListener("abort", () => clearTimeout(timer.id));
  return timer;
});

function fly(by: "sweep" | "return", to: "space" | "home", quickMs: number, ms: number): void {
  const timer = arrival();
  clearTimeout(timer.id);
  const { phase } = useConstellationsPhase.getState();
  const quick = useCards.getState().length > 0;
  const isThere = prefersLessMotion();
  const now = performance.now();
  useConstellationsPhase.setState({
    phase: isThere ? to : by,
    quick,
    turnedAt: phase === "sweep" ? now - timer.startedAt : 0,
  });
  if (isThere) return;
  timer.startedAt = now;
  timer.id = setTimeout(() => useConstellationsPhase.setState({ phase: to }), quick ? quickMs : ms);
}

/** To another place up there, or to the dashboard. A place is remembered for the next time. */
export function goTo(way: CxWay | null): void {
  const place = way && { constellationId: way.constellationId, nebulaId: way.nebulaId };
  endJumpOutside(place?.nebulaId);
  if (place?.nebulaId && way?.message) requestJump(place.nebulaId, way.message);
  useConstellationsPhase.setState({
    place,
    nebulaId: place?.nebulaId ?? null,
    hasArrived: false,
  });
  if (place) writeStored(LAST_KEY, { userId: session()?.user.id, place });
}

/** Where I have arrived, whatever else comes to be there. Null when it has gone, or is not there for me. */
export function stayIn({ constellationId, nebulaId }: CxPlace): void {
  if (useConstellationsPhase.getState().place?.constellationId !== constellationId) return;
  endJumpOutside(nebulaId);
  useConstellationsPhase.setState({ nebulaId, hasArrived: true });
}

/** `from` is what was pressed. Without a place it leads to the dashboard, or to where I am already. */
export function enter(from: Element | null, place: CxWay | null): void {
  const { phase } = useConstellationsPhase.getState();
  if (place || phase === "home") goTo(place);
  if (phase === "space" || phase === "sweep") return;
  if (phase === "return") {
    clearTimeout(arrival().id);
    useConstellationsPhase.setState({ phase: "space", turnedAt: 0 });
    return;
  }
  const box = from?.getBoundingClientRect();
  if (box) {
    const origin = {
      x: Math.round(box.left + box.width / 2),
      y: Math.round(box.top + box.height / 2),
    };
    useConstellationsPhase.setState({ origin });
  }
  fly("sweep", "space", QUICK_SWEEP_MS, SWEEP_MS);
}

export function leave(): void {
  endJumpOutside(null);
  const { phase } = useConstellationsPhase.getState();
  if (phase === "space" || phase === "sweep") fly("return", "home", QUICK_RETURN_MS, RETURN_MS);
}

/** Where I am up there, or on my way to. Null on the dashboard, false at home or on my way there. */
export function placeUpThere(): CxPlace | null | false {
  const { phase, place } = useConstellationsPhase.getState();
  return (phase === "space" || phase === "sweep") && place;
}

/** Whether I am in this constellation, or on my way there. */
export function isIn(constellationId: string): boolean {
  const place = placeUpThere();
  return !!place && place.constellationId === constellationId;
}

/** As I left it: whoever else signs in here has their own. */
function storedPlace(): Partial<CxPlace> | null {
  const { userId, place }: { userId?: string; place?: Partial<CxPlace> } = Object(
    readStored(LAST_KEY),
  );
  return userId !== undefined && userId === session()?.user.id ? Object(place) : null;
}

/** Where I was last, if I am still in that constellation. */
export function lastPlace(): CxPlace | null {
  const { constellationId, nebulaId } = storedPlace() ?? {};
  if (!useCards.getState().some(({ id }) => id === constellationId)) return null;
  return {
    constellationId: String(constellationId),
    nebulaId: typeof nebulaId === "string" ? nebulaId : null,
  };
}
