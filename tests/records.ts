import type { SignedInUser } from "../bridge/records/User";

export const aUser = (changes: Partial<SignedInUser> = {}): SignedInUser => ({
  id: "5d1c7a52-3b0e-4c6f-9a47-0e8b2f6d91c3",
  username: "mira",
  displayName: "Mira Okafor",
  avatarVersion: null,
  ...changes,
});
