// What a constellation keeps out by itself.
import type {
  AutoModLogEntry,
  AutoModSettings,
  AutoModState,
} from "../../../../../bridge/records/constellations/AutoMod";
import { HOUR_MS, MINUTE_MS, SECOND_MS } from "../../clock";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { orNotFound, Refusal } from "../../refusal";
import { push } from "../../sessions";
import type { World } from "../../world";
import { type Constellation, type KeptNebula, ownNewsIn, tellChanged } from "../constellation";
import { can, checkCan, isAhead, isStaff, mayEnter } from "../rights";
import { blockedIn } from "./blockedWords";
import { type HeldMessage, type Hold, heldIn, letThrough } from "./held";
import { type KeptNote, note, tellWatch } from "./log";
import type { Written } from "./screening";

/**
 * A link runs up to the next whitespace. The g flag makes `match` return every link in the text
 * instead of the first with its details.
 */
const LINK = /https?:\/\/\S+/g;
/**
 * More than BURST_MAX links from one sender within this time are a burst.
 */
const BURST_MS = 10 * SECOND_MS;
const BURST_MAX = 3;
/**
 * In how many nebulas somebody may post the same link within an hour. The next one counts as a
 * repeat.
 */
const REPEATS_MAX = 2;
const PREVIEW_MAX = 140;

/**
 * One entry for each link sent, so a link that stands twice in a message is there twice.
 */
interface SentLink {
  url: string;
  sender: Person;
  nebula: KeptNebula;
  at: number;
}

/** What it did. */
interface Deed {
  /**
   * The note in the log that belongs to this. entryFor takes its id, its time and its target from
   * here.
   */
  noted: KeptNote;
  /** The message that waits for a look since, or has waited. */
  held?: HeldMessage;
  /**
   * Which limit on links was passed. It is kept even when a blocked word is given as the reason
   * for holding the message.
   */
  rule?: "repeat" | "burst";
  /** Somebody new may write from then on, or when a moderator says so. */
  wait?: { until: string; waivedBy?: Person };
}

const memories = perWorld(() => new WeakMap<Constellation, ReturnType<typeof makeMemory>>());

/**
 * A function, so that each constellation gets its own lists and settings instead of sharing one
 * set.
 */
const makeMemory = () => ({
  settings: {
    wordsOn: false,
    words: [],
    linkGuardOn: false,
    slowModeOn: false,
    slowMode: {},
    newMemberWaitMinutes: 0,
  } as AutoModSettings,
  /** The oldest first. */
  deeds: [] as Deed[],
  /** Those of the last hour. */
  links: [] as SentLink[],
});

/**
 * Makes the memory on first use and stores it. Callers get the stored object itself, so pushing to
 * `deeds` or replacing `settings` on it lasts.
 */
function memoryOf(world: World, constellation: Constellation) {
  const memory = memories(world).get(constellation) ?? makeMemory();
  memories(world).set(constellation, memory);
  return memory;
}

/** What is wrong with the links in a message, beside those that its sender wrote before. */
function linkSpamIn(
  memory: ReturnType<typeof makeMemory>,
  { sender, nebula, content }: Written,
): Deed["rule"] | null {
  const now = Date.now();
  // Links older than an hour drop out here, whenever another message is looked at, so no timer is
  // needed.
  const recent = memory.links.filter(({ at }) => at > now - HOUR_MS);
  const isKnown = (url: string) =>
    recent.some((link) => link.url === url && link.sender === sender && link.nebula === nebula);
  // Whoever puts a message right sends none of its links again.
  const sent = (content.body?.match(LINK) ?? []).filter(
    (url) => !content.editedAt || !isKnown(url),
  );
  // The message's own links are added before anything is counted. They stay remembered even if the
  // message is then held.
  memory.links = [...recent, ...sent.map((url) => ({ url, sender, nebula, at: now }))];
  const own = memory.links.filter((link) => link.sender === sender);
  // Counts different nebulas, not messages: the same link five times in one nebula is still one
  // place.
  const placesOf = (url: string) =>
    new Set(own.filter((link) => link.url === url).map((link) => link.nebula)).size;
  // With a limit of 2, the third nebula that gets the same link within the hour trips this.
  if (sent.some((url) => placesOf(url) > REPEATS_MAX)) return "repeat";
  // The fourth link within ten seconds trips this, whether the four came in one message or in
  // several. The check on `sent` below spares a message that adds no link of its own, even right
  // after a burst.
  const isBurst = own.filter(({ at }) => at > now - BURST_MS).length > BURST_MAX;
  return sent.length > 0 && isBurst ? "burst" : null;
}

