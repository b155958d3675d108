import { fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { host, settle } from "../../../../../tests/pages/host";
import { openInHub } from "../../../../../tests/pages/hub";
import { NOT_REACHED, ok } from "../../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../../tests/pages/person";
import { sent } from "../../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../../tests/pages/signIn";
import { aHub, aSession, idOf } from "../../../../../tests/tabletopRecords";
import { localValue } from "../../times";
import { SessionsTab } from "./SessionsTab";

const SEVEN = "2025-03-14T19:00:00.000Z";

const heads = () =>
  [...document.querySelectorAll("[aria-expanded]")].map((head) => [
    head.textContent?.replace("Not saved", " "),
    head.getAttribute("aria-expanded"),
  ]);

async function open(sessions: GameSession[]) {
  vi.useFakeTimers();
  signIn();
  return openInHub(<SessionsTab />, { sessions });
}

test("the newest session is open, and the story before has no date to set", async () => {
  await open([
    aSession({ id: idOf(0), number: 0, before: true, recap: "Long ago." }),
    aSession({ id: idOf(2), number: 2 }),
    aSession({ number: 1, title: "Rats" }),
  ]);
  expect(heads()).toEqual([
    ["Session 2 No date", "true"],
    ["Session 1 · Rats No date", "false"],
    ["Before Campfire No date", "false"],
  ]);
  await press("Session 2 Not saved No date");
  await press("Before Campfire Not saved No date");
  expect([isShown("Long ago."), button("Edit").disabled]).toEqual([true, false]);
});

test("a date is taken away by an emptied field, and never by half a date", async () => {
  const { cf } = await open([aSession({ title: "Rats", startsAt: SEVEN })]);
  const when = field("When");
  expect(when.value).toBe(localValue(SEVEN));
  await type("When", "");
  Object.defineProperty(when, "validity", { value: { badInput: true }, configurable: true });
  await settle(() => fireEvent.keyUp(when));
  await press("Save");
  expect([sent(), cf.getState().message]).toEqual([[], "That day or time doesn’t look right."]);

  Object.defineProperty(when, "validity", { value: { badInput: false } });
  await settle(() => fireEvent.keyUp(when));
  await press("Save");
  expect(sent()).toEqual([["PATCH", idOf(1), { title: "Rats", startsAt: null }]]);
});

test("what is written stays, whatever others do to its session", async () => {
  const { becomes, cf } = await open([
    aSession({ recap: "Old." }),
    aSession({ id: idOf(2), number: 0 }),
  ]);
  await type("Session title", "Mine");
  await press("Edit");
  await becomes({ sessions: [aSession({ title: "Theirs", startsAt: SEVEN, recap: "New." })] });
  expect([field("Session title"), field("When"), field("Recap")].map(({ value }) => value)).toEqual(
    ["Mine", localValue(SEVEN), "New."],
  );
  await type("Recap", "My words");
  await becomes({ sessions: [aSession({ recap: "Newer." })] });
  expect(field("Recap").value).toBe("My words");
  await becomes({ sessions: [] });
  await settle(() => cf.setState({ isGm: false }));
  expect([field("Recap").value, isShown("Deleted")]).toEqual(["My words", true]);
});

test("a late draft follows what was written meanwhile, and a refused recap stays", async () => {
  const { server, cf } = await open([aSession()]);
  await press("Edit");
  const answer = host.holds("campfire.request");
  await press("Draft from the session");
  await type("Recap", "A frog. ");
  await answer(ok({ draft: "One fight." }));
  expect(field("Recap").value).toBe("A frog.\n\nOne fight.");

  host.answers("campfire.request", NOT_REACHED);
  await press("Post for players");
  expect([field("Recap").value, cf.getState().message]).toEqual([
    "A frog.\n\nOne fight.",
    NOT_REACHED.message,
  ]);
  expect(sent().at(-1)).toEqual(["PATCH", idOf(1), { recap: "A frog.\n\nOne fight.", post: true }]);
  expect(server.hub.sessions).toHaveLength(1);
});

test("a session goes after a question, with all that was written there", async () => {
  const { server } = await open([aSession()]);
  await press("Edit");
  await type("Recap", "A frog.");
  await press("Delete");
  const question = within(
    screen.getByRole("alertdialog", { name: "Delete this session and its recap?" }),
  );
  expect(sent()).toEqual([]);
  server.hub = aHub();
  await settle(() => question.getByRole("button", { name: "Delete" }).click());
  expect([sent(), heads(), isShown("No sessions yet.")]).toEqual([
    [["DELETE", idOf(1), null]],
    [],
    true,
  ]);
});
