/*
 * Judges registrations with two separate checks. One looks at the form by itself, under the
 * world's sign-up mode and invite codes; the other asks whether its email or username already
 * belongs to somebody. Both answer with sentences keyed by field, or null when there is nothing to
 * object to.
 */
import type { RegisterRequest, SignupMode } from "../../../bridge/records/Registration";
import { findPerson, type Person } from "./people";
import type { World } from "./world";

const USERNAME = /^[A-Za-z0-9_.]{3,20}$/;
const EMAIL = /^[^\s@]+@[^\s@.]+(?:\.[^\s@.]+)+$/;
const NAME_LENGTH_MAX = 32;
const LEAST_PASSWORD_LENGTH = 8;
const LEAST_AGE = 13;

const BAD_USERNAME = "Use 3 to 20 letters, numbers, dots or underscores.";
const TAKEN_USERNAME = "That username is taken.";
export const WEAK_PASSWORD = `Use at least ${LEAST_PASSWORD_LENGTH} characters, with a letter and a number.`;

/** A sentence for each field that is objected to. */
type Objections = Record<string, string>;

/**
 * Drops the checks that gave false: `{ email: false, username: "Taken" }` leaves only the
 * username. With none left it gives null, so callers need not test for an empty object.
 */
function found(faults: Record<string, string | false>): Objections | null {
  const entries = Object.entries(faults).filter((entry): entry is [string, string] => !!entry[1]);
  return entries.length > 0 ? Object.fromEntries(entries) : null;
}

export function usernameFault(world: World, username: string): string | false {
  if (!USERNAME.test(username)) return BAD_USERNAME;
  return !!findPerson(world, username) && TAKEN_USERNAME;
}

/**
 * Takes only YYYY-MM-DD, since the text must equal its own first ten characters written back. NaN
 * is ruled out first because `toISOString` throws on an invalid date.
 */
function birthdayFault(birthday: string): string | false {
  const day = new Date(birthday);
  // Written back and compared, because the 30th of February is read as a day in March.
  const isDate = !Number.isNaN(day.getTime()) && day.toISOString().slice(0, 10) === birthday;
  if (!isDate || day.getUTCFullYear() < 1900) return "Enter a real date.";
  // Moves the date to the 13th birthday: 2012-05-10 becomes 2025-05-10, and passes from midnight
  // UTC that day. A 29 February lands on 1 March.
  day.setUTCFullYear(day.getUTCFullYear() + LEAST_AGE);
  return day.getTime() > Date.now() && `You need to be at least ${LEAST_AGE} to use Nimbro.`;
}

export const isEmail = (address: string) => EMAIL.test(address);

export const isGoodPassword = (password: string) =>
  password.length >= LEAST_PASSWORD_LENGTH && /\d/.test(password) && /\p{L}/u.test(password);

/** What is wrong with the form itself. */
export function formFaults({ signUp }: World, form: RegisterRequest): Objections | null {
  if (signUp.mode === "closed") return { form: "Nimbro isn't taking new sign-ups right now." };
  const isInvited = signUp.inviteCodes.includes(form.inviteCode?.toUpperCase() ?? "");
  const name = form.displayName.trim();
  return found({
    inviteCode: signUp.mode === "invite" && !isInvited && "That invite code doesn't work.",
    email: !isEmail(form.email) && "That doesn't look like an email address.",
    username: !USERNAME.test(form.username) && BAD_USERNAME,
    displayName:
      (name === "" || name.length > NAME_LENGTH_MAX) && `Use 1 to ${NAME_LENGTH_MAX} characters.`,
    password: !isGoodPassword(form.password) && WEAK_PASSWORD,
    birthday: birthdayFault(form.birthday),
    acceptTerms: !form.acceptTerms && "Please agree to the Terms of Service and Privacy Policy.",
  });
}

/** What of the form belongs to somebody else. */
export const takenFields = (world: World, { email, username }: RegisterRequest) =>
  found({
    email: !!findPerson(world, email) && "That email already has an account.",
    username: !!findPerson(world, username) && TAKEN_USERNAME,
  });

export const signUpControls = (world: World) => ({
  /** Who may make an account. The codes count in the mode "invite". */
  setSignupMode(mode: SignupMode, inviteCodes: string[] = []): void {
    // Stored in upper case because `formFaults` upper-cases the typed code before comparing. The
    // list replaces the earlier one, so "invite" without codes admits nobody.
    world.signUp = { mode, inviteCodes: inviteCodes.map((code) => code.toUpperCase()) };
  },

  /** Hears of everybody who makes an account. */
  onSignUp: (listener: (person: Person) => void) => void world.signUpListeners.add(listener),
});
