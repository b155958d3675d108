import { randomUUID } from "node:crypto";
import type { TwoStepMethod } from "../../../bridge/records/SignIn";
import type { SignedInUser, User } from "../../../bridge/records/User";
import { randomDigits, randomWord } from "./random";
import type { World } from "./world";

export interface TwoStep {
  /** Codes go by the first of these, unless another is asked for. */
  methods: [TwoStepMethod, ...TwoStepMethod[]];
  /** Those not yet used, such as "abcd-2345". */
  backupCodes?: string[];
}

/** An account. A test may change its fields: the server reads them anew for every request. */
export interface Person extends User {
  email: string;
  phone: string;
  password: string;
  restricted: boolean;
  twoStep: TwoStep | null;
  /** When the account will be deleted, as an ISO time. */
  deleteAfter: string | null;
  /** WebP bytes. */
  photo: Uint8Array | null;
  /** The code of the person's friend link. */
  friendLink: string;
  friendIds: Set<string>;
}

export type NewPerson = Pick<Person, "username"> & Partial<Person>;

/** The person as others see them. */
export const userOf = ({ id, username, displayName, avatarVersion }: Person): User => ({
  id,
  username,
  displayName,
  avatarVersion,
});

export const signedInUserOf = (person: Person): SignedInUser => ({
  ...userOf(person),
  restricted: person.restricted,
});

/** By username or e-mail address, in any case. */
export function findPerson(world: World, identifier: string): Person | undefined {
  const wanted = identifier.toLowerCase();
  return [...world.people.values()].find(
    ({ username, email }) => username.toLowerCase() === wanted || email.toLowerCase() === wanted,
  );
}

export const findLinkOwner = (world: World, code: string | undefined) =>
  [...world.people.values()].find(({ friendLink }) => friendLink === code);

function newFriendLink(username: string): string {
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
    phone: "+1 202 555 0142",
    password: randomWord(16),
    restricted: false,
    twoStep: null,
    deleteAfter: null,
    photo: null,
    friendLink: newFriendLink(username),
    friendIds: new Set(),
    ...given,
  };
  world.people.set(person.id, person);
  return person;
}

export function befriend(one: Person, other: Person): void {
  one.friendIds.add(other.id);
  other.friendIds.add(one.id);
}

export const peopleControls = (world: World) => ({
  /** Only the username is needed; the rest is made up, the password too. */
  addPerson: (given: NewPerson) => addPerson(world, given),

  findPerson: (identifier: string) => findPerson(world, identifier),

  /** The user record that the person gets when they sign in. */
  userOf: signedInUserOf,
});
