/** A person, as lists and events carry them. */
export interface User {
  id: string;
  username: string;
  displayName: string;
  avatarVersion: string | null;
}

/** The person at this computer, as the server describes them at sign-in. */
export interface SignedInUser extends User {
  /** Set on an account that its family manages. */
  restricted?: boolean;
}
