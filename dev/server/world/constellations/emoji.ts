// The emoji and stickers that a constellation has for its members.
import { randomUUID } from "node:crypto";
import type { EMOJI_KINDS } from "../../../../bridge/records/constellations/Constellation";
import type { EmojiRef, Message } from "../../../../bridge/records/Message";
import type {
  EmojiListing,
  EmojiOrigin,
  EmojiSet,
  ListedEmoji,
} from "../../../../pages/foundation/emoji/custom/api";
import { cleanEmojiName } from "../../../../pages/foundation/emoji/custom/names";
import { checkedPicture } from "../chats/attachments";
import type { Chat } from "../chats/chat";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { conflict, invalid, orNotFound } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, constellationsOf } from "./constellation";
import { can, checkCan } from "./rights";

/**
 * Keeps the pictures of each constellation as one list of emoji and stickers together, and decides
 * who may add, change, see or use them. Each change builds a new list and hands it to keep, which
 * stores it and tells the members. Pickers get their listings from that list without the picture
 * bytes, which are looked up by id alone. Messages and reactions go through usableIn, which
 * narrows the list to what somebody may use in that chat.
 */
const EMOJI_MAX_BYTES = 512 * 1024;
/**
 * The keys are the kinds themselves, so that LIMITS[kind] finds the right one.
 */
const LIMITS = { emoji: 50, sticker: 30 };
/** What the picker hands out for a reaction. */
const REACTION = /^(:\w+:)#(.+)$/;
const GONE = "That one isn't there anymore.";

interface About extends Pick<EmojiRef, "name"> {
  kind: (typeof EMOJI_KINDS)[number];
  /** Members may use it in other chats too. */
  outside: boolean;
}

/**
 * The maker and the bytes stay in here. What goes out passes through refOf or listed first.
 */
interface KeptPicture extends About, EmojiRef {
  by: Person;
  picture: Buffer;
}

const shelves = perWorld(() => new WeakMap<Constellation, KeptPicture[]>());

/**
 * Read-only, as a list changed in place would get past keep and the members would never hear of
 * it.
 */
const picturesOf = (world: World, constellation: Constellation): readonly KeptPicture[] =>
  shelves(world).get(constellation) ?? [];

/**
 * Takes the whole new list, not just what is new in it: whatever is left out is gone.
 */
function keep(world: World, constellation: Constellation, pictures: KeptPicture[]): void {
  shelves(world).set(constellation, pictures);
  const { id, members } = constellation;
  pushToAll(world, members.keys(), "emoji:changed", { constellationId: id });
}

/** An emoji goes by its name in messages, so there is one of each. */
function checkName(others: readonly KeptPicture[], { kind, name }: Pick<About, "kind" | "name">) {
  // Stickers go by their id, so two may share a name. It only must not be blank.
  if (kind === "sticker") {
    if (!name.trim()) throw invalid("Give it a name.");
    return;
  }
  // The name has to be clean already. It is refused, not mended, so nobody ends up with another
  // name than they typed.
  if (cleanEmojiName(name) !== name) throw invalid("2–32 letters, numbers or _.");
  if (others.some((other) => other.kind === kind && other.name === name))
    throw conflict(`There is a :${name}: already.`);
}

/** Nothing is cut out or made smaller here. */
export function addPicture(
  world: World,
  me: Person,
  constellation: Constellation,
  about: About,
  picture: Buffer,
): EmojiRef {
  // Every check comes before keep, so a refused picture leaves the list as it was.
  checkCan(constellation, me, "manageEmoji");
  const { kind } = about;
  const all = picturesOf(world, constellation);
  if (kind === "emoji" && picture.length > EMOJI_MAX_BYTES)
    throw invalid("Emoji can be up to 512 KB.");
  // Each kind has its own room: with 49 emoji another one fits, with 50 it is refused, however
  // many stickers there are.
  if (all.filter((each) => each.kind === kind).length >= LIMITS[kind])
    throw invalid("There is no room for another one.");
  checkName(all, about);
  const made = { ...about, id: randomUUID(), by: me, picture: checkedPicture(picture) };
  keep(world, constellation, [...all, made]);
  return { id: made.id, name: made.name };
}

/**
 * Added in the owner's name, so it is the owner's right that addPicture checks, and the owner who
 * is shown as its maker. It goes through the same limit and name checks as any other sticker.
 */
export const shareSticker = (
  world: World,
  constellation: Constellation,
  name: string,
  picture: Buffer,
) =>
  addPicture(
    world,
    constellation.owner,
    constellation,
    { kind: "sticker", name, outside: true },
    picture,
  );

/**
 * What changing and removing have in common: the right is checked first, then the picture is
 * looked up. The others come back without it, ready for a name check or to be kept in its place.
 */
function toManage(world: World, me: Person, constellation: Constellation, id: string) {
  checkCan(constellation, me, "manageEmoji");
  const all = picturesOf(world, constellation);
  // Ids are made by randomUUID in lower case, so one that arrives in capitals still matches.
  const wanted = all.find((each) => each.id === id.toLowerCase());
  const old = orNotFound(wanted, GONE);
  return { all, old, others: all.filter((each) => each !== old) };
}

