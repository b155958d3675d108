/**
 * Pairs each audience value with its label; `as const` keeps the values as literal types.
 */
export const AUDIENCE_CHOICES = [
  { value: "everyone", label: "Everyone" },
  { value: "friends", label: "Friends" },
  { value: "only_me", label: "Only me" },
] as const;
