/** A link that the system handed to the app: a friend's link, or an invite to a constellation. */
export interface DeepLink {
  kind: "friend" | "constellation";
  code: string;
}
