import { beforeEach, expect, test } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { dismissLit, hearCampfire, hearLine, openCampfire, useCampfire } from "./opening";

const CRYPT = "crypt";
const MOTHS = "moths";

const light = (campaignId: string, callId: unknown = "call", name: unknown = campaignId) =>
  hearCampfire({
    type: "campfire",
    name: "campfire:opened",
    data: { campaignId, seq: 1, callId, name, by: "wren" },
  });
const tell = (name: "closed" | "state" | "removed", campaignId: string, reason?: string) =>
  hearCampfire({
    type: "campfire",
    name: `campfire:${name}`,
    data: { campaignId, seq: 1, reason },
  });
const lit = () => useCampfire.getState().lit.map(({ name, callId }) => `${name} in ${callId}`);

beforeEach(() => void signIn());

test.each<[string, () => void, string[]]>([
  ["lit anew goes last", () => light(CRYPT, "next"), ["moths in call", "crypt in next"]],
  ["is put out", () => tell("closed", CRYPT), ["moths in call"]],
  ["is deleted", () => tell("state", CRYPT, "deleted"), ["moths in call"]],
  ["lets me play no longer", () => tell("removed", CRYPT), ["moths in call"]],
  ["changes", () => tell("state", CRYPT, "renamed"), ["crypt in call", "moths in call"]],
  ["names no call", () => light("third", 7), ["crypt in call", "moths in call"]],
  ["has no name", () => light(MOTHS, "call", null), ["crypt in call", "Campfire in call"]],
])("a table that %s", (_, happen, then) => {
  light(CRYPT);
  light(MOTHS);
  happen();
  expect(lit()).toEqual(then);
});

test("after the line has dropped, a table shows as lit once the server has said that it still is", async () => {
  const [still, out, later] = [CRYPT, MOTHS, "road"];
  const shown = () =>
    useCampfire.getState().lit.flatMap(({ name, isUnsure }) => (isUnsure ? [] : name));
  for (const id of [still, out, later]) light(id);
  hearLine({ connected: false });
  expect(shown()).toEqual([]);

  const answer = host.holds("campfire.request");
  hearLine({ connected: true });
  // Put out and lit again before the answer, which knows nothing of it.
  tell("closed", out);
  light(later, "next");
  await answer(ok({ campaign: { openInCallId: "call" } }));
  expect(lit()).toEqual(["crypt in call", "road in next"]);
  expect(shown()).toEqual([still, later]);

  hearLine({ connected: false });
  host.answers("campfire.request", ok({ campaign: { openInCallId: null } }));
  await settle(() => hearLine({ connected: true }));
  expect(lit()).toEqual([]);
});

test("one that I have dismissed shows again in another call, and nothing of it to the next person", () => {
  light(CRYPT);
  dismissLit(CRYPT);
  light(CRYPT);
  expect(lit()).toEqual([]);
  light(CRYPT, "next");
  expect(lit()).toEqual(["crypt in next"]);

  openCampfire({ home: { kind: "chat", id: "lanterns" }, callId: null });
  signIn(aUser({ id: "milo" }));
  const { request, homeId, dismissed } = useCampfire.getState();
  expect([lit(), request, homeId, dismissed.size]).toEqual([[], null, null, 0]);
});
