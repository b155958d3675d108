import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { useScreen } from "../../screen";
import { WelcomeFlow } from "./WelcomeFlow";

const STATUS = "What are you up to? (optional)";
const USERNAME = "Their username";
const COPY = "Copy your invite link";

const told = { onFriendsChanged: vi.fn(), onStatusText: vi.fn(), onDone: vi.fn() };
const dialog = () => screen.getByRole("dialog");
const shows = (text: string) => screen.queryByText(text) !== null;
/** Its heading names the dialog and has the focus. */
function step(): string | null | undefined {
  const heading = document.activeElement;
  return dialog().getAttribute("aria-labelledby") === heading?.id ? heading?.textContent : null;
}

async function open(user = aUser()) {
  useScreen.setState({ name: "app", user, session: 1 }, true);
  const session = signIn(user);
  render(<WelcomeFlow me={user} {...told} />);
  return session;
}

async function findFriends() {
  const session = await open();
  await press("Next");
  await press("Next");
  return session;
}

beforeEach(() => {
  for (const each of Object.values(told)) each.mockClear();
});

test("three steps lead to the closing card, and the status goes out on each pass", async () => {
  await open(aUser({ displayName: "  " }));
  expect(step()).toBe("Welcome to Nimbro, mira!");
  await type(STATUS, "  ");
  await press("Next");
  expect([step(), told.onStatusText.mock.calls]).toEqual(["Pick your look", []]);

  await press("Back");
  await type(STATUS, " Out for a walk ");
  await settle(() => field(STATUS).form?.requestSubmit());
  await press("Back");
  await press("Next");
  expect(told.onStatusText.mock.calls).toEqual([["Out for a walk"], ["Out for a walk"]]);

  expect(host.calls("friends.myLink")).toEqual([]);
  await press("Next");
  expect([step(), host.calls("friends.myLink").length]).toEqual(["Find your friends", 1]);
  await press("Start chatting");
  expect(step()).toBe("You’re all set. Glow on!");
  expect([screen.queryByText("Skip for now"), told.onDone.mock.calls]).toEqual([null, []]);
  await press("Start chatting");
  expect(told.onDone).toHaveBeenCalledOnce();
});

test("a press beside the dialog leaves it open; Escape ends it", async () => {
  await open();
  fireEvent.pointerDown(dialog().parentElement as Element);
  expect(told.onDone).not.toHaveBeenCalled();
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(told.onDone).toHaveBeenCalledOnce();
});

describe("a friend's name", () => {
  test.each([
    ["@theo", "accepted", "You and @theo are friends now!"],
    [" theo ", "pending", "Request sent to @theo. They’ll show up once they accept."],
  ])("typed as '%s' and answered %s", async (typed, status, note) => {
    host.answers("friends.sendRequest", ok({ status }));
    await findFriends();
    await type(USERNAME, " @ ");
    await press("Add friend");
    await type(USERNAME, typed);
    await press("Add friend");
    expect(host.calls("friends.sendRequest")).toEqual([["theo"]]);
    expect([shows(note), field(USERNAME).value]).toEqual([true, ""]);
    expect(told.onFriendsChanged).toHaveBeenCalledOnce();
  });

  test("that is typed while the last is on its way stays, as does a refused one", async () => {
    const answer = host.holds("friends.sendRequest");
    await findFriends();
    await type(USERNAME, "theo");
    await press("Add friend");
    expect(button("Adding…").disabled).toBe(true);
    await type(USERNAME, "noor");
    await answer(ok({ status: "pending" }));
    expect(field(USERNAME).value).toBe("noor");

    host.answers("friends.sendRequest", NOT_REACHED);
    await press("Add friend");
    expect([shows("No line."), field(USERNAME).value]).toEqual([true, "noor"]);
  });
});

test("the link and the e-mail share one note", async () => {
  const answer = host.holds("friends.myLink");
  const write = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("No"));
  const onInvited = vi.fn();
  window.addEventListener("nimbro:invited", onInvited);
  await findFriends();
  await press(COPY);
  expect([shows("Your link is still being made."), write.mock.calls]).toEqual([true, []]);
  await answer(ok({ code: "mira-Ab12Cd", joined: 0 }));
  await press(COPY);
  expect(shows("Couldn't copy the link.")).toBe(true);

  host.answers("friends.invite", ok(null));
  await press("Email an invite instead");
  expect(document.activeElement).toBe(field("Their email"));
  await type("Their email", "robin@moss.example");
  await press("Send");
  expect([shows("Invite sent to robin@moss.example."), shows("Couldn't copy the link.")]).toEqual([
    true,
    false,
  ]);

  await press(COPY);
  expect([shows("Copied!"), onInvited.mock.calls.length]).toEqual([true, 2]);
  expect(write).toHaveBeenLastCalledWith("https://nimbro.example/i/mira-Ab12Cd");
  window.removeEventListener("nimbro:invited", onInvited);
});

test("a link that could not be had is asked for again by the next press", async () => {
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  host.answers("friends.myLink", NOT_REACHED);
  await findFriends();
  host.answers("friends.myLink", ok({ code: "mira-Ab12Cd", joined: 0 }));
  await press(COPY);
  expect([shows("No line."), write.mock.calls]).toEqual([true, []]);
  await press(COPY);
  expect([shows("No line."), shows("Copied!")]).toEqual([false, true]);
});
