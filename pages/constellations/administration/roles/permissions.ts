import type { Permission } from "../../basics/rights";

interface Entry {
  id: Permission;
  label: string;
  about?: string;
}

/** All that a role can allow. The server knows them by the same ids. */
export const PERMISSIONS: readonly Entry[] = [
  { id: "deleteMessages", label: "Delete messages", about: "Anyone's, in every nebula" },
  {
    id: "timeoutKick",
    label: "Time out and kick members",
    about: "Members only, never Admins or the Owner",
  },
  { id: "ban", label: "Ban people", about: "They can't come back until they're unbanned" },
  { id: "muteVoice", label: "Mute people in voice nebulas" },
  {
    id: "manageNebulas",
    label: "Manage nebulas and categories",
    about: "Create, rename, reorder, delete",
  },
  { id: "invite", label: "Invite people" },
  {
    id: "approveRequests",
    label: "Approve join requests",
    about: "When people ask to join from the directory",
  },
  { id: "manageRoles", label: "Manage roles below this one" },
  {
    id: "manageConstellation",
    label: "Edit constellation settings",
    about: "Name, icon, color, description, who can join",
  },
  {
    id: "events",
    label: "Create events",
    about: "Plan events with RSVP in nebulas they can post in",
  },
  {
    id: "mentionEveryone",
    label: "Mention @everyone, @here and all roles",
    about: "Without it, @everyone is plain text",
  },
  {
    id: "manageEmoji",
    label: "Manage emoji & stickers",
    about: "Add, rename and remove the constellation’s own",
  },
  {
    id: "manageStages",
    label: "Manage stages",
    about: "Start and end stages, invite people up to speak, move speakers to the audience",
  },
  {
    id: "runGames",
    label: "Run Campfire games",
    about: "Create tabletop campaigns and be a game master in any",
  },
];
