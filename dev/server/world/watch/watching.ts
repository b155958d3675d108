// What people in a call do about the video that they watch. Where they can't, it throws what the request
// would answer.
import { randomUUID } from "node:crypto";
import type {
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
import { awaitEnd, change, forgetWatch, type KeptWatch, positionOf, tell, updateOf } from "./watch";

const SKIP_SEC = 10;
const REACTIONS_MAX = 20;
const REACTIONS_SPAN_MS = 10 * SECOND_MS;

function checkIsIn(me: Person, call: KeptCall): void {
  checkActive(call);
  if (!peopleWho(call, "joined").includes(me)) throw forbidden("Join the call to watch along.");
}

/**
 * With control "everyone", anybody in the call passes. With "starter", only whoever put the
 * present video on does.
 */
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

/**
 * Unlike the commands, this doesn't fail when nothing is on: the update then has null as its
 * `watch`.
 */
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
  // Putting on another video counts as controlling the running one, so the rule of the old state
  // applies before it is replaced.
  if (running) checkControls(me, running.state);
  const { site, videoId, live, title, channel, durationSec, needsUpdate } = videoBehind(
    world,
    link,
  );
  // `seq` goes on from the running watch, and `change` adds one: after 7 the new video comes with
  // 8, while a first one starts at 1. Starting from 0 again would make the new state look older
  // than the last.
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
    last: { userId: me.id, action: running ? "change" : "start" },
    seq: running?.state.seq ?? 0,
  };
  // A running watch keeps its object. Through it `change` can call off the end awaited for the old
  // video, which would otherwise stop the new one, and the record of recent reactions lives on.
  const watch = running ?? { state, reactedAt: new Map() };
  world.watches.set(call.id, watch);
  const update = change(world, call, watch, state);
  // Posted for the first video only; one that replaces another leaves no further message. A voice
  // place gets none, nor does a chat where `me` can't write.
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
  const [now, end] = [positionOf(state), state.durationSec ?? Infinity];
  // No position is passed, because `change` works out where the video is now and stops it there.
  if (action === "pause") return change(world, call, watch, { playing: false, last });
  if (action === "play") {
    // What has ended starts anew.
    return change(world, call, watch, { playing: true, position: now < end ? now : 0, last });
  }
  // Playing and pausing have been dealt with above, so a live stream can still do both.
  if (state.live) throw conflict("A live stream can't skip.");
  const aims = { seek: to, back: now - SKIP_SEC, forward: now + SKIP_SEC };
  // Keeps the aim between the start and the end. In a video of 180 seconds, going back from 4 aims
  // at -6 and gives 0, and going forward from 175 aims at 185 and gives 180. While the length is
  // unknown, `end` is Infinity and there is no upper limit.
  const position = Math.min(Math.max(0, aims[action]), end);
  return change(world, call, watch, { position, last });
}

export function letControl(
  world: World,
  me: Person,
  call: KeptCall,
  control: WatchControl,
): WatchUpdate {
  const watch = watchFor(world, me, call);
  // This holds under either setting. `checkControls` wouldn't do here, since it lets everybody
  // through while control is with "everyone".
  if (watch.state.startedBy !== me.id) {
    throw forbidden("Only the person who started the video can change that.");
  }
  return change(world, call, watch, { control, last: { userId: me.id, action: "control" } });
}

interface VideoReport {
  videoId: string;
  durationSec: number;
  title?: string;
}

/** What somebody's player found out fills what is missing. Nobody did anything, so `seq` stays. */
export function reportVideo(world: World, me: Person, call: KeptCall, report: VideoReport): void {
  const watch = watchFor(world, me, call);
  const { site, live, videoId, title, durationSec } = watch.state;
  // A player may still report on the video that was on before. Its title and length must not end
  // up on the present one.
  if (report.videoId !== videoId) return;
  // A title equal to the default counts as missing. Once a report has filled in another, later
  // reports no longer change it, and the same goes for the length.
  const lacksTitle = title === defaultWatchTitle(site, live);
  const lacksLength = !live && durationSec === null;
  // An empty title or a length of 0 adds no key, so a report without anything useful ends at the
  // next check and nobody is told.
  const found = {
    ...(lacksTitle && report.title && { title: report.title }),
    ...(lacksLength && report.durationSec && { durationSec: report.durationSec }),
  };
  if (Object.keys(found).length === 0) return;
  watch.state = { ...watch.state, ...found };
  // While the length was unknown, no end could be awaited. If 180 seconds are reported when the
  // video is 30 in and playing, the end is now set for 150 seconds later.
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
  // Only the last ten seconds count, for each person separately. The twenty-first reaction within
  // them is refused, and since that throws before the time is noted, refused ones don't lengthen
  // the wait.
  const lately = (reactedAt.get(me) ?? []).filter((time) => time > now - REACTIONS_SPAN_MS);
  if (lately.length >= REACTIONS_MAX) {
    throw new Refusal(429, "too_many_requests", "That's a lot at once. Give it a moment.");
  }
  reactedAt.set(me, [...lately, now]);
  const news = { callId: call.id, userId: me.id, reaction, id: randomUUID() };
  pushToAll(world, peopleWho(call, "joined"), "watch:reaction", news);
}

export function stopWatch(world: World, me: Person, call: KeptCall): WatchUpdate {
  checkControls(me, watchFor(world, me, call).state);
  // Forgetting comes before telling, so that the update says null. It also calls off the awaited
  // end, which would otherwise still fire for a watch that is gone.
  forgetWatch(world, call);
  return tell(world, call);
}
