// Whose screen I take a small look at: one at a time.
import { sessionStore } from "../../../foundation/answers/session";

const OPEN_MS = 300;
const CLOSE_MS = 250;

interface Peek {
  nebulaId: string;
  sharerId: string;
  /** The LIVE mark that it belongs to. */
  mark: Element;
  /** It was pressed for. Otherwise it goes with the pointer and the focus. */
  isKept: boolean;
}

type Wish = Omit<Peek, "isKept">;

export const usePeek = sessionStore(() => ({ peek: null as Peek | null }));

let timer: ReturnType<typeof setTimeout> | undefined;

function later(ms: number, act: () => void): void {
  clearTimeout(timer);
  timer = setTimeout(act, ms);
}

function show(peek: Peek | null): void {
  clearTimeout(timer);
  usePeek.setState({ peek });
}

export const closePeek = () => show(null);

/** Once somebody rests on a mark. */
export const peekSoon = (wish: Wish) =>
  later(OPEN_MS, () => {
    if (!usePeek.getState().peek?.isKept) show({ ...wish, isKept: false });
  });

/** For a press on a mark: a second one closes it. */
export function togglePeek(wish: Wish): void {
  const { peek } = usePeek.getState();
  show(peek?.isKept && peek.sharerId === wish.sharerId ? null : { ...wish, isKept: true });
}

/** Once neither the pointer nor the focus is on the mark or on what it has opened. */
export const leavePeek = () =>
  later(CLOSE_MS, () => {
    const { peek } = usePeek.getState();
    const card = document.querySelector("[data-peek]");
    const isLookedAt =
      peek?.mark.matches(":hover, :focus-visible") ||
      card?.matches(":hover") ||
      card?.contains(document.activeElement);
    if (!peek?.isKept && !isLookedAt) closePeek();
  });
