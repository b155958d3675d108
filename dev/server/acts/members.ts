// What the staff of a constellation does with its members.
import { setRoles, timeOut } from "../world/constellations/members";
import { muteInVoice } from "../world/constellations/voice";

export const MEMBER_ACTS = { setRoles, timeOut, muteInVoice };
