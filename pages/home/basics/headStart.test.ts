import { expect, test, vi } from "vitest";
import { host } from "../../../tests/pages/host";
import { friendLists, NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { EMPTY_SOCIAL } from "../../people/basics/social";
import { askAhead, askFor } from "./headStart";

test.each([
  { after: 299, answer: ok(EMPTY_SOCIAL), chats: 299 },
  { after: 299, answer: NOT_REACHED, chats: 299 },
  { after: 1000, answer: ok(EMPTY_SOCIAL), chats: 300 },
])("who is free or live is known $after ms after the chats", async ({ after, answer, chats }) => {
  vi.useFakeTimers({ now: 0 });
  host.answers("conversations.list", ok([]));
  host.answers("friends.list", ok(friendLists()));
  const give = host.holds("social.get");
  askAhead();
  const came = Promise.all(
    (["chats", "social"] as const).map((name) => askFor(name).then(() => Date.now())),
  );
  await vi.advanceTimersByTimeAsync(after);
  await give(answer);
  expect(await came).toEqual([chats, after]);
});
