// What lasts only for seconds can be over before a busy machine looks. Here it is made to stay.
import type { Page } from "playwright-core";
import type { RunningApp } from "./launch";

const PAGE_WAITS_MS = {
  hop: 950,
  copied: 1600,
  lastWords: 2000,
  soundOverdue: 3000,
  takeoff: 3200,
  reaction: 3400,
  videoNews: 3500,
  rollCard: 3800,
  botReply: 4000,
  ping: 4000,
  confetti: 4200,
  forwardNote: 4500,
  tableNote: 4500,
  fireflies: 4600,
  armorClass: 6000,
  peek: 6000,
  toast: 6000,
  attack: 6500,
  undo: 8000,
  gameNotice: 15_000,
  streamCard: 20_000,
  hangCard: 30_000,
  partnerAway: 30_000,
  invitePopup: 60_000,
};
/** How long the host waits for a page that does not answer its goodbye. */
export const GOODBYE_MS = 2500;
const GAME_CHECK_MS = 15_000;
const REQUEST_DEADLINE_MS = 10_000;
const SCREEN_SOUND_DEADLINE_MS = 6000;

/**
 * The page's next timer of that length runs out only when the returned function is called, which
 * waits for it to be set.
 */
export async function holdNext(
  page: Page,
  wait: keyof typeof PAGE_WAITS_MS,
): Promise<() => Promise<void>> {
  const held = await page.evaluateHandle((heldMs) => {
    const { setTimeout } = window;
    const timer = new Promise<() => void>((hold) => {
      Object.assign(window, {
        setTimeout(work: () => void, ms?: number, ...args: unknown[]) {
          if (ms !== heldMs) return setTimeout(work, ms, ...args);
          Object.assign(window, { setTimeout });
          hold(work);
          return 0;
        },
      });
    });
    return { timer };
  }, PAGE_WAITS_MS[wait]);
  return () => held.evaluate(async ({ timer }) => (await timer)());
}

/**
 * The host waits for answers that the server holds back, however long. Not where the line is cut:
 * the longest pause between tries to connect is of the same length.
 */
export const waitForLateAnswers = ({ system }: RunningApp) => system.holdWait(REQUEST_DEADLINE_MS);

/** The host waits for the sound of a shared window, for which three programs have to start first. */
export const waitForScreenSound = ({ system }: RunningApp) =>
  system.holdWait(SCREEN_SOUND_DEADLINE_MS);

/** The host looks for a game again at once. */
export const lookForGames = ({ system }: RunningApp) => system.skipWait(GAME_CHECK_MS);
