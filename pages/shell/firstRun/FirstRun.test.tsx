/*
 * Opens the greeting over the main screen with its real dynamic imports and reads two things back:
 * whether a dialog stands there, and which version localStorage holds as seen. That stored mark is
 * what carries over from one mounting to the next, so the first test mounts three times: notes
 * left open, notes closed with their button, and notes gone.
 */
import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { press } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { latestWhatsNew } from "../../settings/basics/news/unseen";
import { FirstRun } from "./FirstRun";
import { startWelcomeFlow } from "./welcomeMark";

const SEEN = "nimbro.whatsNew.seen";

beforeEach(() => localStorage.clear());

async function open() {
  const nothing = () => {};
  const shown = render(<FirstRun me={aUser()} onFriendsChanged={nothing} onStatusText={nothing} />);
  // The table comes first, and then the dialog.
  for (let load = 0; load < 2; load++) {
    await vi.dynamicImportSettled();
    await settle();
  }
  return shown;
}

test("after an update the notes show until they are closed, once", async () => {
  signIn();
  localStorage.setItem(SEEN, "0.11");
  // On the desktop no outside app can ask, whatever lies there.
  sessionStorage.setItem("nimbro.oauthRequest", "client=moss");
  // Leaving without a press must keep the old mark, so that the notes come again.
  (await open()).unmount();
  expect(localStorage.getItem(SEEN)).toBe("0.11");
  const { unmount } = await open();
  await press("Got it");
  expect([screen.queryByRole("dialog"), localStorage.getItem(SEEN)]).toEqual([
    null,
    latestWhatsNew(),
  ]);
  unmount();
  await open();
  expect(screen.queryByRole("dialog")).toBeNull();
});

test("a new account gets no notes, though its family keeps the welcome from it", async () => {
  const { user } = signIn();
  useMyAccount.setState({ restricted: true });
  // This mark makes the account new to `FirstRun`, which treats the notes as closed from the start
  // and so stores the latest version without a dialog.
  startWelcomeFlow(user.id);
  await open();
  expect([screen.queryByRole("dialog"), localStorage.getItem(SEEN)]).toEqual([
    null,
    latestWhatsNew(),
  ]);
});
