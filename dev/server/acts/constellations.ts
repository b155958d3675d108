// Communities, for people without a window.
import { constellationsOf } from "../world/constellations/constellation";
import { addPicture, shareSticker } from "../world/constellations/emoji";
import { keepFolders } from "../world/constellations/folders";
import { followAnnouncements } from "../world/constellations/follows";
import { createConstellation } from "../world/constellations/founding";
import {
  answerRequest,
  celebrateMilestone,
  invite,
  joinConstellation,
  makeInviteLink,
} from "../world/constellations/joining";
import { arrange } from "../world/constellations/layout";
import { addMember, dropMember } from "../world/constellations/members";
import {
  addCategory,
  addNebula,
  changeNebula,
  pinNebula,
  removeNebula,
} from "../world/constellations/nebulas";
import { setOnboarding } from "../world/constellations/onboarding";
import { addRole } from "../world/constellations/roles";
import { changeConstellation, setBanner } from "../world/constellations/settings";
import { shareInVoice } from "../world/constellations/voice";
import type { World } from "../world/world";

/**
 * These names join the flat table of actsIn, where the groups spread after this one take
 * precedence: a kick added here would give way to the one in NIGHT_WATCH_ACTS.
 */
export const CONSTELLATION_ACTS = {
  addPicture,
  shareSticker,
  createConstellation,
  constellationsOf,
  changeConstellation,
  setBanner,
  addMember,
  dropMember,
  invite,
  makeInviteLink,
  setOnboarding,
  joinConstellation,
  answerRequest,
  celebrateMilestone,
  addRole,
  addCategory,
  addNebula,
  changeNebula,
  removeNebula,
  // The function itself takes no world, so the first parameter swallows the one that actsIn binds.
  // Without it the world would land in the first real argument and push the others along by one.
  // Parameters keeps the types in step with the function.
  pinNebula: (_: World, ...pin: Parameters<typeof pinNebula>) => pinNebula(...pin),
  arrangeNebulas: arrange,
  shareInVoice,
  followAnnouncements,
  keepFolders,
};
