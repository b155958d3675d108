import { ask } from "../operation";
import { type UserSettings, userSettings } from "../records/UserSettings";

/** The settings that the server keeps for the account. */
export const settings = {
  get: ask<[], UserSettings>(userSettings),
  /** One bad key or value refuses all the changes. */
  set: ask<[changes: Partial<UserSettings>], UserSettings>(userSettings),
};
