// What the forms may ask before anybody is signed in. Without a clear answer they get null.
import { isOneOf } from "../../../bridge/checks";
import { percentEncode } from "../../../bridge/percentEncode";
import {
  type FriendLinkOwner,
  SIGNUP_MODES,
  type SignupMode,
  type UsernameCheck,
} from "../../../bridge/records/Registration";
import { API_URL } from "./address";
import { asSent } from "./authCalls";
import { askOpenly } from "./http";

const TIMEOUT_MS = 5_000;

const ask = (path: string) => askOpenly(API_URL + path, TIMEOUT_MS);

export async function checkUsername(username: string): Promise<UsernameCheck | null> {
  const answer = await ask(`/auth/username-available?username=${percentEncode(username)}`);
  return typeof answer.available === "boolean" ? asSent(answer) : null;
}

export async function signupMode(): Promise<SignupMode | null> {
  const { mode } = await ask("/auth/signups");
  return isOneOf(mode, SIGNUP_MODES) ? mode : null;
}

export async function friendLinkInfo(code: string): Promise<FriendLinkOwner | null> {
  const { displayName, username } = await ask(`/i/${percentEncode(code)}/info`);
  if (typeof displayName !== "string" || typeof username !== "string") return null;
  return { displayName: displayName.slice(0, 64), username: username.slice(0, 40) };
}
