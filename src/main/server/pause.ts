import { isRecord, isText } from "../../../bridge/checks";
import type { PauseInfo } from "../../../bridge/records/AppStatus";
import { forward } from "../basics/events";
import { askOpenly } from "./http";

const CHECK_MS = 30_000;
const TIMEOUT_MS = 8_000;
const BACK_SOON = "Nimbro is paused for maintenance. Back soon.";

let statusUrl: string | null = null;
let pause: PauseInfo | null = null;
let nextCheck: NodeJS.Timeout | undefined;

export function configurePauseChecks(origin: string): void {
  statusUrl = `${origin}/status`;
}

export const getPaused = (): PauseInfo | null => pause;

export function pausedFrom(body: unknown): PauseInfo | null {
  if (!isRecord(body) || body.error !== "paused") return null;
  const { message, since } = body;
  return {
    message: isText(message, 300) && message.trim() ? message : BACK_SOON,
    since: isText(since, 40) ? since : null,
  };
}

/** False, and nothing changes, when the body is not that of a pause. */
export function notePaused(body: unknown): boolean {
  const noted = pausedFrom(body);
  if (!noted) return false;
  const isNews = noted.message !== pause?.message;
  pause = noted;
  if (isNews) forward({ type: "app:paused", ...noted });
  checkLater();
  return true;
}

/** Asks whether the pause is over, and answers what remains of it. */
export async function checkPausedNow(): Promise<PauseInfo | null> {
  if (!pause) return null;
  const status = await askStatus();
  // Another check has ended the pause meanwhile, and the pages are reloading already.
  if (!pause) return null;

  if (status.paused === false) {
    pause = null;
    clearTimeout(nextCheck);
    forward({ type: "app:resumed" });
  } else if (status.paused === true) {
    notePaused({ ...status, error: "paused" });
  } else {
    checkLater();
  }
  return pause;
}

/**
 * For a pause that the server did not describe, and that gets no screen: keeps asking until nothing
 * is paused, then calls `onBack`. Returns what ends the wait.
 */
export function waitForService(onBack: () => void): () => void {
  let ended = false;
  let timer = setTimeout(check, CHECK_MS);

  async function check() {
    const status = await askStatus();
    if (ended) return;
    if (status.paused === false) onBack();
    else timer = setTimeout(check, CHECK_MS);
  }

  return () => {
    ended = true;
    clearTimeout(timer);
  };
}

function checkLater(): void {
  clearTimeout(nextCheck);
  nextCheck = setTimeout(checkPausedNow, CHECK_MS);
}

const askStatus = async (): Promise<Record<string, unknown>> =>
  statusUrl ? askOpenly(statusUrl, TIMEOUT_MS) : {};
