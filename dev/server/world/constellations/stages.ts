// What is live in stage nebulas: a few speak there, and everybody else listens.
import { randomUUID } from "node:crypto";
import type { Stage, StageMe, StagePass } from "../../../../bridge/records/constellations/Stage";
import type { MediaServer } from "../../../media/MediaServer";
import { type Seat, tokenFor } from "../../../media/token";
import { afterTheNews } from "../calls/course";
import { seatFor } from "../calls/room";
import { MINUTE_MS } from "../clock";
import type { Person } from "../people";
import { conflict, forbidden, invalid, orNotFound } from "../refusal";
import { listenersAmong, push } from "../sessions";
import type { World } from "../world";
import type { Constellation, KeptNebula } from "./constellation";
import { note } from "./nightWatch/log";
import { can, checkCan, isTimedOut } from "./rights";

/**
 * Runs the stage that can be live in a nebula, from its start through joining, raised hands and
 * invitations to its end. The state hangs on `nebula.stage`: `people` holds who is there and in
 * which role, `invited` who may come up. A change of role goes through take, which also ends the
 * pass for the old role. After a change, tell sends everybody who listens their own view. Apps
 * have to report through hearFrom, or a timer takes their person off the stage.
 */
type Role = StagePass["role"];
type Settings = Pick<Stage, "handsOn" | "listenerChat" | "speakerLimit">;

/** Apps tell twice in this time that they are still there. */
const SILENCE_MS = 1.5 * MINUTE_MS;
/**
 * Only so many listeners are listed by id. The count beside them is of all.
 */
const LISTED_MAX = 24;

interface Part {
  role: Role;
  /** They speak because somebody has asked them up. */
  invited: boolean;
  /**
   * When the hand went up, or null while it is down.
   */
  handAt: string | null;
  /** Ends the wait for their app's next word. People without a window have none. */
  callOff?(): void;
}

/**
 * Points back to its constellation and nebula, so it can't be sent out as it is. stageFor makes
 * the view for clients.
 */
export interface KeptStage
  extends Settings,
    Pick<Stage, "id" | "topic" | "startedBy" | "startedAt"> {
  constellation: Constellation;
  nebula: KeptNebula;
  /**
   * Lists come in the order of arrival. Setting a person again keeps their place in the map, so a
   * change of role does not move them.
   */
  people: Map<Person, Part>;
  /** Those who may come up to speak, be they there or not. */
  invited: Set<Person>;
}

const those = ({ people }: KeptStage, role: Role) =>
  [...people].filter(([, part]) => part.role === role);

/** Whose hands are up is for those who can ask them up. */
export function stageFor({ stage }: KeptNebula, me: Person): Stage | null {
  if (!stage) return null;
  // Takes out what must stay on the server. All other fields go out with `kept`, so a new private
  // field has to be named here too.
  const { constellation, nebula, people: _, invited: __, ...kept } = stage;
  const listeners = those(stage, "listener");
  const hands = listeners.flatMap(([{ id: userId }, { handAt: at }]) => (at ? { userId, at } : []));
  return {
    ...kept,
    nebulaId: nebula.id,
    speakers: those(stage, "speaker").map(([{ id: userId }, { invited }]) => ({
      userId,
      host: userId === kept.startedBy,
      invited,
    })),
    listenerCount: listeners.length,
    listeners: listeners.slice(0, LISTED_MAX).map(([{ id }]) => id),
    handCount: hands.length,
    ...(can(constellation, me, "manageStages") && { hands }),
  };
}

function tell(world: World, { constellation, nebula }: KeptStage): void {
  const place = { constellationId: constellation.id, nebulaId: nebula.id };
  // The view is made for each person, since only some may see whose hands are up. It reads
  // `nebula.stage`, so once a stage has ended everybody gets null.
  for (const person of listenersAmong(world, nebula.chat.seats.keys()))
    push(world, person, "stage:updated", { ...place, stage: stageFor(nebula, person) });
}

export const stageIn = ({ stage }: KeptNebula): KeptStage =>
  orNotFound(stage, "That stage is over.");

/**
 * An open invitation goes before the role: a listener who has been asked up counts as "invited".
 * Null means neither there nor invited.
 */
export const standingOf = ({ people, invited }: KeptStage, me: Person): StageMe => ({
  role: invited.has(me) ? "invited" : (people.get(me)?.role ?? null),
  handUp: !!people.get(me)?.handAt,
});

