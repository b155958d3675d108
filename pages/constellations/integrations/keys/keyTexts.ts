// How a key is described on its card.
import type { ApiKey } from "../../../../bridge/records/constellations/Integrations";
import { formatWith } from "../../../foundation/time/formatWith";
import type { Detail } from "../../basics/details";
import { scopeName } from "../basics/keyWords";

const dayOf = formatWith({ month: "short", day: "numeric" });
const dateOf = formatWith({});

export function usedAgo(time: string | null, now: number): string {
  if (time === null) return "never used";
  const seconds = (now - Date.parse(time)) / 1000;
  if (seconds < 60) return "used just now";
  if (seconds < 3600) return `used ${Math.floor(seconds / 60)} min ago`;
  if (seconds < 86_400) return `used ${Math.floor(seconds / 3600)} h ago`;
  return `used ${dayOf(time)}`;
}

export function roleText({ roleId }: ApiKey, { roles }: Pick<Detail, "roles">): string {
  if (roleId === null) return "role Member";
  return `role ${roles.find(({ id }) => id === roleId)?.name ?? "a role"}`;
}

/** "made by Milo Mar 5 · used 3 min ago · stops 3/5/2030". */
export function pastText(key: ApiKey, now: number): string {
  const { createdBy, createdAt, lastUsedAt, expiresAt } = key;
  const maker = createdBy ? `by ${createdBy.displayName} ` : "";
  const end = expiresAt ? ` · stops ${dateOf(expiresAt)}` : "";
  return `made ${maker}${dayOf(createdAt)} · ${usedAgo(lastUsedAt, now)}${end}`;
}

/** What its bot may do, and from where. */
export function abilityTexts(key: ApiKey, { nebulas }: Pick<Detail, "nebulas">): string[] {
  const { scopes, postNebulaIds, readNebulaIds, allowedIps } = key;
  const named = (ids: readonly string[]) =>
    ids.map((id) => `#${nebulas.find((each) => each.id === id)?.name ?? "nebula"}`).join(", ");
  return [
    ...(scopes.length === 0 ? ["No permissions yet"] : []),
    ...scopes.map((scope) => {
      if (scope === "messages:write" && postNebulaIds.length > 0)
        return `Post in ${named(postNebulaIds)}`;
      if (scope === "messages:read" && readNebulaIds.length > 0)
        return `Read ${named(readNebulaIds)}`;
      return scopeName(scope);
    }),
    ...(allowedIps.length > 0 ? [`Only from ${allowedIps.join(", ")}`] : []),
  ];
}
