import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, isShown, press, type, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useBeside } from "../beside";
import { Forum } from "./Forum";

const forum = aNebula({ kind: "forum", name: "trip-reports" });
const constellation = aConstellation({ nebulas: [forum] });
const signal: Thread = {
  id: "s1",
  nebulaId: forum.id,
  parentMessageId: null,
  title: "Newts",
  tagIds: [],
  authorId: null,
  replyCount: 0,
  createdAt: "2025-03-03T12:00:00.000Z",
  lastMessageAt: "2025-03-03T12:00:00.000Z",
  closed: false,
  pinned: false,
  answerMessageId: null,
  preview: null,
  recentIds: [],
  following: true,
  unread: 0,
};
const page = ok({ threads: [signal], hasMore: false });

const asked = () =>
  host.calls("constellations.request").map(([method, path]) => {
    const [, rest = ""] = String(path).split(constellation.id);
    return `${method} ${rest.replace(forum.id, "forum")}`;
  });

beforeEach(() => {
  signIn();
  vi.useFakeTimers();
});

async function open(answer: Parameters<typeof host.answers<"constellations.request">>[1] = page) {
  const { unmount } = await openIn(<Forum nebula={forum} />, constellation);
  host.answers("constellations.request", answer);
  await wait(0);
  return unmount;
}

test("the list is asked for what is typed once that rests, and again once the line is back", async () => {
  await open(NOT_REACHED);
  expect([isShown("Newts"), alerts()]).toEqual([false, [NOT_REACHED.message]]);
  host.answers("constellations.request", page);
  await host.sends({ type: "connection", connected: true });
  await wait(500);
  expect([isShown("Newts"), alerts()]).toEqual([true, []]);

  const before = asked().length;
  host.answers("constellations.request", ok({ threads: [], hasMore: false }));
  await type("Search signals", "it's");
  await type("Search signals", "it's * ");
  await wait(250);
  expect(asked().slice(before)).toEqual(["GET /nebulas/forum/threads?q=it%27s+%2A&sort=activity"]);
  expect(isShown("No signals match.")).toBe(true);
});

async function write(): Promise<void> {
  await press("+ New signal");
  await type("Title", "Herons");
  await type("Message", " Three of them ");
  await press("Send signal");
}

test("a signal whose first words are refused goes again, and its writer keeps them", async () => {
  await open();
  const answerStart = host.holds("constellations.request");
  const answerSend = host.holds("conversations.send");
  await write();
  await settle(() => fireEvent.keyDown(document.body, { key: "Escape" }));
  expect(button("Cancel").disabled).toBe(true);
  await answerStart(ok({ thread: signal }));
  await answerSend({ ...REFUSED, message: "Not here." });
  expect(host.calls("conversations.send")).toEqual([
    [forum.conversationId, "Three of them", null, null, { threadId: "s1" }],
  ]);
  expect(asked().at(-1)).toBe("DELETE /threads/s1");
  expect([alerts(), screen.getByLabelText<HTMLInputElement>("Title").value]).toEqual([
    ["Not here."],
    "Herons",
  ]);
});

test("the first words follow, and nothing opens, when the writer is led away meanwhile", async () => {
  const leave = await open();
  const answerStart = host.holds("constellations.request");
  await write();
  leave();
  await answerStart(ok({ thread: signal }));
  expect(host.calls("conversations.send")).toHaveLength(1);
  expect(useBeside.getState().thread).toBeNull();
});
