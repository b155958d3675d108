import { isDeepStrictEqual } from "node:util";
import type { Socket } from "socket.io";
import type { GameActivity, Presence } from "../../../bridge/records/Presence";
import { addPlayTime } from "./games";
import { type Person, userOf } from "./people";
import { push, socketsOf } from "./sessions";
import type { World } from "./world";

export interface Device {
  idle: boolean;
  mobile: boolean;
  activity: GameActivity | null;
  /** The game that runs on while the device shares none. */
  withheld?: string | null;
}

export interface DeviceChange {
  idle?: boolean;
  mobile?: boolean;
  /** The name of a game, or null when it has ended. */
  playing?: string | null;
}

const devicesOf = (world: World, person: Person) => [
  ...(world.devices.get(person)?.values() ?? []),
];

/** What a device tells goes before what Steam does. */
export const activityOf = (world: World, person: Person) =>
  devicesOf(world, person).find(({ activity }) => activity)?.activity ??
  (person.accounts.steam?.settings.playing ? person.steamGame : null);

export const isSteamActivity = (world: World, person: Person) =>
  person.steamGame !== null && activityOf(world, person) === person.steamGame;

/** Somebody who is invisible looks just like somebody who has left. */
export const isOnline = (world: World, person: Person): boolean =>
  person.status !== "invisible" && !!world.devices.get(person)?.size;

/** As friends see it. */
export function presenceOf(world: World, person: Person): Presence {
  const { status, statusText, settings } = person;
  if (status === "invisible" || !isOnline(world, person)) {
    const lastSeenAt = settings.showLastSeen ? person.lastSeenAt : null;
    return { status: "offline", statusText: null, lastSeenAt, activity: null, mobile: false };
  }
  const devices = devicesOf(world, person);
  return {
    status: status === "online" && devices.every(({ idle }) => idle) ? "away" : status,
    statusText,
    lastSeenAt: null,
    activity: activityOf(world, person),
    mobile: devices.every(({ mobile }) => mobile),
  };
}

const isAlerted = ({ settings: { onlineAlertsMode }, onlineAlerts }: Person, friend: Person) =>
  onlineAlertsMode === "all" || (onlineAlertsMode === "selected" && onlineAlerts.has(friend));

/** Makes the change, and tells the person's friends if it shows. */
export function changePresence(world: World, person: Person, change: () => void): void {
  const before = presenceOf(world, person);
  if (before.status !== "offline") person.lastSeenAt = world.clock.stamp();
  change();
  const after = presenceOf(world, person);
  if (isDeepStrictEqual(before, after)) return;

  const hasCome = before.status === "offline" && after.status !== "offline";
  for (const friend of person.friends.keys()) {
    push(world, friend, "presence", { userId: person.id, ...after });
    if (hasCome && isAlerted(friend, person)) {
      push(world, friend, "friend:online", { user: userOf(person, friend) });
    }
  }
}

/** The person's own apps take this as the sign to ask for their status again. */
export function showOwnPresence(world: World, person: Person, except?: Socket | Person): void {
  for (const socket of socketsOf(world, person)) {
    if (socket === except) continue;
    socket.emit("presence", { userId: person.id, ...presenceOf(world, person) });
  }
}

/** The time of the game that ends counts for the person, and the new one joins their games. */
export function nextGame(
  world: World,
  person: Person,
  old: GameActivity | null,
  name: string | null,
  steam = false,
): GameActivity | null {
  const since = world.clock.stamp();
  const more = steam ? { steam } : undefined;
  if (old) addPlayTime(world, person, old.name, Date.parse(since) - Date.parse(old.since), more);
  if (name) addPlayTime(world, person, name, 0, more);
  return name ? { name, since } : null;
}

/** Changes a device of the person, which is there from its first mention. */
export function setDevice(
  world: World,
  person: Person,
  { playing, ...flags }: DeviceChange = {},
  key: Socket | Person = person,
): void {
  const devices = world.devices.get(person) ?? new Map<Socket | Person, Device>();
  const device = devices.get(key) ?? { idle: false, mobile: false, activity: null };
  const isOtherGame = playing !== undefined && playing !== (device.activity?.name ?? null);
  changePresence(world, person, () => {
    world.devices.set(person, devices.set(key, Object.assign(device, flags)));
    if (isOtherGame) {
      device.activity = nextGame(world, person, device.activity, playing);
      device.withheld = null;
    }
  });
  if (isOtherGame) showOwnPresence(world, person, key);
}

export function dropDevice(world: World, person: Person, key: Socket | Person = person): void {
  const devices = world.devices.get(person);
  nextGame(world, person, devices?.get(key)?.activity ?? null, null);
  changePresence(world, person, () => devices?.delete(key));
}