export function screenWords(
  world: World,
  constellation: Constellation,
  written: Written,
): Hold | null {
  const memory = memoryOf(world, constellation);
  const { wordsOn, words, linkGuardOn } = memory.settings;
  const { sender: target, nebula, content } = written;
  const word = wordsOn ? blockedIn(content.body ?? "", words) : undefined;
  // Runs even when a blocked word was found, because linkSpamIn also remembers the links for later
  // messages. While the guard is off, none are remembered.
  const rule = (linkGuardOn && linkSpamIn(memory, written)) || undefined;
  if (!word && !rule) return null;
  // A blocked word goes before links as the reason, and only the word has a detail to show.
  return {
    reason: word ? "word" : "links",
    detail: word ?? null,
    // Called by `hold` once the message is on the desk. The deed keeps `held` itself, so the log
    // can tell later whether it still waits. The note is returned because `hold` hangs the undo on
    // it.
    onHeld(held) {
      const action = word ? "automod_hidden" : "automod_links";
      const details = { nebulaName: nebula.name, word };
      const about = { action, by: "automod", target, nebula, details } as const;
      const noted = note(world, constellation, about);
      memory.deeds.push({ noted, held, rule });
      return noted;
    },
  };
}

/** Refuses what comes too soon after the last message. */
export function checkPace(
  world: World,
  constellation: Constellation,
  { id, chat }: KeptNebula,
  person: Person,
): void {
  const { slowModeOn, slowMode } = memoryOf(world, constellation).settings;
  // A nebula without an entry, or with 0 seconds, has no slow mode even while the switch is on.
  const seconds = slowMode[id];
  if (!slowModeOn || !seconds || isStaff(constellation, person)) return;
  // Lines that report an event don't count as something the person wrote.
  const last = chat.messages.findLast((each) => each.senderId === person.id && !each.event);
  // Without an earlier message this is NaN, and so is what is left. NaN is not above 0, so a first
  // message passes. With 30 seconds and a last message 12.4 seconds ago, 17.6 are left, and the
  // refusal says 18.
  const end = Date.parse(last?.createdAt ?? "") + seconds * SECOND_MS;
  // The server's clock may be a little ahead.
  const left = Math.min(seconds, Math.ceil((end - Date.now()) / SECOND_MS));
  if (left > 0)
    throw new Refusal(429, "too_many_requests", `Slow mode is on here. Try again in ${left} s.`);
}

const tellMember = (world: World, constellation: Constellation, person: Person): void => {
  for (const news of ownNewsIn(constellation)) push(world, person, ...news);
};

/** Somebody has come in by themselves. */
export function askToWait(world: World, constellation: Constellation, person: Person): void {
  const { settings, deeds } = memoryOf(world, constellation);
  if (!settings.newMemberWaitMinutes) return;
  // The end is fixed at the moment of joining. Changing the number of minutes later doesn't move
  // it, though setting it to 0 ends the wait.
  const until = world.clock.stamp(settings.newMemberWaitMinutes * MINUTE_MS);
  const about = { action: "automod_wait", by: "automod", target: person } as const;
  deeds.push({ noted: note(world, constellation, about), wait: { until } });
  // Nothing else happens when the time is up, so the member has to be told then that they may
  // write.
  world.clock.at(until, () => tellMember(world, constellation, person));
}

function waitOf(world: World, constellation: Constellation, person: Person) {
  const { settings, deeds } = memoryOf(world, constellation);
  // The latest wait counts, so whoever leaves and comes back is bound by the new one, not by one
  // that was waived before.
  const wait = deeds.findLast((deed) => deed.wait && deed.noted.target === person)?.wait;
  const isOver = !wait || wait.waivedBy || !isAhead(wait.until) || !settings.newMemberWaitMinutes;
  // Staff never wait, even if they were made staff during their wait. Neither does anybody who
  // isn't a member.
  const isFree = isStaff(constellation, person) || !constellation.members.has(person);
  return isOver || isFree ? null : wait;
}

