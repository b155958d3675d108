// The main screen's state, running against the host of the unit tests, on a clock that stands still.
import { onTestFinished, vi } from "vitest";
import type { ApiFailure } from "../../bridge/records/ApiResult";
import type { AppEvent } from "../../bridge/records/AppEvent";
import type { Conversation } from "../../bridge/records/Conversation";
import type { FriendLists } from "../../bridge/records/Friend";
import type { NotificationRequest } from "../../bridge/records/NotificationRequest";
import { useConversations } from "../../pages/chat/basics/conversations";
import { setNotificationSettings } from "../../pages/desktop/basics/gate";
import { PACE_MS } from "../../pages/foundation/answers/paced";
import { addLayer } from "../../pages/foundation/layers/stack";
import { startMainScreen } from "../../pages/home/state/start";
import { aConversation, aFriend, aUser } from "../records";
import { host, settle } from "./host";
import { aSession } from "./signIn";

export const NOW = "2025-03-03T15:00:00.000Z";
export const NOT_REACHED: ApiFailure = { ok: false, error: "unreachable", message: "No line." };
export const EXPIRED: ApiFailure = { ok: false, error: "unauthorized", message: "Log in again." };

export const ok = <Data>(data: Data) => ({ ok: true as const, data });

export const friendLists = (changes: Partial<FriendLists> = {}): FriendLists => ({
  friends: [aFriend()],
  incoming: [],
  outgoing: [],
  blocked: [],
  ...changes,
});

export const pass = (ms: number) => settle(() => vi.advanceTimersByTime(ms));

/** Sends the events, and waits until whatever they asked for has been loaded and published. */
export async function happens(...events: AppEvent[]): Promise<void> {
  for (const event of events) await host.sends(event);
  await pass(PACE_MS);
}

/** Something of the window's own lies over everything until the returned function is called. */
export const openDialog = () =>
  addLayer({ rank: 1, element: null, options: () => ({ onClose() {}, modal: true }) });

export const setFocused = (on: boolean) => vi.spyOn(document, "hasFocus").mockReturnValue(on);

export const notified = () =>
  host.calls("notifications.show").map(([request]) => request as NotificationRequest);

export const chatOf = (id: string) => useConversations.getState().byId.get(id);

interface Given {
  user?: ReturnType<typeof aUser>;
  chats?: Conversation[];
  lists?: FriendLists;
}

/** The window is behind others, and the first loads are in. */
export async function openMainScreen(given: Given = {}) {
  const { user = aUser(), chats = [aConversation()], lists = friendLists() } = given;
  vi.useFakeTimers({ now: new Date(NOW) });
  setFocused(false);
  setNotificationSettings({ enabled: true, preview: true });
  host.answers("conversations.list", ok(chats));
  host.answers("friends.list", ok(lists));

  const session = aSession(user);
  const end = startMainScreen(session);
  onTestFinished(() => {
    end();
    // This comes after the common reset, and the end speaks to the host.
    host.reset();
  });
  await pass(PACE_MS);
  return { ...session, end };
}
