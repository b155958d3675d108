import { flag, id, nullable, optional, or, orNull, shape, text, timeOrLongAgo } from "../shape";

export interface AccountDetails {
  email: string;
  /** Absent when the server does not say. */
  emailVerified?: boolean;
  /** A new address that waits for its link to be opened. */
  pendingEmail?: string | null;
  /** The person's family manages the account. */
  restricted?: boolean;
}

export interface SignedInDevice {
  /** The id of the session. */
  id: string;
  /** It is this app on this computer. */
  current: boolean;
  online: boolean;
  deviceName: string | null;
  lastUsedAt: string;
  createdAt: string;
  /** "ios", "android", "web", or anything else for the desktop app. */
  platform?: string;
  appVersion?: string | null;
}

export const accountDetails = shape<AccountDetails>({
  email: text,
  emailVerified: optional(flag),
  pendingEmail: nullable(text),
  restricted: optional(flag),
});

export const signedInDevice = shape<SignedInDevice>({
  id,
  current: or(flag, false),
  online: or(flag, false),
  deviceName: orNull(text),
  lastUsedAt: timeOrLongAgo,
  createdAt: timeOrLongAgo,
  platform: optional(text),
  appVersion: nullable(text),
});
