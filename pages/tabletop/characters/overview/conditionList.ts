import { CONDITIONS, type Condition } from "../../rules/vocabulary";

/** Exhaustion is counted apart. */
export const ALL_CONDITIONS = CONDITIONS.filter(({ id }) => id !== "exhaustion");

const COMMON_CONDITIONS: readonly Condition[] = [
  "blinded",
  "charmed",
  "frightened",
  "grappled",
  "poisoned",
  "prone",
  "restrained",
  "stunned",
];

const common = ALL_CONDITIONS.filter(({ id }) => COMMON_CONDITIONS.includes(id));
const rare = ALL_CONDITIONS.filter(({ id }) => !COMMON_CONDITIONS.includes(id));

/** The common ones, then those of the others that somebody has. */
export const shortConditions = (held: readonly Condition[]) => [
  ...common,
  ...rare.filter(({ id }) => held.includes(id)),
];
