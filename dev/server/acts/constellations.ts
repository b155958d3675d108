// Communities, for people without a window.
import { constellationsOf } from "../world/constellations/constellation";
import { keepFolders } from "../world/constellations/folders";
import { followAnnouncements } from "../world/constellations/follows";
import {
  changeConstellation,
  createConstellation,
  setBanner,
} from "../world/constellations/founding";
import {
  answerRequest,
  celebrateMilestone,
  joinConstellation,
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
import { addRole } from "../world/constellations/roles";
import { setDiscordRoom, shareInVoice } from "../world/constellations/voice";
import type { World } from "../world/world";

export const CONSTELLATION_ACTS = {
  createConstellation,
  constellationsOf,
  changeConstellation,
  setBanner,
  addMember,
  dropMember,
  joinConstellation,
  answerRequest,
  celebrateMilestone,
  addRole,
  addCategory,
  addNebula,
  changeNebula,
  removeNebula,
  pinNebula: (_: World, ...pin: Parameters<typeof pinNebula>) => pinNebula(...pin),
  arrangeNebulas: arrange,
  shareInVoice,
  setDiscordRoom,
  followAnnouncements,
  keepFolders,
};
