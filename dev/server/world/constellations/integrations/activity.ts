// What the keys and webhooks of a constellation have done.
import { randomUUID } from "node:crypto";
import type { IntegrationActivity } from "../../../../../bridge/records/constellations/Integrations";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { checkCan } from "../rights";

const PAGE = 50;

const logs = perWorld(() => new WeakMap<Constellation, IntegrationActivity[]>());

/** `from` says where it came from, such as an address. */
export function noteUse(world: World, constellation: Constellation, text: string, from: string) {
  const log = logs(world).get(constellation) ?? [];
  const entry = { id: randomUUID(), at: world.clock.stamp(), text, from };
  logs(world).set(constellation, [entry, ...log]);
}

/** The newest first, up to that time. */
export function activityFor(
  world: World,
  me: Person,
  constellation: Constellation,
  before: string | null,
): IntegrationActivity[] {
  checkCan(constellation, me, "manageConstellation");
  return (logs(world).get(constellation) ?? [])
    .filter(({ at }) => !before || at < before)
    .sort((one, other) => other.at.localeCompare(one.at))
    .slice(0, PAGE);
}
