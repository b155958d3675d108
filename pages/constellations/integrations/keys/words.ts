// What the page says of a key.
import type { ApiKey } from "../../../../bridge/records/constellations/Integrations";
import { monthAndDay } from "../../../chat/basics/times";
import { formatWith } from "../../../foundation/time/formatWith";
import { agoOrDate } from "../../basics/ago";
import type { Detail } from "../../basics/details";
import { scopeName } from "../basics/words";

const dateOf = formatWith({});

/**
 * Null is handled before `agoOrDate`, which gets a real time here and decides between minutes,
 * hours and a date.
 */
export const usedAgo = (time: string | null, now: number): string =>
  time === null ? "never used" : `used ${agoOrDate(time, now)}`;

export function roleText({ roleId }: ApiKey, { roles }: Pick<Detail, "roles">): string {
  if (roleId === null) return "role Member";
  // A role that is no longer in the list still gets words, since a null `roleId` alone means a
  // plain member.
  return `role ${roles.find(({ id }) => id === roleId)?.name ?? "a role"}`;
}

/** "made by Milo Mar 5 · used 3 min ago · stops 3/5/2030". */
export function pastText(key: ApiKey, now: number): string {
  const { createdBy, createdAt, lastUsedAt, expiresAt } = key;
  // Carries its own space at the end, so that without a maker the text reads "made Mar 3" with a
  // single space.
  const maker = createdBy ? `by ${createdBy.displayName} ` : "";
  const end = expiresAt ? ` · stops ${dateOf(expiresAt)}` : "";
  return `made ${maker}${monthAndDay(createdAt)} · ${usedAgo(lastUsedAt, now)}${end}`;
}

/** What its bot may do, and from where. */
export function abilityTexts(key: ApiKey, { nebulas }: Pick<Detail, "nebulas">): string[] {
  const { scopes, postNebulaIds, readNebulaIds, allowedIps } = key;
  // Ids that aren't found keep their place as "#nebula", so the text doesn't hide that the key
  // names more nebulas.
  const named = (ids: readonly string[]) =>
    ids.map((id) => `#${nebulas.find((each) => each.id === id)?.name ?? "nebula"}`).join(", ");
  return [
    ...(scopes.length === 0 ? ["No permissions yet"] : []),
    ...scopes.map((scope) => {
      // Nebulas are named only if some are picked. With none, "messages:write" falls through to
      // `scopeName` and reads "Post in nebulas you pick". Picked nebulas without the scope aren't
      // mentioned.
      if (scope === "messages:write" && postNebulaIds.length > 0)
        return `Post in ${named(postNebulaIds)}`;
      if (scope === "messages:read" && readNebulaIds.length > 0)
        return `Read ${named(readNebulaIds)}`;
      return scopeName(scope);
    }),
    ...(allowedIps.length > 0 ? [`Only from ${allowedIps.join(", ")}`] : []),
  ];
}
