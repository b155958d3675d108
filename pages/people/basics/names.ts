import type { User } from "../../../bridge/records/User";

/** What a person is called in a sentence. */
export const firstName = ({ displayName, username }: Pick<User, "displayName" | "username">) =>
  displayName.trim().split(/\s/)[0] || username;
