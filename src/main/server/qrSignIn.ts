/*
 * Signs in by a QR code that a phone approves. `qrStart` gets a ticket, and its id and secret then
 * go to `qrPoll`, which the caller repeats until the state is final. The two share `qrKeep`, so a
 * newer ticket also decides for polls of an older one.
 */
import { isOneOf } from "../../../bridge/checks";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { type QrSignInState, type QrTicket, qrTicket } from "../../../bridge/records/SignIn";
import { user as person } from "../../../bridge/records/User";
import { orNull } from "../../../bridge/shape";
import { DEVICE_NAME } from "../session/deviceName";
import { acceptSession, postAuth } from "./authCalls";
import { NO_REPLY, requiresUpdate, TRY_AGAIN, UNREACHABLE } from "./failures";
import { noteUpdateRequired } from "./updateRequired";

const cleanTicket = orNull(qrTicket);
const cleanPerson = orNull(person);

/** The choice made with the newest ticket. */
let qrKeep = true;

export async function qrStart(keepSignedIn: boolean): Promise<ApiResult<QrTicket>> {
  qrKeep = keepSignedIn;
  const reply = await postAuth("/auth/qr", { deviceName: DEVICE_NAME, keepSignedIn });
  if (!reply) return NO_REPLY;

  const ticket = reply.ok && cleanTicket(reply.body);
  if (ticket) return { ok: true, data: ticket };
  // Only a required update is passed on from here. A pause gets the same plain failure as other
  // refusals.
  if (requiresUpdate(reply)) noteUpdateRequired(reply.body);
  return {
    ok: false,
    error: "invalid",
    message: reply.message ?? "Couldn't make a QR code right now. Try again in a moment.",
  };
}

export async function qrPoll(id: string, secret: string): Promise<QrSignInState> {
  const reply = await postAuth(`/auth/qr/${id}/poll`, { secret });
  if (!reply) return { state: "error", message: UNREACHABLE };

  // Approval shows in the session that the reply brings, not in a state word, so this comes before
  // `state` is read.
  const user = acceptSession(reply, qrKeep);
  if (user) return { state: "signed-in", user };

  const { state } = reply.body;
  const by = cleanPerson(reply.body.by);
  // "scanned" is missing from the list below, so without a valid person it ends as an error.
  if (state === "scanned" && by) return { state, by };
  // The status isn't looked at: a 410 that says "declined" is answered as "declined".
  if (isOneOf(state, ["waiting", "declined", "expired"])) return { state };
  return { state: "error", message: reply.message ?? TRY_AGAIN };
}
