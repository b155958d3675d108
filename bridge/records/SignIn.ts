import { isShortText } from "../checks";
import { oneOf, optionalListOf, or, shape, text, when, wholeText } from "../shape";
import type { SignedInUser, User } from "./User";

export interface LoginRequest {
  /** A username or an e-mail address. */
  identifier: string;
  password: string;
  keepSignedIn: boolean;
  /** Also bring back an account that is set to be deleted. */
  restore?: boolean;
}

export type TwoStepMethod = "sms" | "email";

export interface TwoStepChallenge {
  /** Names this attempt to sign in; it goes back with the code. */
  challenge: string;
  method: TwoStepMethod;
  /** Where the code went, as the server wants it shown. */
  sentTo: string;
  alternatives?: TwoStepMethod[];
}

export type SignInFailure = { ok: false; message: string } & (
  | { reason: "two_step"; twoStep: TwoStepChallenge }
  | { reason: "deletion_scheduled"; deleteAfter: string }
  | {
      reason:
        | "wrong_code"
        | "code_expired"
        | "update_required"
        | "invalid"
        | "wrong_details"
        | "too_many_requests"
        | "server_error"
        | "unreachable";
    }
);

export type SignInResult = { ok: true; user: SignedInUser } | SignInFailure;

export interface QrTicket {
  id: string;
  secret: string;
  /** The text that the QR picture encodes. */
  url: string;
  expiresAt: string;
}

export type QrSignInState =
  | { state: "signed-in"; user: SignedInUser }
  | { state: "scanned"; by: Pick<User, "id" | "displayName" | "avatarVersion"> }
  | { state: "waiting" | "declined" | "expired" }
  | { state: "error"; message: string };

export type ForgotPasswordResult = { ok: true } | { ok: false; message: string };

const twoStepMethod = oneOf("sms", "email");

const filledText = when<string>((value) => isShortText(value, 2000));

export const qrTicket = shape<QrTicket>({
  id: filledText,
  secret: filledText,
  url: filledText,
  expiresAt: or(text, ""),
});

export const twoStepChallenge = shape<TwoStepChallenge>({
  challenge: wholeText,
  method: or(twoStepMethod, "email"),
  sentTo: or(text, ""),
  alternatives: optionalListOf(twoStepMethod),
});