/** Why somebody new may not write yet, if they may not. */
export function whyNotYet(
  world: World,
  constellation: Constellation,
  person: Person,
): string | null {
  const minutes = memoryOf(world, constellation).settings.newMemberWaitMinutes;
  return waitOf(world, constellation, person)
    ? `New here? Have a look around: you can post ${minutes} minutes after joining.`
    : null;
}

/** Who sees what it does, and may take that back. */
const KEEPERS = ["manageConstellation", "deleteMessages"];

export function waiveWait(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
): void {
  checkCan(constellation, me, ...KEEPERS);
  const wait = orNotFound(waitOf(world, constellation, person), "They can post already.");
  // waitOf returns the object inside the deed, so this one line both ends the wait and lets the
  // log name who ended it.
  wait.waivedBy = me;
  tellWatch(world, constellation);
  tellMember(world, constellation, person);
}

export function releaseHeld(
  world: World,
  me: Person,
  constellation: Constellation,
  heldId: string,
): void {
  // letThrough doesn't check any rights itself, so this has to stand before it.
  checkCan(constellation, me, ...KEEPERS);
  letThrough(world, me, constellation, heldId);
}

export function setAutomod(
  world: World,
  me: Person,
  constellation: Constellation,
  changes: Partial<AutoModSettings>,
): void {
  checkCan(constellation, me, "manageConstellation");
  const memory = memoryOf(world, constellation);
  // Merged one level deep: a new `slowMode` or `words` replaces the old one whole, so callers have
  // to send all of it.
  memory.settings = { ...memory.settings, ...changes };
  note(world, constellation, { action: "automod_changed", actor: me });
  tellChanged(world, constellation);
}

function entryFor(
  world: World,
  me: Person,
  constellation: Constellation,
  { noted, held, rule, wait }: Deed,
): AutoModLogEntry {
  const { id, action, target, details, createdAt } = noted;
  const undoneBy = held?.releasedBy ?? wait?.waivedBy;
  // A held message waits while it is on the desk. A wait does so only while it is the one that
  // binds its member now, compared by identity, so an older wait from before they rejoined can't
  // be undone.
  const isWaiting = held
    ? heldIn(world, constellation).includes(held)
    : !!target && waitOf(world, constellation, target) === wait;
  // `until` is given only while the wait still runs, and the preview is cut to its first 140
  // characters.
  return {
    id,
    action: action as AutoModLogEntry["action"],
    target: target ? userOf(target, me) : null,
    details: {
      nebulaName: details?.nebulaName ?? null,
      word: details?.word ?? null,
      rule: rule ?? null,
      until: (isWaiting && wait?.until) || null,
      preview: held?.message.body.slice(0, PREVIEW_MAX) ?? null,
      heldId: held?.message.id ?? null,
    },
    createdAt,
    canUndo: isWaiting,
    undone: undoneBy ? { by: userOf(undoneBy, me) } : null,
  };
}

export function automodFor(world: World, me: Person, constellation: Constellation): AutoModState {
  checkCan(constellation, me, ...KEEPERS);
  const { settings, deeds } = memoryOf(world, constellation);
  // Notes without a nebula, such as those about waits, are seen by everybody who gets past the
  // check above.
  const isSeen = (nebula: KeptNebula | undefined) => !nebula || mayEnter(constellation, nebula, me);
  // `filter` and `map` make new arrays, so reversing for the newest first leaves `deeds` in its
  // own order, on which waitOf's findLast depends.
  return {
    settings,
    canEdit: can(constellation, me, "manageConstellation"),
    nebulas: constellation.nebulas
      .filter((nebula) => nebula.kind === "text" && isSeen(nebula))
      .map(({ id, name }) => ({ id, name })),
    log: deeds
      .filter(({ noted }) => isSeen(noted.nebula))
      .map((deed) => entryFor(world, me, constellation, deed))
      .reverse(),
  };
}
