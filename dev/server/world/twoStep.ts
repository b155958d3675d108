import type { TwoStepChallenge, TwoStepMethod } from "../../../bridge/records/SignIn";
import { sendMail } from "./mail";
import type { Person, TwoStep } from "./people";
import { randomDigits, randomWord } from "./random";
import type { World } from "./world";

export const CHALLENGE_LENGTH = 32;
export const CODE_LENGTH = 6;
const CODE_LIFE_MS = 10 * 60_000;

/** A sign-in whose password was right, and that waits for its code. */
export interface Challenge {
  id: string;
  person: Person;
  twoStep: TwoStep;
  deviceName: string;
  method: TwoStepMethod;
  code: string;
  expiresAt: number;
}

export const maskedAddress = (
  { phone, email }: Pick<Person, "phone" | "email">,
  method: TwoStepMethod,
) => (method === "sms" ? `•••• ${phone.slice(-4)}` : email.replace(/(?<=^.)[^@]*/, "•••"));

/** Sends a code under a new challenge, and gives that as the app sees it. */
export function sendCode(
  world: World,
  { person, twoStep, deviceName }: Pick<Challenge, "person" | "twoStep" | "deviceName">,
  method = twoStep.methods[0],
): TwoStepChallenge {
  const [id, code] = [randomWord(CHALLENGE_LENGTH), randomDigits(CODE_LENGTH)];
  const expiresAt = Date.now() + CODE_LIFE_MS;
  world.challenges.set(id, { id, person, twoStep, deviceName, method, code, expiresAt });
  sendMail(world, { to: person, by: method, kind: "code", code });
  return {
    challenge: id,
    method,
    sentTo: maskedAddress(person, method),
    alternatives: twoStep.methods.filter((other) => other !== method),
  };
}

export function findChallenge(world: World, id: string): Challenge | undefined {
  const challenge = world.challenges.get(id);
  return challenge && challenge.expiresAt > Date.now() ? challenge : undefined;
}

const plain = (backupCode: string) => backupCode.toLowerCase().replace("-", "");

/** Whether the code is the one that was sent, or a backup code, which is spent by this. */
export function redeemCode({ code, twoStep }: Challenge, given: string): boolean {
  if (given === code) return true;
  const { backupCodes = [] } = twoStep;
  twoStep.backupCodes = backupCodes.filter((backupCode) => plain(backupCode) !== plain(given));
  return twoStep.backupCodes.length < backupCodes.length;
}

export const twoStepControls = (world: World) => ({
  /** The newest code that was sent to the person. */
  codeSentTo(person: Person): string {
    const mail = world.mail
      .filter((mail) => mail.kind === "code")
      .findLast(({ to }) => to === person);
    if (!mail) throw new Error(`No code was sent to "${person.username}".`);
    return mail.code;
  },

  /** Every code sent so far runs out. */
  expireCodes(): void {
    for (const challenge of world.challenges.values()) challenge.expiresAt = 0;
  },
});
