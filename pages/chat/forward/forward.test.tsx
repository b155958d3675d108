import { act, fireEvent, screen } from "@testing-library/react";
import { expect, onTestFinished, test, vi } from "vitest";
import type { ForwardTarget } from "../../../bridge/records/Forwarding";
import type { Message } from "../../../bridge/records/Message";
import { renderInChat } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { field, press, said, type } from "../../../tests/pages/person";
import { aMessage } from "../../../tests/records";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { Forwarding } from "./Forwarding";
import { forwardingOf, forwardNoteOf } from "./forwardState";
import { matching, summaryOf } from "./targets";
// Loaded ahead, so that no test waits for it.
import "./ForwardDialog";

const NOTE = "Add a note (optional)";
const group = (id: string): ForwardTarget => ({
  kind: "group",
  conversationId: id,
  title: id.toUpperCase(),
});
const targets = [..."abcdef"].map(group);
const FIRST = aMessage({ id: "m1" });
const outcome = (sent: string, failed = "") => ({
  sent: [...sent].map((conversationId) => ({ conversationId })),
  failed: [...failed].map((conversationId) => ({ conversationId, reason: "It is closed." })),
});

test.each([
  ["  ", "ab"],
  [" #General", "a"],
  ["@mi", "b"],
  ["garden", "a"],
  ["##general", ""],
])("a search for %j finds %j", (query, found) => {
  const places = [
    { ...group("a"), title: "general", subtitle: "Night Garden" },
    { ...group("b"), subtitle: "@milo" },
  ];
  expect(matching(places, query).map(({ conversationId }) => conversationId)).toEqual([...found]);
});

test.each([
  [outcome("a"), "Forwarded to A."],
  [outcome("ab"), "Forwarded to 2 places."],
  [outcome("ab", "cd"), "Forwarded to 2. Not sent to C: It is closed."],
  [outcome("a", "z"), "Forwarded to 1. Not sent to one place: It is closed."],
])("the summary %#", (given, summary) => expect(summaryOf(given, targets)).toBe(summary));

async function open(messages: Message[] = [], places = targets) {
  host.answers("conversations.forwardTargets", ok(places));
  const chat = await renderInChat(<Forwarding />, { messages });
  const choose = (message: Message) => settle(() => forwardingOf(chat).setState(message, true));
  await choose(FIRST);
  await act(vi.dynamicImportSettled);
  const shown = () => [
    forwardingOf(chat).getState()?.id ?? null,
    forwardNoteOf(chat).store.getState() ?? chat.store.getState().notice,
  ];
  return { choose, shown };
}

async function tick(titles: string): Promise<void> {
  for (const title of titles) await settle(() => fireEvent.click(field(title)));
}

const enter = (more?: KeyboardEventInit) =>
  settle(() => fireEvent.keyDown(field(NOTE), { key: "Enter", ...more }));

test("up to five go in the order picked, by a plain Enter; a total failure keeps the dialog", async () => {
  const { shown } = await open();
  host.answers("conversations.forward", ok(outcome("", "e")));
  await enter();
  await tick("EDCBA");
  expect(field("F").disabled).toBe(true);
  await tick("DF");
  await type(NOTE, " look ");
  await enter({ shiftKey: true });
  await enter({ isComposing: true });
  await enter();
  expect(host.calls("conversations.forward")).toEqual([["m1", [..."ecbaf"], " look "]]);
  expect(said("alert")).toBe("It is closed.");

  host.answers("conversations.forward", ok(outcome("ecbaf")));
  await press("Forward");
  expect(shown()).toEqual([null, "Forwarded to 5 places."]);
});

test.each([
  ["summary", aMessage({ id: "m2" }), ok(outcome("a")), "Forwarded to A."],
  ["summary", FIRST, ok(outcome("a")), "Forwarded to A."],
  ["failure", FIRST, NOT_REACHED, NOT_REACHED.message],
])("the %s of a closed dialog arrives, and leaves the next open", async (_, next, given, told) => {
  const { choose, shown } = await open();
  const answer = host.holds("conversations.forward");
  await tick("A");
  await press("Forward");
  expect(field(NOTE).readOnly).toBe(true);
  await press("Cancel");
  await choose(next);
  await answer(given);
  expect([...shown(), said("alert")]).toEqual([next.id, told, undefined]);
});

test("the dialog follows an edit of its message, and closes when that is deleted", async () => {
  const { shown } = await open([FIRST]);
  const change = (changes: Partial<Message>) =>
    host.sends({ type: "message:updated", message: { ...FIRST, ...changes } });
  await change({ body: "Edited" });
  expect(screen.getByText("Edited")).toBeDefined();
  await change({ deleted: true });
  expect(shown()[0]).toBeNull();
});

test("a forward that reached nobody is no good news", async () => {
  const { shown } = await open();
  await tick("B");
  host.answers("conversations.forward", ok(outcome("")));
  await press("Forward");
  expect([said("alert"), ...shown()]).toEqual(["Couldn't forward it. Try again.", "m1", null]);
});

test.each([
  [false, ["A", "N"]],
  [true, ["A"]],
])("whose family manages the account (%s) finds no nebulas", async (restricted, found) => {
  onTestFinished(() => useMyAccount.setState({ restricted: false }));
  useMyAccount.setState({ restricted });
  const nebula = { kind: "nebula", constellationId: "c", iconVersion: null } as const;
  await open([], [group("a"), { ...nebula, conversationId: "n", title: "N" }]);
  const names = screen.getAllByRole("checkbox").map((box) => (box as HTMLInputElement).labels?.[0]);
  expect(names.map((name) => name?.querySelector("strong")?.textContent)).toEqual(found);
});
