// The video that the people of the current call watch together.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type {
  WatchCommand,
  WatchControl,
  WatchReaction,
  WatchState,
  WatchUpdate,
} from "../../../bridge/records/Watch";
import { WATCH_TITLE_MAX } from "../../../bridge/watchSites";
import { followChanges } from "../../foundation/answers/followChanges";
import { createHearing } from "../../foundation/answers/lateAnswers";
import { createTurns } from "../../foundation/answers/myChanges";
import { answerOf, inSession, perSession, sessionStore } from "../../foundation/answers/session";
import { mayPass, tryLater } from "../../foundation/answers/tryLater";
import { nimbro } from "../../foundation/bridge";
import { forgetOtherVideo, putOnVideo } from "../basics/putOnVideo";
import { showProblem } from "../basics/store";
import { createServerClock } from "./serverClock";

interface Watching {
  /** Whose `watch` this is. */
  callId: string | null;
  watch: WatchState | null;
  /** Of the server's page that plays the videos. Until it is known, nothing of watching shows. */
  playerUrl: string | null;
}

/** Pick what you show: `useWatching(({ watch }) => watch?.title)`. */
export const useWatching = sessionStore<Watching>(() => ({
  callId: null,
  watch: null,
  playerUrl: null,
}));

const memory = perSession((ended) => ({
  ended,
  clock: createServerClock(),
  /** The newest word on the call's watching. */
  told: null as WatchUpdate | null,
  /** What was on when its person went to another chat. */
  left: null as WatchState | null,
  /** All that is told while a question is on its way. */
  hearing: createHearing<WatchUpdate>(),
  inTurn: createTurns(),
}));

/** Two sites may call their channels the same. */
export const isSameVideo = (one: WatchState | null, other: WatchState | null) =>
  one?.site === other?.site && one?.videoId === other?.videoId;

/** An estimate of the time on the server's clock, for `watchPositionAt`. */
export const serverNow = () => memory().clock.now();

/** The numbers begin anew with each watching, so between two of them the time decides. */
function newerOf(held: WatchUpdate, told: WatchUpdate): WatchUpdate {
  const isOlder =
    held.watch && told.watch ? told.watch.seq < held.watch.seq : told.serverNow < held.serverNow;
  return isOlder ? held : told;
}

function show(told: WatchUpdate): void {
  memory().told = told;
  useWatching.setState({ watch: told.watch });
  forgetOtherVideo(told.watch?.videoId);
}

const isHere = (callId: string) => useWatching.getState().callId === callId;

/** With an answer comes when it was asked for. */
function take(update: WatchUpdate, askedAt?: number): void {
  const { clock, hearing, told } = memory();
  if (!isHere(update.callId)) return;
  clock.note(update.serverNow, askedAt);
  hearing.note(update);
  show(told ? newerOf(told, update) : update);
}

/** What was missed while the line was down may have begun anew: only what comes meanwhile is newer. */
async function load(callId: string, ended: AbortSignal): Promise<void> {
  const askedAt = performance.now();
  const { clock, hearing } = memory();
  const [result, heard] = await hearing.during(answerOf(nimbro.watch.get(callId)));
  if (!result || ended.aborted) return;
  if (!result.ok) {
    if (mayPass(result)) tryLater("watching", () => ended.aborted || load(callId, ended));
    return;
  }
  clock.note(result.data.serverNow, askedAt);
  show(heard.reduce(newerOf, result.data));
}

/** Keeps the store in step with a call's watching until its end. Null is for no call. */
export function followWatch(callId: string | null): () => void {
  // Asked before the call has got through, so that its controls stay in their places then.
  void inSession(nimbro.watch.playerUrl()).then(
    (playerUrl) => playerUrl && useWatching.setState({ playerUrl }),
  );
  if (callId === null) return () => {};
  const { left } = memory();
  memory().told = null;
  // Most likely it is still on, and the page would jump twice for whoever comes back.
  useWatching.setState({ callId, watch: left?.callId === callId ? left : null });
  const stopLoading = followChanges(
    (ended) => load(callId, ended),
    () => false,
  );
  const stopListening = nimbro.onEvent((event) => {
    if (event.type === "watch:updated") take(event);
  });
  return () => {
    stopListening();
    stopLoading();
    if (!isHere(callId)) return;
    memory().left = useWatching.getState().watch;
    useWatching.setState({ callId: null, watch: null });
  };
}

const NOT_IN_CALL = { ok: false, error: "invalid", message: "Not in a call." } as const;

/** For what goes wrong with a call that may be over by then. */
const problemIn = (callId: string) => (problem: string) => {
  if (isHere(callId)) showProblem(problem);
};

/** One at a time, since of two side by side the server could hear the later first. */
async function ask<Update extends WatchUpdate>(
  request: (callId: string) => Promise<ApiResult<Update> | null>,
): Promise<ApiResult<Update> | null> {
  const { callId } = useWatching.getState();
  if (!callId) return NOT_IN_CALL;
  const { ended, inTurn } = memory();
  return inTurn(callId, async () => {
    if (ended.aborted) return null;
    const askedAt = performance.now();
    const answer = await request(callId);
    if (answer?.ok) take(answer.data, askedAt);
    return answer;
  });
}

/** A refusal comes back, for the dialog that asks for the link. */
export const startWatch = (link: string, control?: WatchControl) =>
  ask((callId) => putOnVideo(callId, link, control));

const change = (request: (callId: string) => Promise<ApiResult<WatchUpdate> | null>) =>
  ask((callId) => answerOf(request(callId), problemIn(callId)));

/** `to` is in seconds, for "seek". What waits for its turn is not for the video that comes meanwhile. */
export function controlWatch(action: WatchCommand, to?: number) {
  const { watch } = useWatching.getState();
  return change(async (callId) =>
    isSameVideo(watch, useWatching.getState().watch)
      ? nimbro.watch.control(callId, action, to)
      : null,
  );
}

export const letControl = (control: WatchControl) =>
  change((callId) => nimbro.watch.settings(callId, control));

export const stopWatch = () => change((callId) => nimbro.watch.stop(callId));

/** It shows once the server tells everybody of it. */
export async function react(reaction: WatchReaction): Promise<void> {
  const { callId } = useWatching.getState();
  if (!callId) return;
  const result = await answerOf(nimbro.watch.react(callId, reaction));
  if (result?.ok === false && result.error === "too_many_requests")
    problemIn(callId)(result.message);
}

/** What the player has found out about the video. */
export function reportVideo(videoId: string, durationSec: number, title = ""): void {
  const { callId } = useWatching.getState();
  if (!callId) return;
  const known = title ? title.slice(0, WATCH_TITLE_MAX) : undefined;
  void answerOf(nimbro.watch.report(callId, videoId, durationSec, known));
}
