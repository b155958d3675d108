import { render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { field, press, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aConversation, aUser } from "../../../tests/records";
import { useConversations } from "../../chat/basics/conversations";
import { openGroupSettings } from "../state/chats/groups";
import { GroupPeople, GroupSettings } from "./groups";
// Loaded ahead, so that no test waits for it.
import "../../chat/groups/dialogs/GroupPeopleDialog";
import "../../chat/groups/dialogs/GroupSettingsDialog";

test("the settings make way for picking friends, and go for good with their group", async () => {
  const me = aUser();
  const group = aConversation({ kind: "group", partner: null, name: "Walkers" });
  const listed = (...chats: [] | [typeof group]) =>
    settle(() =>
      useConversations.setState({ byId: new Map(chats.map((chat) => [chat.id, chat])) }),
    );
  const open = () =>
    screen.queryAllByRole("dialog").map((each) => each.querySelector("h2")?.textContent);

  signIn(me);
  await listed(group);
  openGroupSettings(group);
  render(
    <>
      <GroupPeople />
      <GroupSettings me={me} />
    </>,
  );
  await settle(vi.dynamicImportSettled);
  await type("Group name", "Run");
  await press("Add people");
  expect(open()).toEqual(["Add people to Walkers"]);
  await press("Cancel");
  expect([open(), field("Group name").value]).toEqual([["Group settings"], "Run"]);

  await press("Add people");
  await listed();
  await listed(group);
  expect(open()).toEqual([]);
});
