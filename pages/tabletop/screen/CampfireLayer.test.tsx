import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { CampaignSummary } from "../../../bridge/records/tabletop/Campaign";
import { host, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { alerts, button, isShown, picksPicture, press, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { aTable } from "../../../tests/tabletopRecords";
import { until } from "../../../tests/until";
import { hasWritten } from "../../foundation/layers/ways";
import { openCampfire, useCampfire } from "../basics/opening";
import { CampfireLayer } from "./CampfireLayer";
import { markSeen } from "./learning/tour/seen";

const { campaign: crypt } = aTable();
const home = { kind: "chat", id: "lanterns" } as const;
const aSummary = (changes: Partial<CampaignSummary> = {}): CampaignSummary => ({
  id: crypt.id,
  name: "The Sunken Crypt",
  myRole: "player",
  openInCallId: null,
  updatedAt: new Date().toISOString(),
  myCharacter: null,
  ...changes,
});

const place = () => {
  if (!screen.queryByRole("region", { name: "Campfire" })) return "closed";
  return screen.queryByRole("dialog", { name: "Start Campfire" }) ? "start board" : "table";
};
const pressEscape = () => settle(() => fireEvent.keyDown(document.body, { key: "Escape" }));

async function openBoard(campaigns: CampaignSummary[], rest: object = { canCreate: true }) {
  host.answers("campfire.request", ok({ campaigns, ...rest }));
  openCampfire({ home, callId: "call" });
  const beside = { dock: <p>My chats</p>, float: <p>My call</p> };
  render(<CampfireLayer me={aUser()} onShow={() => () => {}} {...beside} />);
  await settle();
}

beforeEach(() => {
  signIn();
  markSeen(false);
});

test("a table leads back to where it was opened from", async () => {
  await openBoard([aSummary()]);
  host.answers("campfire.request", ok(aTable()));
  await press(button("Open the table").textContent ?? "");
  const isBeside = () => ["My chats", "My call"].map(isShown);
  expect([place(), isBeside()]).toEqual(["table", [true, true]]);
  await pressEscape();
  expect(place()).toBe("table");
  await press("Leave table");
  expect([place(), isBeside()]).toEqual(["start board", [false, true]]);

  await settle(() => openCampfire({ home: null, callId: "call", campaignId: crypt.id }));
  expect(place()).toBe("table");
  await settle(() => openCampfire({ home, callId: "call" }));
  expect(place()).toBe("start board");
  await settle(() => openCampfire({ home: null, callId: "call", campaignId: crypt.id }));
  await press("Leave table");
  expect(place()).toBe("closed");

  await settle(() => openCampfire({ home, callId: "call" }));
  await pressEscape();
  expect([place(), useCampfire.getState().request]).toEqual(["closed", null]);
});

test("whoever loses the table's group comes home, and not to its start board", async () => {
  await openBoard([aSummary()]);
  host.answers("campfire.request", ok(aTable()));
  await press("Open the table");
  host.answers("campfire.request", { ok: false, error: "not_found", message: "" });
  const data = { campaignId: crypt.id, seq: aTable().seq + 1 };
  await host.sends({ type: "campfire", name: "campfire:state", data });
  await until(() => expect(alerts()).toEqual(["This campaign isn't available (anymore)."]));
  await press("Back");
  expect(useCampfire.getState().request).toBeNull();
});

test("a new campaign is made once, and opens only for whoever still waits for it", async () => {
  await openBoard([]);
  await press("New campaign");
  expect([button("Start it").disabled, hasWritten()]).toEqual([true, false]);
  await type("Campaign name", " The Lantern Road ");
  expect(hasWritten()).toBe(true);
  const posts = () => host.calls("campfire.request").filter(([method]) => method === "POST");
  const form = button("Start it").form as HTMLFormElement;

  const refuse = host.holds("campfire.request");
  await settle(() => fireEvent.submit(form));
  await settle(() => fireEvent.submit(form));
  expect(posts()).toEqual([["POST", "/campfire/campaigns", { home, name: "The Lantern Road" }]]);
  await refuse({ ok: false, error: "forbidden", message: "Not today." });
  expect([alerts(), hasWritten()]).toEqual([["Not today."], true]);

  const answer = host.holds("campfire.request");
  await settle(() => fireEvent.submit(form));
  await press("Cancel");
  expect(document.activeElement).toBe(button("New campaign"));
  await answer(ok({ id: crypt.id }));
  expect(place()).toBe("start board");
});

test.each<[string, CampaignSummary[], object, (string | RegExp)[]]>([
  ["nothing, and nobody may", [], { canCreate: false }, [/^No campaigns here yet\./]],
  ["nothing, for a reason", [], { canCreate: false, why: "Ask Wren." }, ["Ask Wren."]],
  ["one that I run", [aSummary({ myRole: "gm" })], {}, ["Last played today · you run it"]],
  [
    "two that I play in",
    [
      aSummary({ openInCallId: "call" }),
      aSummary({
        id: "9d1f7b02-3c4e-4a85-8f60-b27c5e9a1d34",
        name: "Moths",
        myCharacter: { id: "pip", name: "", portraitFileId: null, line: "Rogue 3" },
      }),
    ],
    {},
    ["Lit now · Last played today · you play", "No character yet", "?", "Rogue 3 · Moths"],
  ],
])("the board with %s", async (_, campaigns, rest, texts) => {
  await openBoard(campaigns, rest);
  expect(texts.filter((text) => !isShown(text))).toEqual([]);
});

test("a portrait that is refused leaves the old one, and says why", async () => {
  const portraitFileId = "1a2b3c4d-5e6f-4a7b-8c9d-0e1f2a3b4c5d";
  const pip = { id: "pip", name: "Pip", portraitFileId, line: "" };
  await openBoard([aSummary({ myCharacter: pip })]);
  picksPicture("moth.png");
  const upload = host.holds("campfire.upload");
  await press("Change portrait");
  await until(() => expect(button("Uploading…").disabled).toBe(true));
  host.answers("campfire.request", { ok: false, error: "forbidden", message: "Not yours." });
  await upload(ok({ id: "2b3c4d5e-6f7a-4b8c-9d0e-1f2a3b4c5d6e" }));
  await until(() => expect(alerts()).toEqual(["Not yours."]));
  expect(document.querySelector("img")?.src).toContain(portraitFileId);
});
