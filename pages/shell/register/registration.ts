// What the registration form holds, what it objects to by itself, and what it sends.
import type { RegisterRequest } from "../../../bridge/records/Registration";
import { missingRule } from "../../people/basics/account/passwords";

export const MONTH_NAMES =
  "January February March April May June July August September October November December".split(
    " ",
  );

export const BLANK = {
  inviteCode: "",
  email: "",
  username: "",
  displayName: "",
  password: "",
  month: "",
  day: "",
  year: "",
  acceptTerms: false,
};

export type Entries = typeof BLANK;

/** The fields that can have a message, from the top of the form down. */
export const FIELD_KEYS = [
  "inviteCode",
  "email",
  "username",
  "displayName",
  "password",
  "birthday",
  "acceptTerms",
] as const;

export type FieldKey = (typeof FIELD_KEYS)[number];
export type FieldMessages = Partial<Record<FieldKey | "form", string>>;

/** Why no account was made. */
export interface RegisterFailure {
  fields: FieldMessages;
  message?: string;
}

export const fieldKeyOf = (entry: keyof Entries): FieldKey =>
  entry === "month" || entry === "day" || entry === "year" ? "birthday" : entry;

export const firstAtFault = (messages: FieldMessages) => FIELD_KEYS.find((key) => messages[key]);

/** What stands above the button. An objection that fits no field must not go unsaid. */
export const formMessageOf = ({ fields, message }: RegisterFailure) =>
  message ?? fields.form ?? (firstAtFault(fields) ? undefined : Object.values(fields)[0]);

const ifBlank = (text: string, message: string) => (text.trim() === "" ? message : undefined);

/** Only what is missing: whether an address or a date is a real one is for the server to say. */
export function checkLocally(
  entries: Entries,
  byInvite: boolean,
  usernameFault?: string,
): FieldMessages {
  const missing = missingRule(entries.password);
  return {
    inviteCode: byInvite ? ifBlank(entries.inviteCode, "Enter your invite code.") : undefined,
    email: ifBlank(entries.email, "Enter your email address."),
    username: ifBlank(entries.username, "Choose a username.") ?? usernameFault,
    displayName: ifBlank(entries.displayName, "Enter a display name."),
    password: missing && `Your password needs ${missing.toLowerCase()}.`,
    birthday: entries.month && entries.day && entries.year ? undefined : "Enter your birthday.",
    acceptTerms: entries.acceptTerms
      ? undefined
      : "Please agree to the Terms of Service and Privacy Policy.",
  };
}

export function requestOf(entries: Entries, byInvite: boolean): RegisterRequest {
  const month = String(MONTH_NAMES.indexOf(entries.month) + 1);
  return {
    email: entries.email.trim(),
    username: entries.username.trim(),
    displayName: entries.displayName.trim(),
    password: entries.password,
    birthday: `${entries.year.padStart(4, "0")}-${month.padStart(2, "0")}-${entries.day.padStart(2, "0")}`,
    acceptTerms: entries.acceptTerms,
    ...(byInvite && { inviteCode: entries.inviteCode.trim() }),
  };
}
