import { randomUUID } from "node:crypto";
import type { BoardTile } from "../../../bridge/records/Board";
import type {
  Mutuals,
  PreviewChoice,
  Profile,
  ProfileActivity,
  ProfileChanges,
  ProfilePrivacy,
} from "../../../bridge/records/Profile";
import { checkedPicture } from "./chats/attachments";
import { chatsOf } from "./chats/chat";
import { type Person, userOf } from "./people";
import { presenceOf } from "./presence";
import { badField, notFound } from "./refusal";
import { push, pushToAll } from "./sessions";
import type { World } from "./world";

const LENGTH_MAX = { displayName: 32, nickname: 32, pronouns: 40, bio: 190 };

/** A person as somebody looks at them. One's own profile may be looked at as others would. */
export interface Look {
  person: Person;
  viewer: Person;
  as: PreviewChoice | "owner";
}

export function lookAt(viewer: Person, person: Person, preview?: PreviewChoice): Look {
  if (person.blocked.has(viewer) || person.deleteAfter) throw notFound("That profile isn't there.");
  const relation = viewer.friends.has(person) ? "friend" : "everyone";
  return { person, viewer, as: viewer === person ? (preview ?? "owner") : relation };
}

function shows({ person, as }: Look, part: keyof ProfilePrivacy): boolean {
  const audience = person.privacy[part];
  return as === "owner" || audience === "everyone" || (audience === "friends" && as === "friend");
}

const visiblePresence = (world: World, { person, as }: Look) =>
  as === "everyone" ? null : presenceOf(world, person);

export function mutualsOf(look: Look): Mutuals {
  const { person, viewer } = look;
  const shown = shows(look, "mutuals");
  const friends = [...person.friends.keys()]
    .filter((friend) => shown && person !== viewer && viewer.friends.has(friend))
    .map((friend) => userOf(friend, viewer));
  return { shown, friends, constellations: [] };
}

/** No history of play is kept here: there is only the game that runs now. */
export function profileActivityOf(world: World, look: Look): ProfileActivity {
  const shown = shows(look, "activity");
  const game = shown && presenceOf(world, look.person).activity;
  const items = game
    ? [{ kind: "started" as const, game: game.name, cover: null, at: game.since }]
    : [];
  return { shown, items };
}

function boardOf(world: World, look: Look): BoardTile[] {
  const game = visiblePresence(world, look)?.activity?.name ?? null;
  return look.person.board.flatMap((tile): BoardTile[] => {
    if (tile.kind === "constellation") return [];
    return [tile.kind === "playing" ? { kind: "playing", game, cover: null } : tile];
  });
}

export function profileOf(world: World, look: Look): Profile {
  const { person, viewer, as } = look;
  return {
    ...userOf(person, viewer),
    realName: viewer.nicknames.has(person) ? person.displayName : null,
    pronouns: person.pronouns,
    bio: person.bio,
    joinedAt: person.joinedAt,
    presence: visiblePresence(world, look),
    header: person.header && { version: person.header.version, focus: person.headerFocus },
    board: shows(look, "board") ? boardOf(world, look) : [],
    counts: { mutualFriends: mutualsOf(look).friends.length, mutualConstellations: 0 },
    activityShown: shows(look, "activity"),
    gamesShown: as !== "everyone",
    steamUrl: null,
    ...(as === "owner" && { boardSource: person.board, privacy: person.privacy }),
  };
}

/** Tells all who have the person on their screen, and gives the profile as it now is. */
function changed(world: World, me: Person): Profile {
  const company = chatsOf(world, me).flatMap(({ seats }) => [...seats.keys()]);
  pushToAll(world, [me, ...me.friends.keys(), ...company], "profile:changed", { userId: me.id });
  return profileOf(world, lookAt(me, me));
}

function tidy(field: keyof typeof LENGTH_MAX, text: string | null): string | null {
  const trimmed = text?.trim() ?? "";
  if (trimmed.length > LENGTH_MAX[field]) {
    throw badField(field, `Use up to ${LENGTH_MAX[field]} characters.`);
  }
  return trimmed || null;
}

export function updateProfile(world: World, me: Person, changes: ProfileChanges): Profile {
  const { bio = me.bio, pronouns = me.pronouns, board = me.board, privacy } = changes;
  const displayName = tidy("displayName", changes.displayName ?? me.displayName);
  if (!displayName) throw badField("displayName", "Enter a display name.");
  Object.assign(me, {
    displayName,
    bio: tidy("bio", bio),
    pronouns: tidy("pronouns", pronouns),
    board,
    privacy: { ...me.privacy, ...privacy },
    headerFocus: changes.headerFocus ?? me.headerFocus,
  });
  return changed(world, me);
}

export function setPhoto(world: World, me: Person, bytes: Buffer | null): Profile {
  me.photo = bytes && checkedPicture(bytes);
  me.avatarVersion = bytes && randomUUID();
  return changed(world, me);
}

export function setHeader(world: World, me: Person, bytes: Buffer | null): Profile {
  me.header = bytes && { version: randomUUID(), picture: checkedPicture(bytes) };
  return changed(world, me);
}

/** Only the one who gives it ever sees it. */
export function setNickname(world: World, me: Person, other: Person, given: string | null) {
  const nickname = tidy("nickname", given);
  if (nickname) me.nicknames.set(other, nickname);
  else me.nicknames.delete(other);
  push(world, me, "profile:changed", { userId: other.id });
  return nickname;
}
