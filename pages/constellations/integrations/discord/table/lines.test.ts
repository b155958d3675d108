import { expect, test } from "vitest";
import { aNebula } from "../../../../../tests/constellationRecords";
import { aBridge, aPair } from "../../../../../tests/discordRecords";
import { freeNebulas, groupsOf } from "./lines";

test("channels stand by category, and those that are gone last", () => {
  const channel = { voice: false };
  const general = aPair({ id: "a", discordChannelId: "1" });
  const gone = aPair({ id: "b", discordChannelId: "9", discordChannelName: "toads" });
  const toads = { ...channel, id: "3", name: "toads" };
  const channels = [
    { ...channel, id: "1", name: "general", parent: "Talk" },
    { ...channel, id: "2", name: "rules" },
    { ...toads, parent: "Talk" },
  ];
  const bridge = aBridge({ newChannels: [toads] });
  const lines = (kind: "text" | "voice", there = channels) =>
    groupsOf({ kind, bridge, channels: there, pairs: [general, gone] });
  const goneLine = { id: "9", name: "toads", pair: gone, isNew: false };
  expect(lines("text")).toEqual([
    [
      "Talk",
      [
        { id: "1", name: "general", pair: general, isNew: false },
        { id: "3", name: "toads", pair: undefined, isNew: true },
      ],
    ],
    ["Text channels", [{ id: "2", name: "rules", pair: undefined, isNew: false }]],
    ["Not in Discord any more", [goneLine]],
  ]);
  expect(lines("voice", []).map(([name]) => name)).toEqual(["Not in Discord any more"]);
});

test("only what every member sees can be paired, once", () => {
  const nebulas = [
    aNebula({ id: "held" }),
    aNebula({ id: "text" }),
    aNebula({ id: "news", kind: "announcement" }),
    aNebula({ id: "forum", kind: "forum" }),
    aNebula({ id: "stage", kind: "stage" }),
    aNebula({ id: "voice", kind: "voice" }),
    aNebula({ id: "gated", visibility: "roles" }),
    aNebula({ id: "optional", optional: true }),
    aNebula({ id: "staff", categoryId: "back" }),
  ];
  const gate = { visibility: "roles" as const, roleIds: ["keeper"] };
  const categories = [{ id: "back", name: "Back room", position: 0, ...gate }];
  const free = (kind: "text" | "voice") =>
    freeNebulas({ kind, pairs: [aPair({ nebulaId: "held" })] }, { nebulas, categories }).map(
      ({ id }) => id,
    );
  expect([free("text"), free("voice")]).toEqual([["text", "news"], ["voice"]]);
});
