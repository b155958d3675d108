// What the host tells the page that lies over a game. It speaks as soon as the page has loaded, which
// may be before the code that draws any of it is there, and it tells nothing twice.
import { create } from "zustand";
import type {
  OverlayInfo,
  OverlayState,
  OverlayToast,
  OverlayVoice,
} from "../../../../bridge/records/Overlay";
import { nimbro } from "../../../foundation/bridge";

const TOASTS_MAX = 4;
const TOAST_MS = 6000;
const CALL_TOAST_MS = 45_000;
const HINT_MS = 8000;

interface Overlay {
  info: OverlayInfo | null;
  state: OverlayState;
  voice: OverlayVoice | null;
  /** The newest first, each with a key of its own. */
  toasts: readonly OverlayToast[];
  problem: string | null;
  /** For a moment it tells which keys open the overlay. */
  hints: boolean;
}

/** The window closes with the session, and this page with it: nobody else ever reads this. */
export const useOverlay = create<Overlay>(() => ({
  info: null,
  state: { visible: false, open: false, preview: false, game: null },
  voice: null,
  toasts: [],
  problem: null,
  hints: false,
}));

let toastTimer: ReturnType<typeof setTimeout> | undefined;
let problemTimer: typeof toastTimer;
let hintTimer: typeof toastTimer;

/** Every change gives all that are left their full time again. Calls stay the longest. */
function setToasts(toasts: readonly OverlayToast[]): void {
  useOverlay.setState({ toasts });
  clearTimeout(toastTimer);
  if (toasts.length === 0) return;
  const calls = toasts.filter(({ kind }) => kind === "call");
  const onlyCalls = calls.length === toasts.length;
  toastTimer = setTimeout(
    () => setToasts(onlyCalls ? [] : calls),
    onlyCalls ? CALL_TOAST_MS : TOAST_MS,
  );
}

const toastsBut = (key: string) => useOverlay.getState().toasts.filter((each) => each.key !== key);

const addToast = (toast: OverlayToast) =>
  setToasts([toast, ...toastsBut(toast.key)].slice(0, TOASTS_MAX));

export function dismissToast(key: string): void {
  const left = toastsBut(key);
  if (left.length < useOverlay.getState().toasts.length) setToasts(left);
}

/** The same problem, told again while it shows, stays no longer. */
export function showProblem(problem: string): void {
  if (useOverlay.getState().problem === problem) return;
  useOverlay.setState({ problem });
  clearTimeout(problemTimer);
  problemTimer = setTimeout(() => useOverlay.setState({ problem: null }), TOAST_MS);
}

export const takeInfo = (info: OverlayInfo | null) => info && useOverlay.setState({ info });

/** A game, or true for the trial. */
let hintedFor: string | true | null = null;

/** Each time it comes up it tells its keys, and for each game. */
function takeState(state: OverlayState): void {
  useOverlay.setState({ state });
  const reason = state.visible ? state.preview || state.game : null;
  const isNew = reason !== hintedFor;
  hintedFor = reason;
  if (!reason || !isNew) return;
  useOverlay.setState({ hints: true });
  clearTimeout(hintTimer);
  hintTimer = setTimeout(() => useOverlay.setState({ hints: false }), HINT_MS);
}

export function startOverlay(): () => void {
  const { overlay } = nimbro;
  const ends = [
    overlay.onSettings(takeInfo),
    overlay.onState(takeState),
    overlay.onVoice((voice) => useOverlay.setState({ voice })),
    overlay.onToast(addToast),
    overlay.onClearToast(dismissToast),
    overlay.onProblem(showProblem),
  ];
  // Settings that were told meanwhile are newer.
  void overlay.info().then((info) => useOverlay.getState().info ?? takeInfo(info));
  return () => {
    for (const end of ends) end();
  };
}
