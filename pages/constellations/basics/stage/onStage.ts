// The one stage that I am on. It goes on wherever I look, until I leave, it ends or my session does.
import { useShallow } from "zustand/react/shallow";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { StagePass } from "../../../../bridge/records/constellations/Stage";
import { useCalls } from "../../../calls/basics/store";
import { answerOf, perSession, sessionStore, type Tell } from "../../../foundation/answers/session";
import { followQuit } from "../../../foundation/answers/unsavedWork";
import { nimbro } from "../../../foundation/bridge";
import { showToast } from "../../../foundation/toast";
import { useConstellations } from "../details";
import { stageApi } from "./stageApi";

const STAGE_PING_MS = 30_000;

interface Place {
  constellationId: string;
  nebulaId: string;
}

/** What is heard there. Lists of ids, and never of those who only listen. */
export interface Voices {
  micOn: boolean;
  speaking: readonly string[];
  muted: readonly string[];
}

export interface OnStage extends Place, Voices {
  role: StagePass["role"];
  status: "connecting" | "on" | "problem";
  problem: string | null;
}

export const useOnStage = sessionStore<OnStage | null>(() => null);

/** Apart from whom I hear there, which changes all the time. */
export const useMyStage = () =>
  useOnStage(
    useShallow((on) => {
      if (!on) return null;
      const { speaking: _, muted: __, ...mine } = on;
      return mine;
    }),
  );

const SILENCE: Voices = { micOn: false, speaking: [], muted: [] };

const isInCall = () => useCalls.getState().current !== null;

const memory = perSession((ended) => {
  const mine = {
    /** Where I am on my way to: of several, the newest counts. */
    coming: null as Place | null,
    /** Ends when I leave the room that I am in. */
    stay: new AbortController(),
    /** The last request to leave. One to join that overtook it would be undone by it. */
    leaving: Promise.resolve<unknown>(null),
    turnMic: (_on: boolean): Promise<unknown> => Promise.resolve(),
  };
  const stops = [
    nimbro.onEvent(hear),
    // The others would see me there until the server misses my pings.
    followQuit(() => {
      leaveStage();
      return mine.leaving;
    }),
    // Nobody on a stage hears my calls.
    useCalls.subscribe(({ current }, before) => {
      if (current && !before.current) void mine.turnMic(false);
    }),
    // I have left the constellation, or its nebula is no longer there for me.
    useConstellations.subscribe((all) =>
      forget(({ constellationId, nebulaId }) => {
        const { nebulas = [] } = all.get(constellationId)?.detail ?? {};
        return !nebulas.some(({ id }) => id === nebulaId);
      }),
    ),
  ];
  ended.addEventListener("abort", () => {
    for (const stop of stops) stop();
    mine.coming = null;
    mine.stay.abort();
  });
  return mine;
});

/** Without a word to the server. */
function forget(isOver: (place: Place) => boolean): void {
  const mine = memory();
  const on = useOnStage.getState();
  if (mine.coming && isOver(mine.coming)) mine.coming = null;
  if (!on || !isOver(on)) return;
  mine.stay.abort();
  useOnStage.setState(null, true);
}

export const forgetStage = (nebulaId: string) => forget((place) => place.nebulaId === nebulaId);

function tellLeft({ constellationId, nebulaId }: Place): void {
  memory().leaving = stageApi.leave(constellationId, nebulaId);
}

export function leaveStage(): void {
  const on = useOnStage.getState();
  forget(() => true);
  if (on) tellLeft(on);
}

async function ping({ constellationId, nebulaId, role }: OnStage, stay: AbortSignal) {
  const answer = await answerOf(stageApi.ping(constellationId, nebulaId, role));
  if (answer?.ok && !answer.data.live && !stay.aborted) forgetStage(nebulaId);
}

/** Takes the place of the room that I was in. */
async function connect(place: Place, { role, ...join }: StagePass): Promise<void> {
  const mine = memory();
  mine.stay.abort();
  mine.stay = new AbortController();
  const { signal } = mine.stay;
  const on: OnStage = { ...place, ...SILENCE, role, status: "connecting", problem: null };
  useOnStage.setState(on, true);
  const change = (changes: Partial<OnStage>) => {
    if (!signal.aborted) useOnStage.setState(changes);
  };
  const fail = (problem: string) => change({ ...SILENCE, status: "problem", problem });

  try {
    const { enterStage } = await import("./room");
    signal.throwIfAborted();
    const turnMic = await enterStage(join, signal, change, () =>
      fail("The stage connection dropped."),
    );
    if (signal.aborted) return;
    mine.turnMic = turnMic;
    change({ status: "on" });
    const timer = setInterval(ping, STAGE_PING_MS, on, signal);
    signal.addEventListener("abort", () => clearInterval(timer));
  } catch {
    fail("Couldn't connect to the stage. Try again.");
  }
}

/** An answer counts only for whom still waits for it: else the server hears that they have gone. */
async function enter(
  place: Place,
  ask: () => Promise<ApiResult<StagePass>>,
  tell?: Tell,
): Promise<void> {
  const mine = memory();
  mine.coming = place;
  await mine.leaving;
  if (mine.coming !== place) return;
  const answer = await answerOf(ask(), tell);
  const isWanted = mine.coming === place;
  if (isWanted) mine.coming = null;
  if (!answer?.ok) return;
  const isAt = (other: Place | null) => other?.nebulaId === place.nebulaId;
  const isThere = isAt(useOnStage.getState());
  // Whoever is on it already may go on beside a call.
  if (isWanted && (isThere || !isInCall())) await connect(place, answer.data);
  else if (!isThere && !isAt(mine.coming)) tellLeft(place);
}

export const tellProblem: Tell = (message) => showToast(message || "That didn't work.");

function enterUnlessInCall(place: Place, ask: () => Promise<ApiResult<StagePass>>): Promise<void> {
  if (!isInCall()) return enter(place, ask, tellProblem);
  showToast("Leave your call first, then join the stage.");
  return Promise.resolve();
}

export const joinStage = (constellationId: string, nebulaId: string, as: StagePass["role"]) =>
  enterUnlessInCall({ constellationId, nebulaId }, () =>
    stageApi.join(constellationId, nebulaId, as),
  );

export const startStage = (constellationId: string, nebulaId: string, topic: string) =>
  enterUnlessInCall({ constellationId, nebulaId }, () =>
    stageApi.start(constellationId, nebulaId, { topic }),
  );

/** It stays off for as long as I am in a call. */
export const setStageMic = (on: boolean) => memory().turnMic(on && !isInCall());

function hear(event: AppEvent): void {
  if (event.type === "stage:updated" && !event.stage) forgetStage(event.nebulaId);
  if (event.type !== "stage:moved") return;
  const { constellationId, nebulaId } = event;
  const isHere = useOnStage.getState()?.nebulaId === nebulaId;
  const { coming } = memory();
  // Whoever has gone on to another stage stays with that.
  if (!isHere || (coming && coming.nebulaId !== nebulaId)) return;
  void enter({ constellationId, nebulaId }, () =>
    stageApi.join(constellationId, nebulaId, "listener"),
  );
}
