import { startJumpList } from "../state/intake/jumpList";
import type { Feature } from "./feature";

/** What people choose in the jump list or the dock menu. */
export const jumpList: Feature = {
  starts: [startJumpList],
};
