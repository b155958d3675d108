import { act, fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { friendLists, NOT_REACHED, NOW, ok, pass } from "../../../tests/pages/mainScreen";
import { button, field, press, said, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../tests/records";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useToast } from "../../foundation/toast";
import { useFriends } from "../basics/friends";
import { useSocial } from "../basics/social";
import { HangToast } from "./HangToast";
import { SocialActions } from "./SocialActions";
// Loaded ahead, so that no test waits for it.
import "./HangDialog";

const FREE = "Free to hang";
const STOP = "Stop being free to hang";
/**
 * NOW is at 15:00, so this end is 42 minutes away and shows as "Free · 42 min".
 */
const until = "2025-03-03T15:42:00.000Z";
/**
 * Id, username and name are the same word, so the arguments of a call can be read as names.
 */
const friends = ["Ana", "Kai", "Theo"].map((displayName) =>
  aFriend({ id: displayName, username: displayName, displayName }),
);

const nothing = () => {};
const ACTIONS = <SocialActions onGoLive={nothing} onManageLive={nothing} />;
const isOpen = () => screen.queryByRole("dialog") !== null;
const minutes = () => screen.queryByText(/^Free · /)?.textContent ?? null;
const choose = (name: RegExp) => settle(() => fireEvent.click(screen.getByRole("radio", { name })));
const tick = (name: string) =>
  settle(() => fireEvent.click(screen.getByRole("checkbox", { name })));

/**
 * The dialog comes from a dynamic import, which has to settle before its content can be queried.
 */
async function openDialog(): Promise<void> {
  await press(FREE);
  await act(vi.dynamicImportSettled);
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
  // Has to follow the fake timers: only then does Date.now() give NOW, and the clock store starts
  // at the same instant.
  useMinuteClock.setState({ now: Date.now() });
  signIn();
  useFriends.setState({ lists: friendLists({ friends }) });
});

test("picks outlive a search and a change of mind, and go out in their order", async () => {
  render(ACTIONS);
  await openDialog();
  await choose(/Pick friends/);
  expect(document.activeElement).toBe(field("Find a friend"));
  expect(button("Tell friends").disabled).toBe(true);
  await tick("Theo");
  await tick("Ana");
  // Leaves Kai alone in the list, as case and the leading space don't count. Theo and Ana are
  // ticked but out of sight, and must still be picked later.
  await type("Find a friend", " KA");
  expect(screen.getAllByRole("checkbox")).toHaveLength(1);

  // The refusal has to leave the dialog open with its picks, which the label "Pick friends 2"
  // proves afterwards.
  host.answers("social.hang", NOT_REACHED);
  await choose(/All friends 3/);
  await press("Tell all my friends");
  expect(said("alert")).toBe("No line.");
  host.answers("social.hang", ok({ until }));
  await choose(/Pick friends 2/);
  await press("Tell 2 friends");
  // Null stands for all friends. The picks go out in the order of ticking, Theo before Ana, though
  // the list has Ana first.
  expect(host.calls("social.hang")).toEqual([[null], [["Theo", "Ana"]]]);
  expect([isOpen(), minutes()]).toEqual([false, "Free · 42 min"]);
  expect(document.activeElement).toBe(button(STOP));
});

test("with nobody to tell, nothing can be told", async () => {
  useFriends.setState({ lists: null });
  render(ACTIONS);
  await openDialog();
  expect(button("Tell all my friends").disabled).toBe(true);
});

// Each row gives the case, the answer, the line expected and the toast expected. A late success
// still sets the line; a late refusal becomes a toast, as the dialog that asked is gone and the
// new one must show no alert.
test.each([
  ["a good answer", ok({ until }), "Free · 42 min", null],
  ["a refusal", NOT_REACHED, null, "No line."],
])("%s for a dialog that was closed leaves the next one open", async (_, answer, line, toast) => {
  render(ACTIONS);
  await openDialog();
  const give = host.holds("social.hang");
  await press("Tell all my friends");
  await press("Cancel");
  await openDialog();
  await give(answer);
  expect([isOpen(), minutes(), useToast.getState().toast]).toEqual([true, line, toast]);
  expect(said("alert")).toBeUndefined();
});

test("a stop shows at once, and what I tell right after it comes after it", async () => {
  // Leaves 7 minutes, so that the line restored by a refusal can be told from the 42 minutes of a
  // new offer.
  useSocial.setState({ myHang: { until: NOW.replace("15:00", "15:07") } });
  render(ACTIONS);
  const refuse = host.holds("social.stopHang");
  await press(STOP);
  // A detail of 2 marks the second click of a double click. The first one has just turned STOP
  // into FREE, so this one must not open the dialog.
  fireEvent.click(button(FREE), { detail: 2 });
  expect([minutes(), isOpen()]).toEqual([null, false]);
  await refuse(NOT_REACHED);
  expect(minutes()).toBe("Free · 7 min");

  const stop = host.holds("social.stopHang");
  await press(STOP);
  host.answers("social.hang", ok({ until }));
  await openDialog();
  await press("Tell all my friends");
  // The offer waits while the stop is unanswered: nothing has been sent yet, and the line appears
  // once the stop is through.
  expect(host.calls("social.hang")).toEqual([]);
  await stop(ok(null));
  expect([isOpen(), minutes()]).toEqual([false, "Free · 42 min"]);

  // At the very end no minutes are left, so the line goes without another word from the host.
  await settle(() => useMinuteClock.setState({ now: Date.parse(until) }));
  expect(minutes()).toBeNull();
});

test("a stop that is answered too late is nothing to the next person", async () => {
  useSocial.setState({ myHang: { until } });
  render(ACTIONS);
  const answer = host.holds("social.stopHang");
  await press(STOP);
  signIn(aUser({ id: "next" }));
  await settle(() => useSocial.setState({ myHang: { until } }));
  // The answer belongs to the person before. The line of the next one has to stay, and no
  // social.get may follow.
  await answer(ok(null));
  expect([minutes(), host.calls("social.get")]).toEqual(["Free · 42 min", []]);
});

test("a friend's card goes 30 seconds after the first, whoever took it over", async () => {
  const onClose = vi.fn();
  const card = (displayName: string) => (
    <HangToast
      person={aUser({ displayName })}
      onMessage={nothing}
      onCall={nothing}
      onClose={onClose}
    />
  );
  const { rerender } = render(card("Theo"));
  await pass(29_999);
  // The same card takes new props instead of being mounted again. 29,999 ms and 1 ms make the 30
  // seconds, so the change of person must not restart the timer.
  rerender(card("Ana"));
  expect(onClose).not.toHaveBeenCalled();
  await pass(1);
  expect(onClose).toHaveBeenCalledOnce();
});
