import { startJumpList } from "../state/intake/jumpList";
import type { Feature } from "./feature";

export const jumpList: Feature = { start: startJumpList };
