import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { Friend, FriendLists } from "../../../../bridge/records/Friend";
import type { Presence } from "../../../../bridge/records/Presence";
import { nimbro } from "../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../../tests/pages/orders";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend, aPresence } from "../../../../tests/records";
import { PACE_MS } from "../../../foundation/answers/paced";
import { useFriends } from "../../../people/basics/friends";
import { usePresence } from "../../../people/basics/presence";
import { friendHandlers } from "../events/friends";
import { run, toggleOnlineAlert } from "./actions";
import { refreshFriends } from "./load";

vi.mock("../../../foundation/sounds/playback");

const inShort = ({ friends, incoming }: FriendLists, presenceOf: (friend: Friend) => unknown) => ({
  friends: friends.map((friend) => [friend.id, friend.onlineAlert, presenceOf(friend)]),
  incoming: incoming.map(({ id }) => id),
});

/** A server on which Theo and Noor are my friends and Ivy wants to be, and a page that knows it. */
function begin() {
  signIn();
  const person = (id: string) => aFriend({ id, onlineAlert: false, presence: aPresence() });
  let lists: FriendLists = {
    friends: [person("theo"), person("noor")],
    incoming: [person("ivy")],
    outgoing: [],
    blocked: [],
  };
  const change = (changes: Partial<FriendLists>) => {
    lists = { ...lists, ...changes };
    return ok(null);
  };
  const changeTheo = (changes: Partial<Friend>) =>
    change({
      friends: lists.friends.map((one) => (one.id === "theo" ? { ...one, ...changes } : one)),
    });

  const befriendIvy = () => change({ friends: [...lists.friends, person("ivy")], incoming: [] });

  const held: Promise<ApiResult<FriendLists>>[] = [];
  vi.spyOn(nimbro.friends, "list").mockImplementation(
    () => held.pop() ?? aMoment().then(() => ok(lists)),
  );
  vi.spyOn(nimbro.conversations, "list").mockResolvedValue(ok([]));
  void refreshFriends();

  const events: Presence[] = [];
  const steps = {
    load: () =>
      callInSteps<ApiResult<FriendLists>>(
        (call) => {
          held.push(call);
          void refreshFriends();
        },
        () => ok(lists),
      ),
    accept: () => callInSteps<ApiResult<null>>((call) => run("ivy", () => call), befriendIvy),
    acceptUnheard: () =>
      callInSteps<ApiResult<null>>(
        (call) => run("ivy", () => call),
        () => {
          befriendIvy();
          return NOT_REACHED;
        },
      ),
    remove: () =>
      callInSteps<ApiResult<null>>(
        (call) => run("noor", () => call),
        () => change({ friends: lists.friends.filter(({ id }) => id !== "noor") }),
      ),
    alert: () =>
      callInSteps<ApiResult<{ mode: "selected" }>>(
        (call) => {
          vi.spyOn(nimbro.friends, "setOnlineAlert").mockReturnValue(call);
          void toggleOnlineAlert("theo", true);
        },
        () => {
          changeTheo({ onlineAlert: true });
          return ok({ mode: "selected" });
        },
      ),
    presence: () => [
      () => {
        const presence = aPresence({ status: "dnd" });
        changeTheo({ presence });
        events.push(presence);
      },
      () => {
        const [presence = aPresence()] = events;
        friendHandlers.presence?.({ type: "presence", userId: "theo", ...presence });
      },
    ],
  };

  async function faultAtEnd() {
    vi.advanceTimersByTime(PACE_MS);
    await aMoment();
    const { presence } = usePresence.getState();
    const now = useFriends.getState().lists;
    const shown = now && inShort(now, ({ id }) => presence.get(id)?.status);
    const server = inShort(lists, (friend) => friend.presence?.status);
    return JSON.stringify(shown) === JSON.stringify(server) ? null : { shown, server };
  }
  return { steps, faultAtEnd };
}

type StepName = keyof ReturnType<typeof begin>["steps"];

test.each<StepName[][]>([
  [["load", "accept", "alert"]],
  [["load", "accept", "remove"]],
  [["load", "acceptUnheard", "remove"]],
  [["load", "alert", "presence"]],
])("friends end as the server has them: %j", async (names) => {
  vi.useFakeTimers({ now: new Date(NOW), toFake: ["setTimeout", "clearTimeout", "Date"] });
  const faults = await inEveryOrder(() => {
    const { steps, faultAtEnd } = begin();
    return { steps: names.map((name) => steps[name]()), faultAtEnd };
  });
  expect(faults).toEqual([]);
});
