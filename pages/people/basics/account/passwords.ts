/** What a new password is measured by, in the order in which it is told. */
export const PASSWORD_RULES = [
  { id: "length", label: "At least 8 characters", pattern: /^.{8}/s, required: true },
  { id: "number", label: "One number", pattern: /[0-9]/, required: true },
  { id: "letter", label: "One letter", pattern: /\p{L}/u, required: true },
  { id: "symbol", label: "One symbol (!@#$)", pattern: /[^\p{L}\p{N}\s]/u, required: false },
] as const;

/** By the number of rules met. */
export const STRENGTH_LABELS = ["", "Weak", "Fair", "Good", "Strong"] as const;

export const strengthOf = (password: string) =>
  PASSWORD_RULES.filter(({ pattern }) => pattern.test(password)).length;

/** The label of the first rule that the password has to meet and does not. */
export const missingRule = (password: string) =>
  PASSWORD_RULES.find(({ pattern, required }) => required && !pattern.test(password))?.label;
