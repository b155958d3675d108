import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { friendLists, NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { button, press, said, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aFriend, aMessage, aUser } from "../../../tests/records";
import { useToast } from "../../foundation/toast";
import { useFriends } from "../../people/basics/friends";
import { reportMessage, reportPerson } from "../state/reports";
import { Report } from "./Report";

const THEO = aFriend();
const MESSAGE = aMessage({ body: `${"x".repeat(298)}🔥🔥` });
const DETAILS = "Anything else? (optional)";

const sent = () => host.calls("reports.send").map(([request]) => request);
const choose = (reason: RegExp) =>
  settle(() => screen.getByRole("radio", { name: reason }).click());
const tickBlock = () => settle(() => screen.getByRole("checkbox").click());

beforeEach(async () => {
  signIn();
  host.answers("reports.send", ok(null));
  host.answers("friends.list", ok(friendLists()));
  await import("../../chat/report/ReportDialog");
  render(<Report />);
});

test("a report waits for a reason, and for words where there is no other", async () => {
  await settle(() => reportMessage(MESSAGE, THEO));
  expect(screen.getByRole("dialog").querySelector("blockquote p")?.textContent).toBe(
    `${"x".repeat(298)}…`,
  );
  await press("Send report");
  expect(said("alert")).toBe("Pick what's wrong.");
  await choose(/^Something else/);
  expect(said("alert")).toBeUndefined();
  await type(DETAILS, "  ");
  await press("Send report");
  expect(said("alert")).toBe("Tell us a little about what happened.");
  expect(sent()).toEqual([]);

  host.answers("reports.send", NOT_REACHED);
  await type(DETAILS, " He follows me ");
  await press("Send report");
  expect(said("alert")).toBe(NOT_REACHED.message);
  host.answers("reports.send", ok(null));
  await press("Send report");
  const { id: messageId, conversationId } = MESSAGE;
  const request = { messageId, conversationId, reason: "other", details: "He follows me" };
  expect(sent()).toEqual([request, request]);
  screen.getByText("Thanks for telling us.");
  expect(screen.queryByText(/immediate danger|blocked/)).toBeNull();
  expect(host.calls("friends.list")).toEqual([]);
});

test("who reports from a nebula is told that its moderators see it too", async () => {
  const seenBy = () => screen.queryByText(/moderators of this constellation/);
  await settle(() => reportMessage(MESSAGE, THEO));
  expect(seenBy()).toBeNull();
  await settle(() => reportMessage(MESSAGE, THEO, true));
  expect(seenBy()).not.toBeNull();
});

test("whoever is blocked with the report shows as blocked, and can't be blocked again", async () => {
  await settle(() => reportPerson(THEO));
  await choose(/^Self-harm/);
  await tickBlock();
  await press("Send report");
  expect(sent()).toEqual([{ userId: THEO.id, reason: "self_harm", block: true }]);
  screen.getByText("You've also blocked @theo.");
  screen.getByText(/immediate danger/);
  expect(host.calls("friends.list")).toHaveLength(1);

  await press("Done");
  await settle(() => useFriends.setState({ lists: friendLists({ blocked: [THEO] }) }));
  await settle(() => reportPerson(THEO));
  expect(screen.queryByRole("checkbox")).toBeNull();
});

test.each([
  ["works", ok(null), null, 1],
  ["is refused", NOT_REACHED, NOT_REACHED.message, 0],
])(
  "a report that %s after it was closed leaves the next alone",
  async (_, answer, toast, loads) => {
    const arrive = host.holds("reports.send");
    await settle(() => reportPerson(THEO));
    await choose(/^Spam/);
    await tickBlock();
    await press("Send report");
    expect(button("Sending…").disabled).toBe(true);
    await press("Cancel");

    await settle(() => reportPerson(aUser({ id: "kai", username: "kai" })));
    await choose(/^Hate/);
    await arrive(answer);
    screen.getByRole("dialog", { name: "Report @kai" });
    expect([button("Send report").disabled, said("alert")]).toEqual([false, undefined]);
    expect(screen.getByRole("radio", { checked: true })).toBe(
      screen.getByRole("radio", { name: /^Hate/ }),
    );
    expect(useToast.getState().toast).toBe(toast);
    expect(host.calls("friends.list")).toHaveLength(loads);
  },
);
