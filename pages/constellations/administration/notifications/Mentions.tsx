/*
 * Shows the switches for mentions and followed threads. Each reads its state from my preferences
 * in the constellation and writes back one field through `setPref`.
 */
import { Card } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import type { Detail } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { setPref } from "./changes";

/** With two of the roles that can be called on. */
export function rolesLine({ roles }: Pick<Detail, "roles">): string {
  const names = roles
    .filter(({ kind, mentionable }) => kind !== "member" && mentionable)
    .slice(0, 2)
    .map(({ name }) => `@${name}`);
  return names.length > 0
    ? `${names.join(", ")}… don’t notify you`
    : "Mentions of your roles don’t notify you";
}

export function Mentions() {
  const { constellationId } = useHere();
  const prefs = useConstellation(({ me }) => me.notifications);
  const roles = useConstellation(rolesLine);
  // Ties a switch's state and its handler to the same preference, so the two can't drift apart.
  const keep = (pref: Parameters<typeof setPref>[1]) => ({
    on: prefs[pref],
    onChange: (isOn: boolean) => void setPref(constellationId, pref, isOn),
  });
  return (
    <Card>
      <SwitchRow
        label="Ignore @everyone and @here"
        about="They show in the chat but don’t notify you"
        {...keep("ignoreEveryone")}
      />
      <SwitchRow label="Ignore role mentions" about={roles} {...keep("ignoreRoles")} />
      <SwitchRow
        label="Trails and signals I follow"
        about="New replies notify me (by the setting above)"
        {...keep("followAlerts")}
      />
    </Card>
  );
}
