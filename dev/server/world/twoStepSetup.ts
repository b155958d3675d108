/*
 * Turns two-step sign-in on, changes how its codes are sent and reports how it stands. Setting up
 * takes two calls: `startSetup` sends a code and keeps the wanted method aside, and `confirmSetup`
 * applies it to the person once that code comes back. Until then the account is unchanged. The
 * waiting setups are kept per world, one for each person, and changes to `twoStep` go through
 * `setTwoStep`, which also gives the new status.
 */
import type { TwoStepMethod } from "../../../bridge/records/SignIn";
import { changeAccount } from "./account";
import { sendMail } from "./mail";
import type { Person, TwoStep } from "./people";
import { perWorld } from "./perWorld";
import { randomDigits } from "./random";
import { invalid } from "./refusal";
import { CODE_LENGTH, maskedAddress } from "./twoStep";
import type { World } from "./world";

const BACKUP_CODES = 10;
/**
 * The seven or more characters after an optional plus may be digits, spaces, brackets or hyphens:
 * "+123 4567" passes, "12345" doesn't.
 */
const PHONE = /^\+?[\d ()-]{7,}$/;

/** A way of getting codes that waits for its first one to be typed. */
interface TwoStepSetup {
  method: TwoStepMethod;
  phone: string;
  code: string;
}

/**
 * Keyed by person, so starting again replaces the waiting setup, and the earlier code no longer
 * counts.
 */
const twoStepSetups = perWorld(() => new Map<Person, TwoStepSetup>());

/**
 * The phone appears only while texts are among the methods, even if the person has a number. Of
 * the backup codes, just the count is given.
 */
export const twoStepStatusOf = ({ twoStep, email, emailVerified, phone }: Person) => ({
  enabled: twoStep !== null,
  email,
  emailVerified,
  phone: twoStep?.methods.includes("sms") ? phone : null,
  smsAvailable: true,
  backupCodesLeft: twoStep?.backupCodes?.length ?? 0,
});

export function setTwoStep(world: World, me: Person, twoStep: TwoStep | null) {
  changeAccount(world, me, { twoStep });
  return twoStepStatusOf(me);
}

export function twoStepOf({ twoStep }: Person): TwoStep {
  if (!twoStep) throw invalid("Two-step sign-in is off.");
  return twoStep;
}

/**
 * Only `methods` is taken over, so the earlier backup codes stop working. The new ones are
 * returned beside the status because that holds no more than their number.
 */
export function renewBackupCodes(world: World, me: Person, { methods }: TwoStep) {
  const backupCodes = Array.from(
    { length: BACKUP_CODES },
    () => `${randomDigits(4)}-${randomDigits(4)}`,
  );
  return { status: setTwoStep(world, me, { methods, backupCodes }), backupCodes };
}

/** Gives where the code went. */
export function startSetup(world: World, me: Person, method: TwoStepMethod, given = ""): string {
  if (!me.emailVerified) throw invalid("Confirm your email first.");
  if (method === "sms" && !PHONE.test(given)) throw invalid("That doesn't look like a number.");
  // Without a given number the person's present one is carried along, so confirming by email
  // writes back the same phone.
  const setup = { method, phone: given || me.phone, code: randomDigits(CODE_LENGTH) };
  twoStepSetups(world).set(me, setup);
  sendMail(world, { to: me, by: method, kind: "code", code: setup.code });
  return maskedAddress({ email: me.email, phone: setup.phone }, method);
}

/** Backup codes come only when two-step sign-in was off until now. */
export function confirmSetup(world: World, me: Person, code: string) {
  const setup = twoStepSetups(world).get(me);
  // With no setup waiting, the left side is undefined and equals no text, so that case is refused
  // here too. A wrong code leaves the setup waiting.
  if (setup?.code !== code.trim()) throw invalid("That code isn't right.");
  twoStepSetups(world).delete(me);
  me.phone = setup.phone;
  // Texts bring email along as the second way, and the first in the list is what `sendCode` uses
  // by default. Confirming email leaves email alone, even if texts were on before.
  const methods: TwoStep["methods"] = setup.method === "sms" ? ["sms", "email"] : ["email"];
  // Spreading the present `twoStep` keeps its backup codes when only the methods change.
  return me.twoStep
    ? { status: setTwoStep(world, me, { ...me.twoStep, methods }) }
    : renewBackupCodes(world, me, { methods });
}
