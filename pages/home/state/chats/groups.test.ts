import { fireEvent } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import { host } from "../../../../tests/pages/host";
import {
  chatOf,
  EXPIRED,
  NOT_REACHED,
  ok,
  openMainScreen,
  pass,
} from "../../../../tests/pages/mainScreen";
import { aConversation, aUser } from "../../../../tests/records";
import { useConversations } from "../../../chat/basics/conversations";
import { PACE_MS } from "../../../foundation/answers/paced";
import { openFromList, usePlace } from "../place";
import { groupChanges, startGroup, useGroups } from "./groups";
import { refreshConversations } from "./load";

vi.mock("../../../foundation/sounds/playback");

const dm = aConversation();
const made = aConversation({ id: "made", kind: "group", partner: null, name: "Walkers" });

const pressSomewhere = () => fireEvent.mouseDown(document.body);
const close = () => useGroups.setState({ picking: null });
const openOther = () => openFromList(dm.id);

test.each<[does: string, steps: (() => unknown)[], opened: string | null]>([
  ["waits", [], "made"],
  ["presses on in the dialog", [pressSomewhere], "made"],
  ["closes the dialog, and waits", [pressSomewhere, close], "made"],
  ["closes it, and presses something", [close, pressSomewhere], null],
  ["follows a notification, and closes it", [openOther, close], dm.id],
  ["closes it, and begins the next group", [close, startGroup], "made"],
])("whether a new group opens for somebody who %s", async (_, steps, opened) => {
  await openMainScreen({ chats: [dm] });
  startGroup();
  const answer = host.holds("conversations.createGroup");
  const outcome = groupChanges.create(["theo"], null);
  for (const step of steps) step();
  const { picking } = useGroups.getState();
  await answer(ok(made));
  expect([await outcome, useConversations.getState().ids[0]]).toEqual([null, "made"]);
  expect(usePlace.getState().openChatId).toBe(opened);
  // The dialog that asked has closed; a newer one stays.
  expect(useGroups.getState().picking).toBe(steps.includes(close) ? picking : null);
});

test("a refused group leaves the dialog open, and says why unless the session has ended", async () => {
  const { onSessionExpired } = await openMainScreen();
  startGroup();
  host.answers("conversations.createGroup", REFUSED);
  expect(await groupChanges.create(["theo"], null)).toBe(REFUSED.message);
  host.answers("conversations.createGroup", EXPIRED);
  expect(await groupChanges.create(["theo"], null)).toBeNull();
  expect([onSessionExpired.mock.calls.length, useGroups.getState().picking]).toEqual([
    1,
    { groupId: null },
  ]);
});

test("a late answer shows nothing older than what was loaded meanwhile, not even for a moment", async () => {
  await openMainScreen({ chats: [dm, made] });
  const answer = host.holds("conversations.renameGroup");
  void groupChanges.rename(made, "Mine");
  host.answers("conversations.list", ok([{ ...made, name: "Theirs, and newer" }, dm]));
  await refreshConversations();

  const names: unknown[] = [];
  const stop = useConversations.subscribe(() => names.push(chatOf("made")?.name));
  await answer(ok({ ...made, name: "Mine" }));
  await pass(PACE_MS);
  stop();
  expect(names.filter((name) => name !== "Theirs, and newer")).toEqual([]);
});

test("the late answer to a rename leaves in the group whoever was added since", async () => {
  await openMainScreen({ chats: [made] });
  const answer = host.holds("conversations.renameGroup");
  void groupChanges.rename(made, "Mine");
  const members = [...made.members, aUser({ id: "theo" })];
  host.answers("conversations.addMembers", ok({ ...made, members }));
  await groupChanges.add(made, ["theo"]);
  // The line has dropped, so nothing mends the list.
  host.answers("conversations.list", NOT_REACHED);
  await answer(ok({ ...made, name: "Mine" }));
  expect([chatOf("made")?.name, chatOf("made")?.members]).toEqual(["Mine", members]);
});

test("of two renames in a row the second is sent after the first, and stays", async () => {
  await openMainScreen({ chats: [made] });
  const names = () => [chatOf("made")?.name, host.calls("conversations.renameGroup").length];
  const answerFirst = host.holds("conversations.renameGroup");
  void groupChanges.rename(made, "First");
  void groupChanges.rename(made, null);
  expect(names()).toEqual(["Walkers", 1]);
  const answerSecond = host.holds("conversations.renameGroup");
  await answerFirst(ok({ ...made, name: "First" }));
  expect(names()).toEqual(["First", 2]);
  await answerSecond(ok({ ...made, name: null }));
  expect(names()).toEqual([null, 2]);
});
