// How a call goes on when people come, leave, or do not answer.
import type { CallStatus } from "../../../../bridge/records/Call";
import type { MediaServer } from "../../../media/MediaServer";
import { type Chat, canMessage } from "../chats/chat";
import { post } from "../chats/sending";
import { SECOND_MS } from "../clock";
import type { Person } from "../people";
import { putOutWith } from "../tabletop/lighting";
import { forgetWatch } from "../watch/watch";
import type { World } from "../world";
import { activeCallIn, type KeptCall, peopleWho, tell } from "./call";

type Outcome = Extract<CallStatus, "ended" | "missed" | "declined">;

/** Apps hear why a call or a stage is over on another line than the media room's, which closes after that. */
const NEWS_TAKES_MS = SECOND_MS;

/**
 * The media server is looked up only when the wait is over. Without one, or if it failed to start,
 * nothing happens.
 */
export function afterTheNews(world: World, change: (media: MediaServer) => void): void {
  const work = () => void world.media?.then(change, () => {});
  world.clock.at(world.clock.stamp(NEWS_TAKES_MS), work);
}

/**
 * The wait has to be called off before the part goes, or an old deadline could later put out
 * somebody who has come back.
 */
function forget({ parts }: KeptCall, person: Person): void {
  parts.get(person)?.callOff?.();
  parts.delete(person);
}

function writeLine(
  world: World,
  { caller, place, video, answeredAt, endedAt }: KeptCall,
  status: Outcome,
) {
  if (place.kind === "voice" || !canMessage(place, caller)) return;
  // Without an answer this is NaN and goes unused. A call answered at 12:00:00 and over at
  // 12:01:05 gives 65 seconds.
  const lastedMs = Date.parse(endedAt ?? "") - Date.parse(answeredAt ?? "");
  const durationSec = answeredAt ? Math.round(lastedMs / SECOND_MS) : null;
  post(world, caller, place, { event: { type: "call", status, video, durationSec } });
}

/**
 * Tells nobody by itself, so callers must call tell afterwards. The end time is set before the
 * line is written, because the duration is counted from it.
 */
function end(world: World, call: KeptCall, status: Outcome, endReason: string | null = null): void {
  for (const person of [...call.parts.keys()]) forget(call, person);
  call.callOffSoloEnd?.();
  forgetWatch(world, call);
  putOutWith(world, call);
  Object.assign(call, { status, endReason, soloEndsAt: null, endedAt: world.clock.stamp() });
  writeLine(world, call, status);
  afterTheNews(world, (media) => media.end(call.id));
}

export function setSoloEnd(world: World, call: KeptCall, isAlone: boolean): void {
  call.callOffSoloEnd?.();
  call.soloEndsAt = isAlone ? world.clock.stamp(world.callSpans.aloneMs) : null;
  if (!call.soloEndsAt) return;
  call.callOffSoloEnd = world.clock.at(call.soloEndsAt, () => {
    end(world, call, "ended", "alone");
    tell(world, call);
  });
}

/**
 * Null means that the call goes on. Once answered, a dm needs two people and other places need
 * one. Before that, a call that everybody has left was missed, and one that still rings goes on.
 * If one person declines and another lets it ring out, it counts as missed.
 */
function outcomeOf(call: KeptCall): Outcome | null {
  const joined = peopleWho(call, "joined").length;
  if (call.answeredAt) return joined < (call.place.kind === "dm" ? 2 : 1) ? "ended" : null;
  if (joined === 0) return "missed";
  if (peopleWho(call, "ringing").length > 0) return null;
  return call.wentUnheard ? "missed" : "declined";
}

/** Draws the consequences of who is in the call now, and tells everybody. */
export function goOn(world: World, call: KeptCall, ...formerPeople: Person[]): void {
  const joined = peopleWho(call, "joined").length;
  // Must come before the outcome is worked out: two people in a call with no answer time and
  // nobody ringing would count as declined.
  if (!call.answeredAt && joined > 1) {
    Object.assign(call, { status: "ongoing", answeredAt: world.clock.stamp() });
  }
  const outcome = outcomeOf(call);
  // Only groups need this: a dm with one person left is over, and in a voice nebula one may stay
  // alone. The deadline is set only when this changes, so other news doesn't put it off.
  const isAlone = call.place.kind === "group" && call.answeredAt !== null && joined === 1;
  if (outcome) end(world, call, outcome);
  else if (isAlone !== (call.soloEndsAt !== null)) setSoloEnd(world, call, isAlone);
  tell(world, call, ...formerPeople);
}

export function putIn(call: KeptCall, person: Person): void {
  forget(call, person);
  call.parts.set(person, { state: "joined", ringingUntil: null });
}

function showOut(world: World, call: KeptCall, person: Person): void {
  forget(call, person);
  afterTheNews(world, (media) => {
    // Who has rejoined within that second keeps their place in the media room.
    if (!call.parts.has(person)) media.remove(call.id, person.id);
  });
}

export function putOut(world: World, call: KeptCall, person: Person): void {
  if (!call.parts.has(person)) return;
  showOut(world, call, person);
  goOn(world, call, person);
}

/** Who is no longer in a group is no longer in its call. */
export function dropFromCall(world: World, group: Chat, formerMember: Person): void {
  const call = activeCallIn(world, group.id);
  if (!call) return;
  // Unlike putOut, this goes on even if the person had no part, since the group's members have
  // changed and the former one must still be told.
  showOut(world, call, formerMember);
  goOn(world, call, formerMember);
}

export function ringFor(world: World, call: KeptCall, person: Person): void {
  forget(call, person);
  const ringingUntil = world.clock.stamp(world.callSpans.ringMs);
  const callOff = world.clock.at(ringingUntil, () => {
    // Set before putOut, which may end the call and then reads this to tell missed from declined.
    call.wentUnheard = true;
    putOut(world, call, person);
  });
  call.parts.set(person, { state: "ringing", ringingUntil, callOff });
}

/** Who does not come back into the room in time has left the call. */
export function awaitReturn(
  world: World,
  callId: string,
  userId: string,
  isBack: () => boolean,
): void {
  const [call, person] = [world.calls.get(callId), world.people.get(userId)];
  const part = person && call?.parts.get(person);
  // Somebody who is still being rung is left alone, because their callOff belongs to the ringing
  // deadline.
  if (!call || !person || part?.state !== "joined") return;
  part.callOff?.();
  part.callOff = world.clock.at(world.clock.stamp(world.callSpans.awayMs), () => {
    // Asked only when the time is up, so a return at any moment before that counts.
    if (!isBack()) putOut(world, call, person);
  });
}
