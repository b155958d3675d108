// What a constellation asks of its members before they may write.
import type { SafetySettings } from "../../../../../bridge/records/constellations/NightWatch";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import type { Hold } from "./held";
import type { Written } from "./screening";

const USUAL: SafetySettings = {
  verification: "off",
  verificationSkipRoles: [],
  raidOn: true,
  raidJoins: 15,
  raidSeconds: 60,
  raidAccountDays: 7,
  raidPauseMinutes: 30,
  raidHold: true,
  raidAlert: true,
  mentionCapOn: false,
  mentionCap: 5,
  mentionCapAction: "block",
};

const kept = perWorld(() => new WeakMap<Constellation, SafetySettings>());

export const safetyOf = (world: World, constellation: Constellation): SafetySettings =>
  kept(world).get(constellation) ?? USUAL;

export const screenMentions = (_: World, __: Constellation, ___: Written): Hold | null => null;

/** What they have still to show of themselves, if anything. */
export const whyUnverified = (_: World, __: Constellation, ___: Person): string | null => null;