export function changePicture(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
  changes: Partial<Pick<About, "name" | "outside">>,
): void {
  const { all, old, others } = toManage(world, me, constellation, id);
  const { name = old.name, outside = old.outside } = changes;
  // Id, maker and picture stay, so messages that point at it by id still find it under its new
  // name.
  const next = { ...old, name, outside };
  // Compared with the others only. Against the full list, changing just outside would clash with
  // its own name.
  checkName(others, next);
  // Swapped in place, so the order in the picker stays.
  const changed = all.map((each) => (each === old ? next : each));
  keep(world, constellation, changed);
}

export function removePicture(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  keep(world, constellation, toManage(world, me, constellation, id).others);
}

/**
 * Picks the two fields by hand, as spreading a kept picture would carry its bytes and maker along.
 */
const refOf = ({ id, name }: EmojiRef): EmojiRef => ({ id, name });

/**
 * Counts as animated when the first three bytes read GIF, as in a file that starts with GIF89a.
 */
const listed = ({ outside, by, picture, ...ref }: KeptPicture): ListedEmoji => ({
  ...refOf(ref),
  outside,
  animated: picture.toString("latin1", 0, 3) === "GIF",
  createdBy: { displayName: by.displayName },
});

function shelfOf(world: World, constellation: Constellation) {
  const all = picturesOf(world, constellation);
  const ofKind = (kind: About["kind"]) => all.filter((each) => each.kind === kind).map(listed);
  return { emoji: ofKind("emoji"), stickers: ofKind("sticker") };
}

export const listingFor = (
  world: World,
  me: Person,
  constellation: Constellation,
): EmojiListing => ({
  ...shelfOf(world, constellation),
  limits: { emoji: LIMITS.emoji, stickers: LIMITS.sticker },
  canManage: can(constellation, me, "manageEmoji"),
});

export const emojiSetsFor = (world: World, me: Person): EmojiSet[] =>
  constellationsOf(world, me).map((constellation) => ({
    constellation: { id: constellation.id, name: constellation.name },
    ...shelfOf(world, constellation),
  }));

/**
 * Goes through every constellation in this world, since an id alone doesn't tell where its picture
 * is kept.
 */
function find(world: World, id: string) {
  for (const constellation of world.constellations.values()) {
    const found = picturesOf(world, constellation).find((each) => each.id === id.toLowerCase());
    if (found) return { constellation, found };
  }
  return null;
}

/** Whoever sees it in a message may not be in its constellation. */
export const sharedPicture = (world: World, id: string) => find(world, id)?.found.picture;

/**
 * An invite-only constellation is named to its members only. Anybody else gets null for it, though
 * still the name of the emoji.
 */
export function originFor(world: World, me: Person, id: string): EmojiOrigin {
  const { constellation, found } = orNotFound(find(world, id), GONE);
  const { name, visibility, members } = constellation;
  const isPublic = visibility !== "invite";
  const member = members.has(me);
  return {
    ...refOf(found),
    constellation: isPublic || member ? { name, public: isPublic } : null,
    member,
  };
}

/** Those of my constellations that I may use in this chat. */
const usableIn = (world: World, me: Person, chat: Chat): KeptPicture[] =>
  constellationsOf(world, me).flatMap((constellation) => {
    // True for the constellation that this chat belongs to. There all its pictures can be used,
    // elsewhere only those marked outside.
    const isHere = constellation.nebulas.some((nebula) => nebula.chat === chat);
    return picturesOf(world, constellation).filter(({ outside }) => outside || isHere);
  });

export const sharedSticker = (world: World, me: Person, chat: Chat, id: string) =>
  usableIn(world, me, chat).find((each) => each.kind === "sticker" && each.id === id.toLowerCase());

/** Of those that come with a message, the ones that its words name. */
export const emojiIn = (
  world: World,
  me: Person,
  chat: Chat,
  body: string,
  ids: readonly string[],
): EmojiRef[] =>
  ids.length === 0
    ? []
    : usableIn(world, me, chat)
        .filter(
          ({ kind, id, name }) =>
            kind === "emoji" && ids.includes(id) && body.includes(`:${name}:`),
        )
        .map(refOf);

/** What stands under the message for a picked reaction. It learns of an emoji that it did not have. */
export function reactionFor(
  world: World,
  me: Person,
  chat: Chat,
  message: Message,
  picked: string,
): string {
  // Something like ":wave:#abc" splits into ":wave:" and "abc". A plain 👍 doesn't match and goes
  // back as it came.
  const [, form, id] = REACTION.exec(picked) ?? [];
  if (!form || !id) return picked;
  const known = message.emojis ?? [];
  // Whatever the message knows already may be picked by people who couldn't use it here
  // themselves, so joining in on a reaction needs no right to the emoji.
  if (known.some((each) => each.id === id)) return form;
  // The form serves as the body, so name and id have to belong together: ":wave:" with the id of
  // another emoji finds nothing.
  const [emoji] = emojiIn(world, me, chat, form, [id]);
  // With nothing found this throws before the message is touched.
  message.emojis = [...known, orNotFound(emoji, GONE)];
  return form;
}
