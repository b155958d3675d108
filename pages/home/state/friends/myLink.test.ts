import { expect, test, vi } from "vitest";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED, ok, openMainScreen, pass } from "../../../../tests/pages/mainScreen";
import { useToast } from "../../../foundation/toast";
import { COPIED_MS } from "../../../people/basics/copyLink";
import { useFriendsPage } from "../friendsPage";
import { copyMyLink } from "./myLink";

const LINK = ok({ code: "mira-Ab12Cd", joined: 0 });
const takes = () => Promise.resolve();
const refuses = () => Promise.reject(new Error("No"));

test.each([
  ["works", LINK, takes, [true, "1", null]],
  ["finds no server", NOT_REACHED, takes, [false, null, "No line."]],
  ["is refused by the clipboard", LINK, refuses, [false, null, "Couldn't copy the link."]],
])("copying my link %s", async (_, answer, clipboard, expected) => {
  localStorage.clear();
  const { user } = await openMainScreen();
  host.answers("friends.myLink", answer);
  vi.spyOn(navigator.clipboard, "writeText").mockImplementation(clipboard);
  await copyMyLink();

  const invited = localStorage.getItem(`nimbro.invitedSomeone.${user.id}`);
  expect([useFriendsPage.getState().linkCopied, invited, useToast.getState().toast]).toEqual(
    expected,
  );
  await pass(COPIED_MS);
  expect(useFriendsPage.getState().linkCopied).toBe(false);
});
