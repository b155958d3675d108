// What a call watches together.
import { randomUUID } from "node:crypto";
import type {
  WatchAction,
  WatchCommand,
  WatchControl,
  WatchReaction,
  WatchStart,
  WatchState,
  WatchUpdate,
} from "../../../../bridge/records/Watch";
import { defaultWatchTitle } from "../../../../bridge/watchSites";
import { checkActive, type KeptCall, peopleWho } from "../calls/call";
import { canMessage } from "../chats/chat";
import { post } from "../chats/sending";
import { SECOND_MS } from "../clock";
import type { Person } from "../people";
import { conflict, forbidden, Refusal } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { videoBehind } from "./videos";

const SKIP_SEC = 10;
const REACTIONS_MAX = 20;
const REACTIONS_SPAN_MS = 10 * SECOND_MS;

export interface KeptWatch {
  state: WatchState;
  callOffEnd?(): void;
  /** When people reacted lately. */
  reactedAt: Map<Person, number[]>;
}

const updateOf = ({ watches }: World, { id }: KeptCall): WatchUpdate => ({
  callId: id,
  watch: watches.get(id)?.state ?? null,
  serverNow: Date.now(),
});

function tell(world: World, call: KeptCall): WatchUpdate {
  const update = updateOf(world, call);
  pushToAll(world, peopleWho(call, "joined"), "watch:updated", update);
  return update;
}

function checkIsIn(me: Person, call: KeptCall): void {
  checkActive(call);
  if (!peopleWho(call, "joined").includes(me)) throw forbidden("Join the call to watch along.");
}

function checkControls(me: Person, { control, startedBy }: WatchState): void {
  if (control === "starter" && startedBy !== me.id) {
    throw forbidden("Only the person who started the video can do that right now.");
  }
}

/** What is watched, by somebody in the call. */
function watchFor({ watches }: World, me: Person, call: KeptCall): KeptWatch {
  checkIsIn(me, call);
  const watch = watches.get(call.id);
  if (!watch) throw conflict("Nobody is watching anything here anymore.");
  return watch;
}

function positionOf(
  { live, playing, position, at, durationSec }: WatchState,
  now = Date.now(),
): number {
  if (live) return 0;
  const passed = playing ? (now - at) / SECOND_MS : 0;
  return Math.min(position + passed, durationSec ?? Infinity);
}

/** The next state, from where the video is now. Everybody in the call hears of it. */
function change(
  world: World,
  call: KeptCall,
  watch: KeptWatch,
  changes: Partial<WatchState>,
): WatchUpdate {
  const [{ state }, at] = [watch, Date.now()];
  watch.state = { ...state, position: positionOf(state, at), ...changes, at, seq: state.seq + 1 };
  awaitEnd(world, call, watch);
  return tell(world, call);
}

function awaitEnd(world: World, call: KeptCall, watch: KeptWatch): void {
  watch.callOffEnd?.();
  const { live, playing, durationSec, startedBy } = watch.state;
  if (live || !playing || !durationSec) return;
  const end = world.clock.stamp((durationSec - positionOf(watch.state)) * SECOND_MS);
  watch.callOffEnd = world.clock.at(end, () => {
    const last = { userId: startedBy, action: "ended" } as const;
    change(world, call, watch, { playing: false, position: durationSec, last });
  });
}

export function watchIn(world: World, me: Person, call: KeptCall): WatchUpdate {
  checkIsIn(me, call);
  return updateOf(world, call);
}