/** Who listens comes in as somebody else than who speaks. */
const seatOn = ({ id }: KeptStage, person: Person, role: Role): Seat =>
  role === "speaker"
    ? seatFor(person, id)
    : { ...seatFor(person, id), identity: `listen:${person.id}`, onlyListens: true };

/** A pass is good for one role. */
function endPass(world: World, stage: KeptStage, person: Person, role: Role): void {
  const { identity } = seatOn(stage, person, role);
  // Runs later, so it looks at the role again: somebody who is back in that role by then keeps
  // their seat. Speaking and listening have different identities, so removing one leaves the other
  // alone.
  afterTheNews(world, (media) => {
    if (stage.people.get(person)?.role !== role) media.remove(stage.id, identity);
  });
}

function take(world: World, stage: KeptStage, person: Person, role: Role, invited = false): void {
  const before = stage.people.get(person);
  // Coming in again in the same role changes nothing, so a raised hand stays up.
  if (before?.role === role) return;
  if (before) endPass(world, stage, person, before.role);
  // The old part is spread in to carry `callOff` over. Without it the running timer could no
  // longer be called off. A new role lowers the hand.
  stage.people.set(person, { ...before, role, invited, handAt: null });
}

export function leaveStage(world: World, me: Person, stage: KeptStage): void {
  const part = stage.people.get(me);
  if (!part) return;
  // Otherwise the old timer would still run and take them off again if they came back in the
  // meantime.
  part.callOff?.();
  stage.people.delete(me);
  endPass(world, stage, me, part.role);
  tell(world, stage);
}

function checkMaySpeak(stage: KeptStage, me: Person): void {
  const { constellation, invited, speakerLimit } = stage;
  if (isTimedOut(constellation, me)) throw forbidden("You're timed out for now.");
  if (!invited.has(me) && !can(constellation, me, "manageStages"))
    throw forbidden("Only those who are invited can speak.");
  // With a limit of 25, the 25th speaker gets in and the 26th does not.
  if (those(stage, "speaker").length >= speakerLimit)
    throw conflict("The stage is full. Somebody has to step down first.");
}

/** Nobody is on two stages. */
export function joinStage(world: World, me: Person, stage: KeptStage, as: Role): KeptStage {
  // Who speaks already is not checked again, so a speaker can reconnect even when the stage is
  // full.
  const isNewSpeaker = as === "speaker" && stage.people.get(me)?.role !== "speaker";
  // Comes before they leave any other stage, so a refusal leaves them where they are.
  if (isNewSpeaker) checkMaySpeak(stage, me);
  for (const { nebulas } of world.constellations.values())
    for (const { stage: other } of nebulas)
      if (other && other !== stage) leaveStage(world, me, other);
  // The delete uses up the invitation and tells whether there was one, which becomes their
  // `invited` mark. Somebody who speaks by permission alone gets false. Joining to listen leaves
  // an invitation open.
  take(world, stage, me, as, isNewSpeaker && stage.invited.delete(me));
  tell(world, stage);
  return stage;
}

/** Who starts it hosts it. */
export function startStage(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  { topic, ...settings }: Pick<Stage, "topic"> & Partial<Settings>,
): KeptStage {
  checkCan(constellation, me, "manageStages");
  if (nebula.kind !== "stage") throw invalid("That isn't a stage.");
  if (nebula.stage) throw conflict("Somebody has started a stage here already.");
  if (!topic.trim()) throw invalid("Say what it's about.");
  // Settings that are given win over the defaults above them. The fields below them can't be
  // overwritten that way.
  nebula.stage = {
    id: randomUUID(),
    topic,
    startedBy: me.id,
    startedAt: world.clock.stamp(),
    handsOn: true,
    listenerChat: false,
    speakerLimit: 25,
    ...settings,
    constellation,
    nebula,
    people: new Map(),
    invited: new Set(),
  };
  note(world, constellation, { action: "stage_started", actor: me, nebula });
  return joinStage(world, me, nebula.stage, "speaker");
}

