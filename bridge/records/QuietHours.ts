import { flag, or, shape, textUpTo } from "../shape";

/** The part of each day in which an account's sounds and notifications stay silent. */
export interface QuietHours {
  /** HH:MM, on a clock of 24 hours. */
  from: string;
  /** The first minute that is no longer quiet. */
  to: string;
  /** The time zone in which both count: that of the computer that saved them. */
  tz: string;
  /** Whether calls still ring. */
  calls: boolean;
}

const clock = textUpTo(5);

export const quietHours = shape<QuietHours>({
  from: clock,
  to: clock,
  tz: textUpTo(64),
  calls: or(flag, false),
});
