/*
 * Plays a person who edits a nickname through the row, against a host whose answers each test sets
 * or holds back. The tests follow the focus, the Escape key, answers that come late and names that
 * wait for their turn. Each one starts signed in, with a host that accepts any nickname, and
 * checks both what is on the page and which calls went out.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, said, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useToast } from "../../../foundation/toast";
import { NicknameRow } from "./NicknameRow";

const LABEL = "Nickname · only you see it";

const buttons = () => screen.getAllByRole("button").map(({ textContent }) => textContent);
/**
 * Sent from the focused element, because where the focus is decides what Escape closes.
 */
const pressEscape = () =>
  settle(() => fireEvent.keyDown(document.activeElement ?? window, { key: "Escape" }));

function show(nickname: string | null = "Mimi") {
  render(<NicknameRow userId="mira" nickname={nickname} placeholder="Mira" />);
}

beforeEach(() => {
  signIn();
  host.answers("profile.setNickname", ok(null));
});

// Typed text, button pressed, name sent: spaces around it go, only spaces mean null, and removing
// ignores what was typed.
test.each([
  ["  Mo ", "Save", "Mo"],
  ["   ", "Save", null],
  ["Mo", "Remove nickname", null],
])("%j and %s", async (typed, name, sent) => {
  show();
  await press("Change nickname");
  expect(field(LABEL).value).toBe("Mimi");
  await type(LABEL, typed);
  await press(name);
  expect(host.calls("profile.setNickname")).toEqual([["mira", sent]]);
  // The form has gone with its focused button, so the row must have taken the focus back.
  expect(document.activeElement).toBe(button("Change nickname"));
});

test("Cancel and Escape leave everything as it was", async () => {
  show(null);
  // Both ways run in one test, so the second pass also shows that the row can be opened again
  // after the first.
  for (const leave of [pressEscape, () => press("Cancel")]) {
    await press("Give them a nickname");
    expect(buttons()).toEqual(["Cancel", "Save"]);
    await type(LABEL, "Mo");
    await leave();
    expect(buttons()).toEqual(["Give them a nickname"]);
  }
  expect(host.calls("profile.setNickname")).toEqual([]);
});

test("Escape ends the editing from within the row, and closes the card from elsewhere", async () => {
  const closeCard = vi.fn();
  render(
    <>
      <OnEscape onEscape={closeCard} />
      <button type="button">Message</button>
    </>,
  );
  show();
  await press("Change nickname");
  // Focus on Save, not in the text field, shows that the whole form counts as within.
  await settle(() => button("Save").focus());
  await pressEscape();
  expect([buttons(), closeCard.mock.calls]).toEqual([["Message", "Change nickname"], []]);

  await press("Change nickname");
  // Message lies outside the form, so the form lets go of Escape and the card's handler gets it,
  // while the editing stays open.
  await settle(() => button("Message").focus());
  await pressEscape();
  expect([field(LABEL).value, closeCard.mock.calls.length]).toEqual(["Mimi", 1]);
});

// Three answers in turn: one for a form that was cancelled, one overtaken by typing, one that
// fails in the open form.
test("a late answer ends only the editing it belongs to, and takes no text away", async () => {
  show();
  const first = host.holds("profile.setNickname");
  await press("Change nickname");
  await press("Save");
  expect([button("Save").disabled, button("Remove nickname").disabled]).toEqual([true, true]);
  await press("Cancel");
  await press("Change nickname");
  await type(LABEL, "Mo");
  await first(NOT_REACHED);
  // The failure belongs to the cancelled form, so the new one shows no alert and keeps "Mo"; the
  // message comes as a toast.
  expect([field(LABEL).value, said("alert")]).toEqual(["Mo", undefined]);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);

  // "Mo" is on its way when the field changes to "Momo", so even a good answer must not close the
  // form.
  const second = host.holds("profile.setNickname");
  await press("Save");
  await type(LABEL, "Momo");
  await second(ok(null));
  expect(field(LABEL).value).toBe("Momo");

  host.answers("profile.setNickname", NOT_REACHED);
  await press("Save");
  expect([field(LABEL).value, said("alert")]).toEqual(["Momo", NOT_REACHED.message]);
});

test("a name waits for the one before it, and is not given by the next person", async () => {
  const { end } = signIn();
  show();
  const answerFirst = host.holds("profile.setNickname");
  // Cancel closes the form but doesn't call back the save, so "Momo" is left waiting behind "Mo".
  for (const name of ["Mo", "Momo"]) {
    await press("Change nickname");
    await type(LABEL, name);
    await press("Save");
    await press("Cancel");
  }
  expect(host.calls("profile.setNickname")).toEqual([["mira", "Mo"]]);
  // Set before the first answer, since that answer lets the second call go out at once.
  const answerSecond = host.holds("profile.setNickname");
  await answerFirst(ok(null));
  expect(host.calls("profile.setNickname")).toEqual([
    ["mira", "Mo"],
    ["mira", "Momo"],
  ]);

  await press("Change nickname");
  await press("Remove nickname");
  // The removal still waits behind "Momo" when the session ends. Its turn comes under the next
  // sign-in, finds its own session ended and makes no call, so the count stays at 2.
  end();
  signIn();
  await answerSecond(ok(null));
  expect(host.calls("profile.setNickname")).toHaveLength(2);
});
