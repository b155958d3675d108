/*
 * Creates an account and signs it in at once. The reply is sorted in a fixed order: no reply, a
 * refusal of the app as a whole, a new session, errors of single fields, and last a general
 * message.
 */
import { SERVER_ERROR } from "../../../bridge/records/ApiResult";
import type { RegisterRequest, RegisterResult } from "../../../bridge/records/Registration";
import { namedUser } from "../../../bridge/records/User";
import { orNull } from "../../../bridge/shape";
import { DEVICE_NAME } from "../session/deviceName";
import { acceptSession, postAuth } from "./authCalls";
import { cleanFields, noteAppRefusal, UNREACHABLE } from "./failures";

const TIMEOUT_MS = 10_000;

const cleanFriend = orNull(namedUser);

const failure = (message: string): RegisterResult => ({ ok: false, fields: {}, message });

export async function register(request: RegisterRequest): Promise<RegisterResult> {
  // Copied field by field, so anything else that the request object carries stays here.
  const form = {
    email: request.email,
    username: request.username,
    displayName: request.displayName,
    password: request.password,
    birthday: request.birthday,
    acceptTerms: request.acceptTerms,
    inviteCode: request.inviteCode,
    friendLink: request.friendLink,
    deviceName: DEVICE_NAME,
  };
  const reply = await postAuth("/auth/register", form, TIMEOUT_MS);
  if (!reply) return failure(UNREACHABLE);
  // Stands before the status checks, because the last line would replace the message of a 503
  // pause with the general one.
  const refusal = noteAppRefusal(reply);
  if (refusal) return failure(refusal.message);

  const { status, body, message } = reply;
  // A new account always stays signed in.
  const user = status === 201 && acceptSession(reply, true);
  if (user) {
    const linkedFriend = cleanFriend(body.linkedFriend);
    // Spreading null adds nothing, so without a valid friend the key is missing altogether.
    return { ok: true, user, ...(linkedFriend && { linkedFriend }) };
  }

  const fields = cleanFields(body.fields);
  // Field errors go out without a general message, even if the server sent one.
  if ((status === 400 || status === 409) && fields) return { ok: false, fields };
  if (status === 429) return failure(message ?? "Too many sign-up attempts. Try again later.");
  // The server's message is shown for a 403 but not for a 400 without field errors, which gets the
  // general text.
  return failure(status === 403 && message ? message : SERVER_ERROR);
}
