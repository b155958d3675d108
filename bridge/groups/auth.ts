import { askFor } from "../operation";
import { type ApiResult, REFUSED } from "../records/ApiResult";
import type {
  FriendLinkOwner,
  RegisterRequest,
  RegisterResult,
  SignupMode,
  UsernameCheck,
} from "../records/Registration";
import type {
  ForgotPasswordResult,
  LoginRequest,
  QrSignInState,
  QrTicket,
  SignInResult,
  TwoStepChallenge,
  TwoStepMethod,
} from "../records/SignIn";
import type { SignedInUser } from "../records/User";

/** Every way in and out. The session token stays with the host. */
export const auth = {
  login: askFor<[request: LoginRequest], SignInResult>({
    ok: false,
    reason: "invalid",
    message: "Check your details.",
  }),
  loginCode: askFor<[challenge: string, code: string], SignInResult>({
    ok: false,
    reason: "invalid",
    message: "Enter the code.",
  }),
  /** Fails with the server's own error word. */
  loginResend: askFor<
    [challenge: string, method?: TwoStepMethod],
    ApiResult<TwoStepChallenge, string>
  >(REFUSED),

  qrStart: askFor<[keepSignedIn?: boolean], ApiResult<QrTicket>>(REFUSED),
  qrPoll: askFor<[id: string, secret: string], QrSignInState>({ state: "expired" }),

  register: askFor<[request: RegisterRequest], RegisterResult>({
    ok: false,
    fields: {},
    message: "Check your details.",
  }),
  checkUsername: askFor<[username: string], UsernameCheck | null>(null),
  signupMode: askFor<[], SignupMode | null>(null),
  friendLinkInfo: askFor<[code: string], FriendLinkOwner | null>(null),

  forgotPassword: askFor<[identifier: string], ForgotPasswordResult>({
    ok: false,
    message: "Enter your username or email.",
  }),

  /**
   * Takes up the session that the host holds, or else the stored one. "unreachable" while the server
   * has not said whether that still counts.
   */
  restore: askFor<[], SignedInUser | "unreachable" | null>(null),
  /** So that somebody else can sign in. What is stored stays for the next start, unless they do. */
  setAside: askFor<[], void>(undefined),
  me: askFor<[], SignedInUser | null>(null),
  logout: askFor<[], void>(undefined),
};
