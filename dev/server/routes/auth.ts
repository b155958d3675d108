import { flag, oneOf, optional, text } from "../http/fields";
import { failure, NO_CONTENT, NOT_FOUND, ok, type Reply } from "../http/reply";
import { type Route, route } from "../http/route";
import { followLink } from "../world/friendLinks";
import { sendMail } from "../world/mail";
import {
  addPerson,
  findLinkOwner,
  findPerson,
  type Person,
  signedInUserOf,
  userOf,
} from "../world/people";
import { pollQrSignIn, startQrSignIn } from "../world/qr";
import { endSession, openSession } from "../world/sessions";
import { formFaults, takenFields, usernameFault } from "../world/signUp";
import { CHALLENGE_LENGTH, findChallenge, redeemCode, sendCode } from "../world/twoStep";
import type { World } from "../world/world";

const WRONG_DETAILS = failure(401, "wrong_details", "That username or password isn't right.");
const WRONG_CODE = failure(400, "wrong_code", "That code isn't right.");
const EXPIRED = failure(410, "expired", "That took too long. Sign in again.");
const NO_SUCH_METHOD = failure(400, "invalid", "We can't send you a code that way.");
const NO_IDENTIFIER = failure(400, "invalid", "Enter your username or email.");

const identifier = text(254);
const password = text(128);
const deviceName = text(100);
const challenge = text(CHALLENGE_LENGTH);

/** An account that is set to be deleted comes back only here, when every step is passed. */
function letIn(world: World, person: Person, deviceName: string): Reply {
  person.deleteAfter = null;
  return ok(openSession(world, person, deviceName));
}

const signingIn = [
  route({
    method: "POST",
    path: "/auth/login",
    token: false,
    version: true,
    body: {
      identifier,
      password,
      keepSignedIn: flag,
      restore: optional(flag),
      deviceName,
      twoStepAware: oneOf(true),
    },
    answer({ world, body }) {
      const person = findPerson(world, body.identifier);
      if (person?.password !== body.password) return WRONG_DETAILS;
      const { deleteAfter, twoStep } = person;
      if (deleteAfter && !body.restore) {
        return { status: 403, body: { error: "deletion_scheduled", deleteAfter } };
      }
      const { deviceName } = body;
      if (!twoStep) return letIn(world, person, deviceName);
      return ok({ twoStep: sendCode(world, { person, twoStep, deviceName }) });
    },
  }),
  route({
    method: "POST",
    path: "/auth/login/code",
    token: false,
    version: true,
    body: { challenge, code: text(20) },
    answer({ world, body }) {
      const waiting = findChallenge(world, body.challenge);
      if (!waiting) return EXPIRED;
      if (!redeemCode(waiting, body.code)) return WRONG_CODE;
      world.challenges.delete(waiting.id);
      return letIn(world, waiting.person, waiting.deviceName);
    },
  }),
  route({
    method: "POST",
    path: "/auth/login/resend",
    token: false,
    version: true,
    body: { challenge, method: optional(oneOf("sms", "email")) },
    answer({ world, body }) {
      const waiting = findChallenge(world, body.challenge);
      if (!waiting) return EXPIRED;
      const method = body.method ?? waiting.method;
      if (!waiting.twoStep.methods.includes(method)) return NO_SUCH_METHOD;
      world.challenges.delete(waiting.id);
      return ok({ twoStep: sendCode(world, waiting, method) });
    },
  }),
  route({
    method: "POST",
    path: "/auth/qr",
    token: false,
    version: true,
    body: { deviceName, keepSignedIn: flag },
    answer: ({ world, body }) => ok(startQrSignIn(world, body.deviceName)),
  }),
  route({
    method: "POST",
    path: "/auth/qr/:id/poll",
    token: false,
    version: true,
    body: { secret: text(100) },
    answer: ({ world, params, body }) => ok(pollQrSignIn(world, params.id, body.secret)),
  }),
  route({
    method: "POST",
    path: "/auth/forgot-password",
    token: false,
    version: false,
    body: { identifier },
    answer({ world, body }) {
      if (body.identifier.trim() === "") return NO_IDENTIFIER;
      const person = findPerson(world, body.identifier);
      if (person) sendMail(world, { to: person, by: "email", kind: "password-reset" });
      // The same answer either way, so that it does not tell who has an account.
      return NO_CONTENT;
    },
  }),
];

const signingUp = [
  route({
    method: "GET",
    path: "/auth/signups",
    token: false,
    version: false,
    answer: ({ world }) => ok({ mode: world.signUp.mode }),
  }),
  route({
    method: "GET",
    path: "/auth/username-available",
    token: false,
    version: false,
    answer({ world, query }) {
      const reason = usernameFault(world, query.get("username") ?? "");
      return ok(reason ? { available: false, reason } : { available: true });
    },
  }),
  route({
    method: "GET",
    path: "/i/:code/info",
    token: false,
    version: false,
    answer({ world, params }) {
      const owner = findLinkOwner(world, params.code);
      return owner ? ok({ displayName: owner.displayName, username: owner.username }) : NOT_FOUND;
    },
  }),
  route({
    method: "POST",
    path: "/auth/register",
    token: false,
    version: true,
    body: {
      email: text(254),
      username: text(40),
      displayName: text(64),
      password,
      birthday: text(10),
      acceptTerms: flag,
      inviteCode: optional(text(20)),
      friendLink: optional(text(40)),
      deviceName,
    },
    answer({ world, body }) {
      const faults = formFaults(world, body);
      if (faults) return { status: 400, body: { error: "invalid", fields: faults } };
      const taken = takenFields(world, body);
      if (taken) return { status: 409, body: { error: "conflict", fields: taken } };

      const { email, username, displayName, password, birthday, deviceName } = body;
      const person = addPerson(world, {
        email,
        username,
        displayName,
        password,
        birthday,
        emailVerified: false,
      });
      const friend = findLinkOwner(world, body.friendLink);
      if (friend) followLink(world, person, friend, "friend:joined");
      const linkedFriend = friend && userOf(friend);
      for (const listener of world.signUpListeners) listener(person);
      return { status: 201, body: { ...openSession(world, person, deviceName), linkedFriend } };
    },
  }),
];

const signedIn = [
  route({
    method: "GET",
    path: "/auth/me",
    token: true,
    version: true,
    answer: ({ session }) => ok({ user: signedInUserOf(session.person) }),
  }),
  route({
    method: "POST",
    path: "/auth/logout",
    token: true,
    version: false,
    answer({ world, session }) {
      endSession(world, session);
      return NO_CONTENT;
    },
  }),
];

/** Every way in and out. */
export const auth: Route[] = [...signingIn, ...signingUp, ...signedIn];
