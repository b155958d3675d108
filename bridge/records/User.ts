import { flag, id, optional, or, orNull, shape, textUpTo, uuid } from "../shape";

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

export const user = shape<User>({
  id,
  username: or(textUpTo(40), ""),
  displayName: or(textUpTo(64), ""),
  avatarVersion: orNull(textUpTo(64)),
});

/** Somebody whom the server names by themselves: without a proper id they are nobody. */
export const namedUser = shape<User>({ ...user.fields, id: uuid });

export const signedInUser = shape<SignedInUser>({ ...user.fields, restricted: optional(flag) });
