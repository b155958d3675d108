import { render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { hostHas } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import {
  chatOf,
  happens,
  openDialog,
  openMainScreen,
  pass,
  setFocused,
} from "../../../tests/pages/mainScreen";
import { aConversation, aMessage, aUser } from "../../../tests/records";
import { coverFrame, openFromList } from "../state/place";
import { MainView } from "./MainView";

const { id } = aConversation();

test("what comes below another screen is read once that has gone, and no sooner", async () => {
  await openMainScreen();
  hostHas([]);
  setFocused(true);
  openFromList(id);
  render(<MainView me={aUser()} />);
  await vi.dynamicImportSettled();
  await pass(0);
  const seen = () => [host.calls("conversations.markRead").length, chatOf(id)?.unreadCount];
  expect(seen()).toEqual([1, 0]);

  let uncover = () => {};
  await settle(() => (uncover = coverFrame(() => {})));
  for (const message of ["a", "b"])
    await happens({ type: "message:new", message: aMessage({ id: message }) });
  // A dialog of that other screen.
  openDialog()();
  await pass(0);
  expect(seen()).toEqual([1, 2]);
  await settle(uncover);
  await pass(1000);
  expect(seen()).toEqual([2, 0]);
});