export function endStage(world: World, me: Person, stage: KeptStage): void {
  checkCan(stage.constellation, me, "manageStages");
  // The timers can be reached only through the parts, so they are called off before the map is
  // emptied.
  for (const { callOff } of stage.people.values()) callOff?.();
  stage.people.clear();
  // Has to come before tell, which then sends null to everybody.
  stage.nebula.stage = null;
  afterTheNews(world, (media) => media.end(stage.id));
  tell(world, stage);
  const { constellation, nebula } = stage;
  note(world, constellation, { action: "stage_ended", actor: me, nebula });
}

export function changeStage(
  world: World,
  me: Person,
  stage: KeptStage,
  changes: Partial<Settings>,
): void {
  checkCan(stage.constellation, me, "manageStages");
  Object.assign(stage, changes);
  // Switching hands off lowers those that are up, and switching them on again does not bring them
  // back. A lower speaker limit sends nobody down, as it counts only for new speakers.
  if (!stage.handsOn) for (const part of stage.people.values()) part.handAt = null;
  tell(world, stage);
}

export function raiseHand(world: World, me: Person, stage: KeptStage, isUp = true): void {
  const part = stage.people.get(me);
  if (part?.role !== "listener") throw conflict("Listen in first.");
  if (isUp && !stage.handsOn) throw forbidden("Nobody can raise a hand just now.");
  // Raising a hand that is up already keeps its first time, so nobody loses their turn by asking
  // twice.
  part.handAt = isUp ? (part.handAt ?? world.clock.stamp()) : null;
  tell(world, stage);
}

/** Up to speak. Their hand has done its work. */
export function inviteToSpeak(
  world: World,
  me: Person,
  stage: KeptStage,
  person: Person,
  invited = true,
): void {
  const { constellation, nebula, people } = stage;
  checkCan(constellation, me, "manageStages");
  // They need a seat in the nebula, but need not be on the stage yet.
  if (!nebula.chat.seats.has(person)) throw invalid("They can't come in here.");
  if (people.get(person)?.role === "speaker") throw conflict("They speak already.");
  // Also takes an invitation back when `invited` is false. Either way the hand goes down and the
  // person is told.
  stage.invited[invited ? "add" : "delete"](person);
  const part = people.get(person);
  if (part) part.handAt = null;
  const place = { constellationId: constellation.id, nebulaId: nebula.id };
  push(world, person, "stage:invited", { ...place, byName: me.displayName, invited });
  tell(world, stage);
}

/** Their app then comes in anew, to listen. */
export function moveToAudience(world: World, me: Person, stage: KeptStage, person = me): void {
  const { constellation, nebula, people } = stage;
  // Stepping down oneself needs no permission. Sending somebody else down does.
  if (person !== me) checkCan(constellation, me, "manageStages");
  if (person !== me && person === constellation.owner)
    throw forbidden("The owner steps down alone.");
  if (people.get(person)?.role !== "speaker") throw conflict("They aren't speaking.");
  take(world, stage, person, "listener");
  push(world, person, "stage:moved", { constellationId: constellation.id, nebulaId: nebula.id });
  tell(world, stage);
}

/** An app tells that its person is still there. Answers whether they are. */
export function hearFrom(world: World, me: Person, { nebula }: Pick<KeptStage, "nebula">): boolean {
  // Looked up anew through the nebula, so the answer is false once the stage has ended or they
  // have been taken off.
  const { stage } = nebula;
  const part = stage?.people.get(me);
  if (!stage || !part) return false;
  part.callOff?.();
  // Every word from the app starts the wait again. One at 12:00:00 lets them stay until 12:01:30
  // unless another comes before that.
  part.callOff = world.clock.at(world.clock.stamp(SILENCE_MS), () => leaveStage(world, me, stage));
  return true;
}

/** Speakers without a window are in its room all the same, with microphones that are on. */
export function seatSpeakers(media: MediaServer, stage: KeptStage): void {
  // Those who are in the room already are skipped, so this can run for every pass without seating
  // anybody twice. A speaker with a `callOff` has an app that joins by itself.
  const isThere = new Set(media.peopleIn(stage.id));
  for (const [person, { callOff }] of those(stage, "speaker"))
    if (!callOff && !isThere.has(person.id)) media.seat(seatOn(stage, person, "speaker"));
}

export function passFor(media: MediaServer, me: Person, stage: KeptStage, role: Role): StagePass {
  // Done before the pass is handed out, so the other speakers are seated by the time its holder
  // comes in.
  seatSpeakers(media, stage);
  return { url: media.url, token: tokenFor(seatOn(stage, me, role)), role };
}
