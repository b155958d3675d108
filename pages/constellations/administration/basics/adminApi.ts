// What those who run a constellation ask of the server. None of it throws.
import type { ConstellationColor } from "../../../../bridge/records/constellations/Constellation";
import type { Visibility } from "../../../../bridge/records/constellations/ConstellationCard";
import type {
  ConstellationDetail,
  Role,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Gate, Nebula } from "../../../../bridge/records/constellations/Nebula";
import type {
  OnboardingProgress,
  OnboardingSettings,
} from "../../../../bridge/records/constellations/Onboarding";
import { nothing } from "../../../../bridge/shape";
import { nimbro } from "../../../foundation/bridge";
import { fresh } from "../../basics/client";
import type { ForumDraft } from "../../basics/forum/forumDraft";
import { ask, nebulaPath } from "../../basics/request";

/** What the server keeps for a forum, of which new tags have no ids yet. */
type SentForum = Omit<ForumDraft, "guidelines" | "newTag"> & { guidelines: string | null };

export type ConstellationChanges = Partial<
  Pick<
    ConstellationDetail,
    "name" | "description" | "type" | "tags" | "accent" | "rules" | "forwarding"
  > & {
    visibility: Visibility;
    color: ConstellationColor;
    /** Only what changes. */
    welcome: Partial<ConstellationDetail["welcome"]>;
  }
>;

interface NewNebula extends Pick<Nebula, "name" | "kind" | "categoryId"> {
  forum?: Partial<SentForum>;
}

export type NebulaChanges = Pick<Nebula, "name" | "topic" | "readOnly" | keyof Gate> &
  Partial<Pick<Nebula, "threadsStaffOnly" | "threadCloseDays" | "stageSpeakerLimit">> & {
    forum?: SentForum;
  };

export type RoleChange = Partial<
  Pick<Role, "name" | "color" | "selfAssign" | "mentionable" | "permissions">
>;

interface SentOnboarding extends OnboardingSettings {
  optionalNebulaIds: string[];
}

const rolePath = (id: string, roleId: string) => `/${id}/roles/${roleId}`;
const categoryPath = (id: string, categoryId: string) => `/${id}/categories/${categoryId}`;

/** Unless said otherwise, each answers the constellation as it has become. */
export const adminApi = {
  update: (id: string, changes: ConstellationChanges) => ask(fresh, "PATCH", `/${id}`, changes),
  /** Answers nothing, like the other ways of a picture: "constellation:updated" tells of it. */
  removeIcon: (id: string) => ask(nothing, "DELETE", `/${id}/icon`),
  setBanner: (id: string, picture: ArrayBuffer, type: string) =>
    nimbro.constellations.setIcon(id, picture, type, "banner"),
  removeBanner: (id: string) => ask(nothing, "DELETE", `/${id}/banner`),
  /** Takes its name, as somebody has typed it. Answers nothing. */
  remove: (id: string, name: string) => ask(nothing, "DELETE", `/${id}`, { name }),
  transfer: (id: string, userId: string) => ask(fresh, "POST", `/${id}/transfer`, { userId }),

  addRole: (id: string, values: Pick<Role, "name" | "color" | "permissions">) =>
    ask(fresh, "POST", `/${id}/roles`, values),
  updateRole: (id: string, roleId: string, change: RoleChange) =>
    ask(fresh, "PATCH", rolePath(id, roleId), change),
  /** The highest first. Those that I may not move are left out. */
  orderRoles: (id: string, ids: readonly string[]) =>
    ask(fresh, "PUT", `/${id}/roles/order`, { ids }),
  removeRole: (id: string, roleId: string) => ask(fresh, "DELETE", rolePath(id, roleId)),

  addNebula: (id: string, values: NewNebula) => ask(fresh, "POST", `/${id}/nebulas`, values),
  updateNebula: (id: string, nebulaId: string, changes: NebulaChanges) =>
    ask(fresh, "PATCH", nebulaPath(id, nebulaId), changes),
  removeNebula: (id: string, nebulaId: string) => ask(fresh, "DELETE", nebulaPath(id, nebulaId)),
  addCategory: (id: string, name: string) => ask(fresh, "POST", `/${id}/categories`, { name }),
  renameCategory: (id: string, categoryId: string, name: string) =>
    ask(fresh, "PATCH", categoryPath(id, categoryId), { name }),
  categoryVisibility: (id: string, categoryId: string, { visibility, roleIds }: Gate) =>
    ask(fresh, "PATCH", categoryPath(id, categoryId), { visibility, roleIds }),
  /** Its nebulas go to another. */
  removeCategory: (id: string, categoryId: string) =>
    ask(fresh, "DELETE", categoryPath(id, categoryId)),

  saveOnboarding: (id: string, settings: SentOnboarding) =>
    ask(fresh, "PUT", `/${id}/onboarding`, settings),
  /** `done` ends the questions that newcomers are asked. */
  answerOnboarding: (id: string, answers: OnboardingProgress["answers"], done: boolean) =>
    ask(fresh, "POST", `/${id}/onboarding/answers`, { answers, done }),
  /** Whether I see one that is optional. */
  showNebula: (id: string, nebulaId: string, shown: boolean) =>
    ask(fresh, "PUT", `/${id}/me/nebulas/${nebulaId}`, { shown }),
};
