import { anyOf, count, flag, listOf, or, orNull, type Reader, shape, text } from "../shape";

/** How my account asks for a code after the password. */
export interface TwoStepStatus {
  enabled: boolean;
  /** Where codes go. */
  email: string;
  /** Codes are sent only to an address that is confirmed. */
  emailVerified: boolean;
  /** Texts go there, as the server writes it. */
  phone: string | null;
  /** Whether the server can send texts. */
  smsAvailable: boolean;
  backupCodesLeft: number;
}

export const twoStepStatus = shape<TwoStepStatus>({
  enabled: flag,
  email: or(text, ""),
  emailVerified: or(flag, false),
  phone: orNull(text),
  smsAvailable: or(flag, false),
  backupCodesLeft: count,
});

/** What a change answers. */
export interface TwoStepChange {
  status: TwoStepStatus;
  /** Shown once, and never told again. */
  backupCodes: string[];
}

const withCodes = shape<TwoStepChange>({ status: twoStepStatus, backupCodes: listOf(text) });

/** Without new codes, the status may come bare. */
export const twoStepChange: Reader<TwoStepChange> = anyOf(withCodes, (value) => {
  const status = twoStepStatus(value);
  return typeof status === "symbol" ? status : { status, backupCodes: [] };
});
