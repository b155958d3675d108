// What the forms may ask before anybody is signed in. Without a clear answer they get null.
import { percentEncode } from "../../../bridge/percentEncode";
import {
  type FriendLinkOwner,
  friendLinkOwner,
  SIGNUP_MODES,
  type SignupMode,
  type UsernameCheck,
  usernameCheck,
} from "../../../bridge/records/Registration";
import { oneOf, orNull } from "../../../bridge/shape";
import { API_URL } from "./address";
import { askOpenly } from "./http";

const TIMEOUT_MS = 5_000;

/**
 * These turn whatever came back into a checked record or null, so no function below has to tell a
 * failed call from a malformed answer.
 */
const cleanCheck = orNull(usernameCheck);
const cleanMode = orNull(oneOf(...SIGNUP_MODES));
const cleanOwner = orNull(friendLinkOwner);

const ask = (path: string) => askOpenly(API_URL + path, TIMEOUT_MS);

export async function checkUsername(username: string): Promise<UsernameCheck | null> {
  return cleanCheck(await ask(`/auth/username-available?username=${percentEncode(username)}`));
}

export async function signupMode(): Promise<SignupMode | null> {
  // Taking `mode` out relies on `ask` giving an object even when the call fails. A missing mode is
  // then undefined, which becomes null.
  const { mode } = await ask("/auth/signups");
  return cleanMode(mode);
}

export async function friendLinkInfo(code: string): Promise<FriendLinkOwner | null> {
  // The code is part of the path here, and a bare "#" in it would drop "/info" from the request.
  return cleanOwner(await ask(`/i/${percentEncode(code)}/info`));
}
