/** Friends, their presence, and one's own account. */
export type PeopleEvent =
  { type: "friends:changed" } | { type: "account:changed" } | { type: "social:changed" };
