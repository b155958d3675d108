// What a constellation asks of its members before they may write.
import type {
  SafetySettings,
  SafetyState,
} from "../../../../../bridge/records/constellations/NightWatch";
import { DAY_MS, durationText, MINUTE_MS } from "../../clock";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { invalid } from "../../refusal";
import type { World } from "../../world";
import { type Constellation, tellChanged } from "../constellation";
import { can, checkCan } from "../rights";
import { quieten } from "../staff";
import type { Hold } from "./held";
import { checkOnWatch, isOnWatch, note } from "./log";
import type { Written } from "./screening";

/**
 * Holds a constellation's safety settings and applies those about mentions and verification. These
 * values count until changeSafety stores others, and safetyOf is the way the rest reads them, the
 * raid code included. screenMentions gives a reason to hold a message that mentions too many,
 * while whyUnverified puts into words what a member still lacks before writing.
 */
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

const ACCOUNT_AGE_MS = 7 * DAY_MS;
const MEMBER_FOR_MS = 10 * MINUTE_MS;
/**
 * Minutes of quiet for the writer. Zero means that the message is held and nothing more happens to
 * them.
 */
const CAP_MINUTES = { block: 0, timeout10: 10, timeout60: 60 };

const kept = perWorld(() => new WeakMap<Constellation, SafetySettings>());

const isRoleIn =
  ({ roles }: Constellation) =>
  (id: string) =>
    roles.some((role) => role.id === id);

/** Without the roles that have gone since. */
export function safetyOf(world: World, constellation: Constellation): SafetySettings {
  // Gives a new object with a new list of roles, so changing the result touches neither what is
  // stored nor the usual values.
  const { verificationSkipRoles, ...safety } = kept(world).get(constellation) ?? USUAL;
  return {
    ...safety,
    verificationSkipRoles: verificationSkipRoles.filter(isRoleIn(constellation)),
  };
}

export function safetyFor(world: World, me: Person, constellation: Constellation): SafetyState {
  checkOnWatch(constellation, me);
  return {
    safety: safetyOf(world, constellation),
    canChange: can(constellation, me, "manageConstellation"),
  };
}

export function changeSafety(
  world: World,
  me: Person,
  constellation: Constellation,
  changes: Partial<SafetySettings>,
): SafetySettings {
  checkCan(constellation, me, "manageConstellation");
  const { verification, verificationSkipRoles = [] } = changes;
  // Looks at the roles sent along now. Stored ones that have gone since are no reason to refuse,
  // as safetyOf leaves them out below.
  if (!verificationSkipRoles.every(isRoleIn(constellation)))
    throw invalid("That role isn't there anymore.");
  // What isn't mentioned in the changes stays as it is.
  const safety = { ...safetyOf(world, constellation), ...changes };
  kept(world).set(constellation, safety);
  note(world, constellation, { action: "safety_changed", actor: me, details: { verification } });
  tellChanged(world, constellation);
  return safety;
}

/** Everybody and everybody who is online count as one. */
export function screenMentions(
  world: World,
  constellation: Constellation,
  { sender, nebula, content }: Written,
): Hold | null {
  const { mentionCapOn, mentionCap, mentionCapAction } = safetyOf(world, constellation);
  const { mentions = [], mentionRoles = [], mentionEveryone } = content;
  // A role mentioned twice counts once. Three people, one role written twice and everybody make 3
  // + 1 + 1 = 5, which a cap of 5 still lets pass.
  const count = mentions.length + new Set(mentionRoles).size + (mentionEveryone ? 1 : 0);
  if (!mentionCapOn || count <= mentionCap) return null;
  return {
    reason: "mentions",
    detail: `${count}`,
    // Quiet and note come only when this is called, not while the message is being looked at.
    onHeld() {
      const minutes = CAP_MINUTES[mentionCapAction];
      if (minutes > 0) quieten(world, constellation, sender, minutes, { by: "automod" });
      const about = { by: "automod", target: sender, nebula, details: { count } } as const;
      return note(world, constellation, { action: "automod_mentions", ...about });
    },
  };
}

/** What they have still to show of themselves, if anything. Bots and those who keep order have shown enough. */
export function whyUnverified(
  world: World,
  constellation: Constellation,
  person: Person,
): string | null {
  const { verification, verificationSkipRoles } = safetyOf(world, constellation);
  const membership = constellation.members.get(person);
  const skips = membership?.roleIds.some((id) => verificationSkipRoles.includes(id));
  // Somebody who is no member gets null as well, so null doesn't prove that they belong here.
  if (verification === "off" || !membership || person.bot || skips) return null;
  if (isOnWatch(constellation, person)) return null;
  // Asked at every level except "off"; "low" asks nothing beyond it.
  if (!person.emailVerified) return "Confirm your email to chat";
  if (verification === "low") return null;
  // The later end decides. At "high", an account that is a week old in 5 minutes and joined 2
  // minutes ago waits 8 minutes, because the 10 minutes of membership end last.
  const ends = [Date.parse(person.joinedAt) + ACCOUNT_AGE_MS];
  if (verification === "high") ends.push(Date.parse(membership.joinedAt) + MEMBER_FOR_MS);
  const left = Math.max(...ends) - Date.now();
  return left > 0 ? `You can chat here in ${durationText(left)}` : null;
}
