// How I arrange my groups, make new ones and change them.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { useConversations } from "../../../chat/basics/conversations";
import type { GroupChanges } from "../../../chat/groups/GroupChanges";
import { reload } from "../../../foundation/answers/bursts";
import { whereDialogAsked } from "../../../foundation/answers/lateAnswers";
import { sessionStore } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { openFromList, usePlace } from "../place";
import { withChat, withPatches, withRaised } from "./list";
import { chatList, refreshConversations } from "./load";

const { conversations } = nimbro;

interface Groups {
  /** Why the order of my groups could not be saved. */
  notice: string | null;
  /** Friends are being picked: for this group, or for a new one. */
  picking: { groupId: string | null } | null;
  /** The group whose settings are open. */
  settingsFor: string | null;
}

export const useGroups = sessionStore<Groups>(() => ({
  notice: null,
  picking: null,
  settingsFor: null,
}));

export const startGroup = () => useGroups.setState({ picking: { groupId: null } });
export const openGroupSettings = ({ id }: Conversation) => useGroups.setState({ settingsFor: id });

/** `ids` are all my groups in their new order. */
export async function reorderGroups(ids: string[]): Promise<void> {
  const places = ids.map((id, groupPosition) => [id, { groupPosition }] as const);
  const result = await chatList.change("groups", {
    show: (list) => withPatches(list, places),
    // The server refuses an order that names a group which I have left since.
    send: ({ byId }) => nimbro.conversations.orderGroups(ids.filter((id) => byId.has(id))),
    tell: (notice) => useGroups.setState({ notice }),
  });
  if (result?.ok) useGroups.setState({ notice: null });
}

const problemOf = (answer: ApiResult<unknown> | null) =>
  answer && !answer.ok && answer.error !== "unauthorized" ? answer.message : null;

/**
 * Changes one part of a group, and raises the group. The list takes only that part of the answer: it
 * hears of the rest by events, which may be newer.
 */
function change<Answer extends Conversation | null>(
  { id }: Conversation,
  part: "name" | "members" | "photoVersion",
  ask: () => Promise<ApiResult<Answer>>,
) {
  return chatList.change(`${part}:${id}`, {
    send: ask,
    takesLong: part === "photoVersion",
    take(list, answer) {
      if (!answer) return list;
      const { name, members, memberCount } = answer;
      const fields = part === "name" ? { name } : { members, memberCount };
      return withRaised(withPatches(list, [[id, fields]]), new Set([id]));
    },
  });
}

async function make(friendIds: string[], name: string | null) {
  const answer = await chatList.write(conversations.createGroup(friendIds, name));
  if (answer?.ok) chatList.hear((list) => withChat(list, answer.data));
  return answer;
}

/**
 * Friends were picked for a group, whose chat is to open. From the open dialog it always does; once
 * that was closed, only where its person still is.
 */
async function thenOpen(asking: Promise<ApiResult<Conversation> | null>): Promise<string | null> {
  const [answer, isHere, isOpen] = await whereDialogAsked(
    asking,
    useGroups,
    ({ picking }) => picking,
    usePlace.getState,
  );
  if (!answer?.ok) return problemOf(answer);
  if (isOpen) useGroups.setState({ picking: null });
  // I may have been removed from it meanwhile.
  if (isHere && useConversations.getState().byId.has(answer.data.id)) openFromList(answer.data.id);
  return null;
}

/** The list shows a new photo, and that somebody has gone, once it is loaded again. */
async function thenReload(asking: Promise<ApiResult<null> | null>): Promise<string | null> {
  const answer = await asking;
  if (answer?.ok) reload(refreshConversations);
  return problemOf(answer);
}

export const groupChanges: GroupChanges = {
  create: (friendIds, name) => thenOpen(make(friendIds, name)),
  add: (group, friendIds) =>
    thenOpen(change(group, "members", () => conversations.addMembers(group.id, friendIds))),
  rename: async (group, name) =>
    problemOf(await change(group, "name", () => conversations.renameGroup(group.id, name))),
  setPhoto: (group, webp) =>
    thenReload(
      change(group, "photoVersion", () =>
        conversations.setGroupPhoto(group.id, webp, "image/webp"),
      ),
    ),
  removePhoto: (group) =>
    thenReload(change(group, "photoVersion", () => conversations.removeGroupPhoto(group.id))),
  removeMember: (group, person) =>
    thenReload(change(group, "members", () => conversations.removeMember(group.id, person.id))),
};
