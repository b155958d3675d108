import { isRecord, isUserId } from "../../../bridge/checks";
import type { User } from "../../../bridge/records/User";
import { textOf } from "./http";

/** A person as the server described them, trimmed; null without a proper id. */
export function cleanUser(value: unknown, isId = isUserId): User | null {
  if (!isRecord(value) || !isId(value.id)) return null;
  return {
    id: value.id,
    username: textOf(value.username)?.slice(0, 40) ?? "",
    displayName: textOf(value.displayName)?.slice(0, 64) ?? "",
    avatarVersion: textOf(value.avatarVersion)?.slice(0, 64) ?? null,
  };
}
