/*
 * Keeps the apps that are connected to each person's account, as one array per person in a map of
 * the world. A person without an entry counts as having none. Connecting and disconnecting both
 * put a new array in the map, so a list that was handed out earlier does not change under its
 * reader.
 */
import { randomUUID } from "node:crypto";
import type { ConnectedApp } from "../../../bridge/records/ConnectedApp";
import type { Person } from "./people";
import { perWorld } from "./perWorld";
import { orNotFound } from "./refusal";
import type { World } from "./world";

/** The apps that each person signed in to with their account. */
const connectedApps = perWorld(() => new Map<Person, ConnectedApp[]>());

export const connectedAppsOf = (world: World, me: Person): ConnectedApp[] =>
  connectedApps(world).get(me) ?? [];

/** The person signs in to a site or app with their account. */
export function connectApp(
  world: World,
  me: Person,
  given: Pick<ConnectedApp, "name"> & Partial<ConnectedApp>,
): void {
  // `given` is spread last, so a caller may set any of these fields, even `appId` or `since`.
  const app: ConnectedApp = {
    appId: randomUUID(),
    firstParty: false,
    website: null,
    scopes: [],
    constellations: [],
    since: world.clock.stamp(),
    lastUsedAt: null,
    ...given,
  };
  connectedApps(world).set(me, [...connectedAppsOf(world, me), app]);
}

export function disconnectApp(world: World, me: Person, appId: string): void {
  const apps = connectedAppsOf(world, me);
  const gone = orNotFound(
    apps.find((app) => app.appId === appId),
    "That app is already disconnected.",
  );
  connectedApps(world).set(
    me,
    apps.filter((app) => app !== gone),
  );
}
