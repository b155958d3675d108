import { askFor } from "../operation";
import type { DeepLink } from "../records/DeepLink";

/** Links that the system handed to the app. */
export const links = {
  /** The newest link that nobody has taken; each is handed out once. */
  take: askFor<[], DeepLink | null>(null),
};
