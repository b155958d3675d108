import { randomUUID } from "node:crypto";
import type { ConnectedApp } from "../../../bridge/records/ConnectedApp";
import type { Person } from "./people";
import { orNotFound } from "./refusal";
import type { World } from "./world";

export const connectedAppsOf = ({ connectedApps }: World, me: Person): ConnectedApp[] =>
  connectedApps.get(me) ?? [];

/** The person signs in to a site or app with their account. */
export function connectApp(
  world: World,
  me: Person,
  given: Pick<ConnectedApp, "name"> & Partial<ConnectedApp>,
): void {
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
  world.connectedApps.set(me, [...connectedAppsOf(world, me), app]);
}

export function disconnectApp(world: World, me: Person, appId: string): void {
  const apps = connectedAppsOf(world, me);
  const gone = orNotFound(
    apps.find((app) => app.appId === appId),
    "That app is already disconnected.",
  );
  world.connectedApps.set(
    me,
    apps.filter((app) => app !== gone),
  );
}
