import {
  count,
  evenEmpty,
  flag,
  listOf,
  or,
  orNull,
  type Reader,
  shape,
  text,
  UNFIT,
} from "../shape";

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
  status: TwoStepStatus | null;
  /** Shown once, and never told again. */
  backupCodes: string[];
}

const withCodes = evenEmpty(
  shape<TwoStepChange>({ status: orNull(twoStepStatus), backupCodes: listOf(text) }),
);

/** Some changes answer the bare status. */
export const twoStepChange: Reader<TwoStepChange> = (value) => {
  const status = twoStepStatus(value);
  return status === UNFIT ? withCodes(value) : { status, backupCodes: [] };
};
