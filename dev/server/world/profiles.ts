/*
 * Puts together a profile as one look allows it, and makes the changes that its owner asks for.
 * Reading starts from a Look: its viewer and its "as" decide, part by part, what is filled in and
 * what stays empty or null. Writing goes the other way: input is checked first, then the fields of
 * the Person are set, then word goes out to the screens concerned. Changes to one's own profile
 * end by reading it back through the same path, so the answer has the shape of any other profile.
 */
import { randomUUID } from "node:crypto";
import type { BoardSourceTile, BoardTile } from "../../../bridge/records/Board";
import type { Mutuals, Profile, ProfileChanges } from "../../../bridge/records/Profile";
import { checkedPicture } from "./chats/attachments";
import { chatsOf } from "./chats/chat";
import { constellationsOf, markOf, roleNamesOf } from "./constellations/constellation";
import { boardConstellation } from "./constellations/views";
import { coverOf, sharesGames, shownGames } from "./games";
import { isFor, type Look, lookAt } from "./looks";
import { type Person, userOf } from "./people";
import { presenceOf } from "./presence";
import { badField } from "./refusal";
import { push, pushToAll } from "./sessions";
import { steamUrlFor } from "./steam";
import type { World } from "./world";

const LENGTH_MAX = { displayName: 32, nickname: 32, pronouns: 40, bio: 190 };

/**
 * Null means that the viewer may not know, which differs from an "offline" presence. Strangers get
 * it, and so does an owner who previews as "everyone".
 */
const visiblePresence = (world: World, { person, as }: Look) =>
  as === "everyone" ? null : presenceOf(world, person);

export function mutualsOf(world: World, look: Look): Mutuals {
  const { person, viewer } = look;
  const shown = isFor(look, person.privacy.mutuals);
  // Nobody has mutuals with themselves, so a preview of one's own profile gets empty lists too,
  // while "shown" still tells what the privacy setting allows.
  if (!shown || person === viewer) return { shown, friends: [], constellations: [] };
  return {
    shown,
    friends: [...person.friends.keys()]
      .filter((friend) => viewer.friends.has(friend))
      .map((friend) => userOf(friend, viewer)),
    constellations: constellationsOf(world, viewer).flatMap((constellation) => {
      if (!constellation.members.has(person)) return [];
      return { ...markOf(constellation), roles: roleNamesOf(constellation, person) };
    }),
  };
}

/** A tile that names what the viewer cannot see is left out. */
function tileFor(world: World, look: Look, tile: BoardSourceTile): BoardTile | null {
  switch (tile.kind) {
    case "constellation": {
      const constellation = boardConstellation(world, look.viewer, tile.constellationId);
      return constellation && { kind: "constellation", constellation };
    }
    case "playing": {
      // Without a visible presence or a running game the tile stays on the board, with a null game
      // and so a null cover.
      const game = visiblePresence(world, look)?.activity?.name ?? null;
      return { kind: "playing", game, cover: coverOf(world, game) };
    }
    case "games": {
      // Hours come only from games that this look may see. A hidden game that the owner put on the
      // tile keeps its name and cover there, but its seconds are undefined.
      const played = new Map(shownGames(look).map((game) => [game.key, game]));
      const games = tile.games.map((game) => {
        const cover = coverOf(world, game.name);
        return { ...game, cover, seconds: played.get(game.key)?.seconds };
      });
      return { kind: "games", games };
    }
    default:
      return tile;
  }
}

/**
 * Tiles that came back as null turn into empty lists, which flatMap drops, so the others keep
 * their order.
 */
const boardOf = (world: World, look: Look) =>
  look.person.board.flatMap((tile) => tileFor(world, look, tile) ?? []);

export function profileOf(world: World, look: Look): Profile {
  const { person, viewer, as } = look;
  const mutuals = mutualsOf(world, look);
  return {
    ...userOf(person, viewer),
    realName: viewer.nicknames.has(person) ? person.displayName : null,
    pronouns: person.pronouns,
    bio: person.bio,
    joinedAt: person.joinedAt,
    presence: visiblePresence(world, look),
    header: person.header && { version: person.header.version, focus: person.headerFocus },
    board: isFor(look, person.privacy.board) ? boardOf(world, look) : [],
    counts: {
      mutualFriends: mutuals.friends.length,
      mutualConstellations: mutuals.constellations.length,
    },
    activityShown: isFor(look, person.privacy.activity),
    gamesShown: sharesGames(look),
    steamUrl: steamUrlFor(look),
    ...(as === "owner" && { boardSource: person.board, privacy: person.privacy }),
  };
}

/** Tells all who have the person on their screen, and gives the profile as it now is. */
function changed(world: World, me: Person): Profile {
  const company = chatsOf(world, me).flatMap(({ seats }) => [...seats.keys()]);
  pushToAll(world, [me, ...me.friends.keys(), ...company], "profile:changed", { userId: me.id });
  // Without a preview this look is the owner's, so the answer carries the board's source and the
  // privacy settings.
  return profileOf(world, lookAt(me, me));
}

/**
 * Spaces at the ends don't count towards the limit, and text that is blank becomes null. Length is
 * in UTF-16 units: an emoji that takes two leaves room for 16 of its kind in a display name of 32.
 */
function tidy(field: keyof typeof LENGTH_MAX, text: string | null): string | null {
  const trimmed = text?.trim() ?? "";
  if (trimmed.length > LENGTH_MAX[field]) {
    throw badField(field, `Use up to ${LENGTH_MAX[field]} characters.`);
  }
  return trimmed || null;
}

export function updateProfile(world: World, me: Person, changes: ProfileChanges): Profile {
  // These defaults stand in for undefined only: a bio left out stays as it is, while a null one is
  // cleared. A null display name, by contrast, counts as left out.
  const { bio = me.bio, pronouns = me.pronouns, board = me.board, privacy } = changes;
  const displayName = tidy("displayName", changes.displayName ?? me.displayName);
  if (!displayName) throw badField("displayName", "Enter a display name.");
  // The whole new object is built before anything is assigned, so a bio that is too long throws
  // with the person unchanged. Privacy is merged: a change that names only "board" keeps
  // "activity" and "mutuals".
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
  // Set after the check, so a picture that makes it throw leaves the old photo and version
  // together. Each upload gets a new version, even of the same picture; null clears both.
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
  // Goes to the giver alone, with the other's id, since the name has changed only in the giver's
  // view.
  push(world, me, "profile:changed", { userId: other.id });
  return nickname;
}
