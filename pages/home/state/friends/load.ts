import type { Friend } from "../../../../bridge/records/Friend";
import type { ToastButton } from "../../../../bridge/records/NotificationRequest";
import { shouldNotify } from "../../../desktop/basics/gate";
import { notify } from "../../../desktop/basics/notify";
import { reload } from "../../../foundation/answers/bursts";
import { serverCopy } from "../../../foundation/answers/serverCopy";
import { perSession } from "../../../foundation/answers/session";
import { tryLater } from "../../../foundation/answers/tryLater";
import { playSound } from "../../../foundation/sounds/playback";
import { useFriends } from "../../../people/basics/friends";
import { askFor } from "../../basics/headStart";
import { isRestricted } from "../account";
import { showNotice, useFriendsPage } from "../friendsPage";
import { withLists } from "./lists";
import { takePresences, withPresences } from "./presence";

const ACCEPT: ToastButton = { id: "accept", label: "Accept" };
const DECLINE: ToastButton = { id: "decline-request", label: "Decline" };

const requests = perSession((): { last?: readonly Friend[] } => ({}));

function notifyRequest(person: Friend): void {
  const buttons = isRestricted() ? [DECLINE] : [ACCEPT, DECLINE];
  const request = {
    key: `request:${person.id}`,
    conversationId: null,
    title: person.displayName,
    body: `@${person.username} sent you a friend request`,
  };
  const attribution = "Nimbro · Friend request";
  void notify({ ...request, rich: { kind: "request", attribution, buttons } }, person);
}

/** Those in the first list are no news. */
function announceRequests(now: readonly Friend[]): void {
  const before = requests().last;
  requests().last = now;
  if (!before) return;
  if (now.length > before.length) playSound("friendRequest");
  if (!shouldNotify()) return;
  const known = new Set(before.map(({ id }) => id));
  for (const person of now) if (!known.has(person.id)) notifyRequest(person);
}

async function ask() {
  const [answer, heard] = await withPresences(askFor("friends"));
  return answer.ok ? { ok: true as const, data: { lists: answer.data, heard } } : answer;
}

export const friendLists = serverCopy(useFriends, {
  ask,
  take: (old, { lists }) => withLists(old, lists),
  onAnswer(answer) {
    if (!answer.ok) {
      if (answer.error !== "unauthorized") showNotice(answer.message);
      if (!useFriends.getState().lists) tryLater("friends", () => reload(refreshFriends));
      return;
    }
    const { lists, heard } = answer.data;
    takePresences(lists.friends, heard);
    announceRequests(lists.incoming);
    if (useFriendsPage.getState().notice) useFriendsPage.setState({ notice: null });
  },
});

export const refreshFriends = (): Promise<void> => friendLists.load();
