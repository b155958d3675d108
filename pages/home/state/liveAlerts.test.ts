import { beforeEach, expect, test, vi } from "vitest";
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { ToastButtonId } from "../../../bridge/records/NotificationRequest";
import { ONGOING } from "../../../tests/pages/calls";
import { host, settle } from "../../../tests/pages/host";
import {
  happens,
  NOT_REACHED,
  notified,
  openMainScreen,
  setFocused,
} from "../../../tests/pages/mainScreen";
import { aFriend } from "../../../tests/records";
import { useCalls } from "../../calls/basics/store";
import { setNotificationSettings } from "../../desktop/basics/gate";
import { playSound } from "../../foundation/sounds/playback";
import { friendLive } from "../../people/basics/friendsLive";
import { takeStreamPress, useLiveAlert, watchTogether } from "./liveAlerts";
import { usePlace } from "./place";

vi.mock("../../foundation/sounds/playback");
beforeEach(() => void vi.resetAllMocks());

const friend = aFriend();
type LiveEvent = AppEventOf<"friend:live">;

const streamOf = (title = ""): FriendLiveStream => ({
  userId: friend.id,
  source: "twitch",
  title,
  game: null,
  url: "https://www.twitch.tv/theo",
  startedAt: "",
});
const wentLive = (live: FriendLiveStream | null, changes: Partial<LiveEvent> = {}): LiveEvent => ({
  type: "friend:live",
  userId: friend.id,
  source: "twitch",
  live,
  alert: true,
  showLive: true,
  headerVersion: null,
  ...changes,
});

function callRuns(phase: "connected" | "connecting"): void {
  const chat = { kind: "dm", title: friend.displayName, people: [friend] } as const;
  const current = { conversationId: "dm", chat, call: ONGOING, video: false, phase };
  useCalls.setState({ current: { ...current, problem: null, partnerAway: false } });
}

const problem = () => useLiveAlert.getState().alert?.problem;
const opened = () => vi.mocked(window.open).mock.calls.flat();

test("an alert sounds, shows its card, and notifies only from behind", async () => {
  await openMainScreen();
  await happens(wentLive(streamOf()));
  callRuns("connected");
  setFocused(true);
  await happens(wentLive(streamOf("Moths")));
  setFocused(false);
  await happens(wentLive(streamOf("Ferns")));

  const sounds = vi.mocked(playSound).mock.calls.flat();
  expect(sounds.filter((sound) => sound === "friendOnline")).toHaveLength(3);
  expect(useLiveAlert.getState().alert?.stream.title).toBe("Ferns");
  const open = { id: "open", label: "Open on Twitch" };
  const mute = { id: "mute-live", label: "Mute Theo's live alerts" };
  const watch = { id: "watch", label: "Watch together", style: "success" };
  const title = "Theo Lindqvist went live on Twitch";
  expect(notified()).toMatchObject([
    { title, body: "Watch Theo on Twitch", rich: { buttons: [open, mute] } },
    { title, body: "Ferns", rich: { buttons: [watch, open, mute] } },
  ]);
});

test.each<[string, Partial<LiveEvent>, boolean]>([
  ["without an alert", { alert: false }, true],
  ["of a stranger", { userId: "stranger" }, true],
  ["while notifications are off", {}, false],
])("news %s only change who is live", async (_, changes, enabled) => {
  await openMainScreen();
  setNotificationSettings({ enabled, preview: true });
  const event = wentLive(streamOf(), changes);
  await happens(event);
  expect([friendLive(event.userId), useLiveAlert.getState().alert, notified()]).toEqual([
    event.live,
    null,
    [],
  ]);
  expect(playSound).not.toHaveBeenCalled();
});

test("a stream is watched in the call, and its card tells why not", async () => {
  await openMainScreen();
  const stream = streamOf();
  await happens(wentLive(stream));
  callRuns("connected");
  host.answers("watch.start", NOT_REACHED);
  await settle(() => watchTogether(stream));
  expect([usePlace.getState().openChatId, problem()]).toEqual(["dm", NOT_REACHED.message]);

  const answer = host.holds("watch.start");
  void watchTogether(stream);
  await happens(wentLive(streamOf("Moths")));
  await answer(NOT_REACHED);
  expect([problem(), host.calls("watch.start").at(-1)]).toEqual([
    null,
    [ONGOING.id, stream.url, "everyone"],
  ]);
});

test.each<[ToastButtonId, muted: number, opens: number]>([
  ["watch", 0, 1],
  ["open", 0, 1],
  ["mute-live", 1, 0],
])("the button %s of a notification, while no call is connected", async (button, muted, opens) => {
  vi.spyOn(window, "open").mockReturnValue(null);
  await openMainScreen();
  await happens(wentLive(streamOf()));
  callRuns("connecting");
  const press = { kind: "live", id: friend.id, conversationId: null, button };
  await settle(() => takeStreamPress(press));
  await happens(wentLive(null));
  await settle(() => takeStreamPress(press));

  const changes = host.calls("tools.request").filter(([method]) => method === "PUT");
  expect([changes.length, opened()]).toEqual([
    muted * 2,
    Array(opens).fill("https://www.twitch.tv/theo"),
  ]);
});
