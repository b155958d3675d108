import { ask } from "../operation";
import type { UserSettings } from "../records/UserSettings";

/** The settings that the server keeps for the account. */
export const settings = {
  get: ask<[], UserSettings>(),
  /** One bad key or value refuses all the changes. */
  set: ask<[changes: Partial<UserSettings>], UserSettings | null>(),
};
