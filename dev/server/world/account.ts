/*
 * Keeps a person's own account: email, password, signed-in devices, settings and the request to
 * delete it. The functions change the shared Person object in place and then push an event, so
 * that open apps fetch the new state. Checks come before the first change, so a refused request
 * leaves everything as it was. A new email takes two steps: changeEmail only notes it as pending
 * and mails a link, and confirmEmail puts it in place.
 */
import type { AccountDetails, SignedInDevice } from "../../../bridge/records/Account";
import type { UserSettings } from "../../../bridge/records/UserSettings";
import { DAY_MS } from "./clock";
import { refuseRestricted } from "./friends";
import { sendMail } from "./mail";
import { findPerson, type Person } from "./people";
import { changePresence } from "./presence";
import { badField, conflict, orNotFound } from "./refusal";
import {
  endSession,
  findSession,
  forgetSession,
  openSession,
  push,
  pushToAll,
  type Session,
  sessionsOf,
} from "./sessions";
import { isEmail, isGoodPassword, WEAK_PASSWORD } from "./signUp";
import type { World } from "./world";

const DAYS_UNTIL_DELETION = 30;

/**
 * Picks the fields one by one, so that the password and the rest of the Person stay out of the
 * answer.
 */
export const accountOf = (me: Person): AccountDetails => ({
  email: me.email,
  emailVerified: me.emailVerified,
  pendingEmail: me.pendingEmail,
  restricted: me.restricted,
});

/** Changes the fields, and tells the person's apps. */
export function changeAccount(world: World, me: Person, changes: Partial<Person>): AccountDetails {
  Object.assign(me, changes);
  push(world, me, "account:changed");
  return accountOf(me);
}

/**
 * The field says which input of the form the refusal belongs to: changePassword asks for the
 * current password under another name than the other forms.
 */
export function checkPassword(me: Person, password: string, field = "password"): void {
  if (password !== me.password) throw badField(field, "That password isn't right.");
}

export function changePassword(me: Person, currentPassword: string, newPassword: string): void {
  checkPassword(me, currentPassword, "currentPassword");
  if (!isGoodPassword(newPassword)) throw badField("newPassword", WEAK_PASSWORD);
  me.password = newPassword;
}

const sendConfirmLink = (world: World, me: Person, address: string) =>
  sendMail(world, { to: me, by: "email", kind: "confirm-address", address });

export function resendConfirmLink(world: World, me: Person): void {
  if (me.emailVerified) throw conflict("That email is confirmed already.");
  sendConfirmLink(world, me, me.email);
}

/**
 * The old email stays in force until the new one is confirmed. The link goes to the new address,
 * so that opening it shows that the person can read mail there.
 */
export function changeEmail(world: World, me: Person, pendingEmail: string, password: string) {
  refuseRestricted(me);
  checkPassword(me, password);
  if (!isEmail(pendingEmail))
    throw badField("newEmail", "That doesn't look like an email address.");
  if (findPerson(world, pendingEmail))
    throw badField("newEmail", "That email already has an account.");
  const account = changeAccount(world, me, { pendingEmail });
  sendConfirmLink(world, me, pendingEmail);
  return account;
}

/** The person opens the link in their mail. */
export function confirmEmail(world: World, me: Person): AccountDetails {
  // Without a pending email this confirms the one the account has already, as after signing up.
  const account = changeAccount(world, me, {
    email: me.pendingEmail ?? me.email,
    emailVerified: true,
    pendingEmail: null,
  });
  // Some constellations let them write from now on.
  push(world, me, "constellations:changed");
  return account;
}

const otherSessions = (world: World, current: Session) =>
  sessionsOf(world, current.person).filter((session) => session !== current);

/** The one that asks comes first. */
export const signedInDevices = (world: World, current: Session): SignedInDevice[] =>
  [current, ...otherSessions(world, current)].map((session) => ({
    platform: "desktop",
    ...session.device,
    current: session === current,
    online: [...world.sockets.values()].includes(session),
  }));

/** One that the person has signed in on before, such as a phone. */
export function addDevice(world: World, me: Person, device: Partial<Session["device"]>): void {
  // Opening a session gives a token, so the session itself is looked up by it before its device
  // can be described.
  const session = findSession(world, openSession(world, me, null).token);
  Object.assign(orNotFound(session).device, device);
}

export function signOutDevice(world: World, me: Person, id: string): void {
  // Only the given id is put in lower case, so the ids of devices must be kept that way.
  const session = sessionsOf(world, me).find(({ device }) => device.id === id.toLowerCase());
  endSession(world, orNotFound(session, "That device is already signed out."));
  push(world, me, "account:changed");
}

/** Gives how many there were. */
export function signOutOthers(world: World, current: Session): number {
  const others = otherSessions(world, current);
  for (const session of others) endSession(world, session);
  push(world, current.person, "account:changed");
  return others.length;
}

export function deleteAccount(world: World, session: Session, password: string): string {
  const me = session.person;
  refuseRestricted(me);
  checkPassword(me, password);
  me.deleteAfter = world.clock.stamp(DAYS_UNTIL_DELETION * DAY_MS);
  // The app that asks closes its own socket; ended from here, it would think its session expired.
  forgetSession(world, session);
  // Runs after the asking session is forgotten, so that only the other ones are ended here.
  for (const other of sessionsOf(world, me)) endSession(world, other);
  pushToAll(world, me.friends.keys(), "friends:changed");
  return me.deleteAfter;
}

/**
 * The yes-or-no setting is worked out from the mode and not stored: "none" gives false, and every
 * other mode gives true.
 */
export const settingsOf = ({ settings }: Person): UserSettings => ({
  ...settings,
  onlineAlerts: settings.onlineAlertsMode !== "none",
});

export function changeSettings(world: World, me: Person, changes: Partial<UserSettings>) {
  const { onlineAlerts, ...rest } = changes;
  changePresence(world, me, () => {
    // Switching on by the plain setting picks "all", whatever the mode was. A mode among the same
    // changes is assigned afterwards and wins.
    if (onlineAlerts !== undefined) me.settings.onlineAlertsMode = onlineAlerts ? "all" : "none";
    Object.assign(me.settings, rest);
  });
  // Asks whether the key is there, not whether it is true, since friends must hear of switching it
  // off too.
  if ("showGlows" in changes) pushToAll(world, [me, ...me.friends.keys()], "social:changed");
  return settingsOf(me);
}
