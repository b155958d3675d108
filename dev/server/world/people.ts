import { randomUUID } from "node:crypto";
import type { Audience } from "../../../bridge/records/Audience";
import type { BoardSourceTile } from "../../../bridge/records/Board";
import type { OwnStatus } from "../../../bridge/records/MyStatus";
import type { TeamNotice } from "../../../bridge/records/Notice";
import type { GameActivity } from "../../../bridge/records/Presence";
import type { ProfilePrivacy } from "../../../bridge/records/Profile";
import type { QuietHours } from "../../../bridge/records/QuietHours";
import type { TwoStepMethod } from "../../../bridge/records/SignIn";
import type { SignedInUser, User } from "../../../bridge/records/User";
import type { UserSettings } from "../../../bridge/records/UserSettings";
import type { OwnGame } from "./games";
import type { OwnAccounts } from "./linkedAccounts";
import { randomDigits, randomWord } from "./random";
import { orNotFound } from "./refusal";
import type { World } from "./world";

export interface TwoStep {
  /** Codes go by the first of these, unless another is asked for. */
  methods: [TwoStepMethod, ...TwoStepMethod[]];
  /** Those not yet used, such as "abcd-2345". */
  backupCodes?: string[];
}

interface Account {
  email: string;
  emailVerified: boolean;
  pendingEmail: string | null;
  phone: string;
  password: string;
  /** As year-month-day. */
  birthday: string | null;
  joinedAt: string;
  restricted: boolean;
  twoStep: TwoStep | null;
  /** When the account will be deleted, as an ISO time. */
  deleteAfter: string | null;
  /** Set for what is no person: "tool" for what a constellation does by itself. */
  bot: "bot" | "tool" | null;
  /** Those not yet seen. */
  notices: TeamNotice[];
}

interface Face {
  photo: Uint8Array | null;
  header: { version: string; picture: Uint8Array } | null;
  headerFocus: number;
  bio: string | null;
  pronouns: string | null;
  board: BoardSourceTile[];
  status: OwnStatus;
  statusText: string | null;
  statusTextEndsAt: string | null;
  lastSeenAt: string | null;
}

interface Choices {
  settings: Required<Omit<UserSettings, "onlineAlerts">>;
  privacy: ProfilePrivacy;
  gamesVisibility: Audience;
  shareBirthday: boolean;
  quietHours: QuietHours | null;
}

interface Play {
  /** By their keys. */
  games: Map<string, OwnGame>;
  accounts: OwnAccounts;
  /** The game that runs on Steam, by what the linked account tells. */
  steamGame: GameActivity | null;
}

interface Ties {
  /** Each with the time at which it began. */
  friends: Map<Person, string>;
  asked: Map<Person, string>;
  blocked: Map<Person, string>;
  nicknames: Map<Person, string>;
  /** The friends whose bell is on. */
  onlineAlerts: Set<Person>;
  /** The friends whose streams are not announced. */
  mutedLive: Set<Person>;
  /** The code of the person's friend link, and how many came through it. */
  friendLink: string;
  friendLinkJoins: number;
}

/** An account. A test may change its fields: the server reads them anew for every request. */
export interface Person extends User, Account, Face, Choices, Play, Ties {}

export type NewPerson = Pick<Person, "username"> & Partial<Person>;

/** The person as others see them. A viewer who gave them a nickname sees that as their name. */
export function userOf(person: Person, viewer?: Person): User {
  const { id, username, displayName, avatarVersion } = person;
  return { id, username, displayName: viewer?.nicknames.get(person) ?? displayName, avatarVersion };
}

export const signedInUserOf = (person: Person): SignedInUser => ({
  ...userOf(person),
  restricted: person.restricted,
});

/** By username or e-mail address, in any case. */
export function findPerson(world: World, identifier: string): Person | undefined {
  const wanted = identifier.toLowerCase();
  const isWanted = (name: string) => name.length === wanted.length && name.toLowerCase() === wanted;
  for (const person of world.people.values())
    if (isWanted(person.username) || isWanted(person.email)) return person;
  return undefined;
}

export const personById = (world: World, id: string): Person =>
  orNotFound(world.people.get(id.toLowerCase()), "We couldn't find that person.");

export const findLinkOwner = (world: World, code: string | undefined) =>
  [...world.people.values()].find(({ friendLink }) => friendLink === code);

export function newFriendLink(username: string): string {
  const name = username.toLowerCase().replace(/[^a-z0-9]/g, "");
  return `${name.slice(0, 12) || "friend"}-${randomDigits(6)}`;
}

export function addPerson(world: World, given: NewPerson): Person {
  const { username } = given;
  if (findPerson(world, username)) throw new Error(`There already is a "${username}".`);
  const person: Person = {
    id: randomUUID(),
    displayName: username.charAt(0).toUpperCase() + username.slice(1),
    avatarVersion: given.photo ? randomUUID() : null,

    email: `${username}@nimbro.example`,
    emailVerified: true,
    pendingEmail: null,
    phone: "+1 202 555 0142",
    password: randomWord(16),
    birthday: null,
    joinedAt: world.clock.stamp(),
    restricted: false,
    twoStep: null,
    deleteAfter: null,
    bot: null,
    notices: [],

    photo: null,
    header: null,
    headerFocus: 50,
    bio: null,
    pronouns: null,
    board: [],
    status: "online",
    statusText: null,
    statusTextEndsAt: null,
    lastSeenAt: null,

    settings: {
      readReceipts: true,
      showLastSeen: true,
      showTyping: true,
      showGlows: true,
      friendRequests: "everyone",
      onlineAlertsMode: "selected",
    },
    privacy: { board: "everyone", activity: "friends", mutuals: "everyone" },
    gamesVisibility: "friends",
    shareBirthday: false,
    quietHours: null,

    games: new Map(),
    accounts: {},
    steamGame: null,

    friends: new Map(),
    asked: new Map(),
    blocked: new Map(),
    nicknames: new Map(),
    onlineAlerts: new Set(),
    mutedLive: new Set(),
    friendLink: newFriendLink(username),
    friendLinkJoins: 0,
    ...given,
  };
  world.people.set(person.id, person);
  return person;
}

export const peopleControls = (world: World) => ({
  /** Only the username is needed; the rest is made up, the password too. */
  addPerson: (given: NewPerson) => addPerson(world, given),

  findPerson: (identifier: string) => findPerson(world, identifier),

  /** The user record that the person gets when they sign in. */
  userOf: signedInUserOf,
});
