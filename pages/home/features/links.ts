import { startLinks } from "../state/intake/links";
import type { Feature } from "./feature";

/** Friend links and invites that lead here from outside. */
export const links: Feature = {
  starts: [startLinks],
};