/** Puts a video on, or another in place of the one that is on, which gives everybody control again. */
export function startWatch(
  world: World,
  me: Person,
  call: KeptCall,
  link: string,
  control: WatchControl = "everyone",
): WatchStart {
  checkIsIn(me, call);
  const running = world.watches.get(call.id);
  if (running) checkControls(me, running.state);
  const { site, videoId, live, title, channel, durationSec, needsUpdate } = videoBehind(
    world,
    link,
  );
  const action: WatchAction = running ? "change" : "start";
  const state: WatchState = {
    callId: call.id,
    site,
    videoId,
    live,
    title: title ?? defaultWatchTitle(site, live),
    channel,
    durationSec,
    startedBy: me.id,
    control: running ? "everyone" : control,
    playing: true,
    position: 0,
    at: Date.now(),
    last: { userId: me.id, action },
    seq: running?.state.seq ?? 0,
  };
  const watch = running ?? { state, reactedAt: new Map() };
  world.watches.set(call.id, watch);
  const update = change(world, call, watch, state);
  if (!running && call.place.kind !== "voice" && canMessage(call.place, me)) {
    post(world, me, call.place, { event: { type: "watch", title: state.title } });
  }
  return needsUpdate ? { ...update, someoneNeedsUpdate: true } : update;
}

export function controlWatch(
  world: World,
  me: Person,
  call: KeptCall,
  action: WatchCommand,
  to = 0,
): WatchUpdate {
  const watch = watchFor(world, me, call);
  const { state } = watch;
  checkControls(me, state);
  const last = { userId: me.id, action };
  const isOver = state.durationSec !== null && positionOf(state) >= state.durationSec;
  if (action === "pause") return change(world, call, watch, { playing: false, last });
  // What has ended starts anew.
  if (action === "play") {
    return change(world, call, watch, { playing: true, last, ...(isOver && { position: 0 }) });
  }
  if (state.live) throw conflict("A live stream can't skip.");
  const aims = {
    seek: to,
    back: positionOf(state) - SKIP_SEC,
    forward: positionOf(state) + SKIP_SEC,
  };
  const position = Math.min(Math.max(0, aims[action]), state.durationSec ?? Infinity);
  return change(world, call, watch, { position, last });
}

export function letControl(
  world: World,
  me: Person,
  call: KeptCall,
  control: WatchControl,
): WatchUpdate {
  const watch = watchFor(world, me, call);
  if (watch.state.startedBy !== me.id) {
    throw forbidden("Only the person who started the video can change that.");
  }
  return change(world, call, watch, { control, last: { userId: me.id, action: "control" } });
}

export interface VideoReport {
  videoId: string;
  durationSec: number;
  title?: string;
}

/** What somebody's player found out fills what is missing. Nobody did anything, so `seq` stays. */
export function reportVideo(world: World, me: Person, call: KeptCall, report: VideoReport): void {
  const watch = watchFor(world, me, call);
  const { site, live, videoId, title, durationSec } = watch.state;
  if (report.videoId !== videoId) return;
  const isNamed = title !== defaultWatchTitle(site, live) || !report.title;
  const isTimed = live || durationSec !== null || !report.durationSec;
  if (isNamed && isTimed) return;
  watch.state = {
    ...watch.state,
    title: isNamed ? title : (report.title ?? title),
    durationSec: isTimed ? durationSec : report.durationSec,
  };
  awaitEnd(world, call, watch);
  tell(world, call);
}

export function reactToWatch(
  world: World,
  me: Person,
  call: KeptCall,
  reaction: WatchReaction,
): void {
  const { reactedAt } = watchFor(world, me, call);
  const now = Date.now();
  const lately = (reactedAt.get(me) ?? []).filter((time) => time > now - REACTIONS_SPAN_MS);
  if (lately.length >= REACTIONS_MAX) {
    throw new Refusal(429, "too_many_requests", "That's a lot at once. Give it a moment.");
  }
  reactedAt.set(me, [...lately, now]);
  const news = { callId: call.id, userId: me.id, reaction, id: randomUUID() };
  pushToAll(world, peopleWho(call, "joined"), "watch:reaction", news);
}

/** Of a call that is over, or whose people have had enough. */
export function forgetWatch({ watches }: World, { id }: KeptCall): void {
  watches.get(id)?.callOffEnd?.();
  watches.delete(id);
}

export function stopWatch(world: World, me: Person, call: KeptCall): WatchUpdate {
  checkControls(me, watchFor(world, me, call).state);
  forgetWatch(world, call);
  return tell(world, call);
}
