import { expect, test } from "vitest";
import { aConstellation, aNebula } from "../../../tests/constellationRecords";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { detailOf, useLoadProblems } from "./details";
import { preloadConstellation } from "./preload";

const { id } = aConstellation();

test("what is about to open is asked for once, with what people wrote last", async () => {
  signIn();
  host.answers("constellations.request", ok({ constellation: aConstellation() }));
  host.holds("conversations.messages");
  for (let times = 0; times < 3; times++) await settle(() => void preloadConstellation(id));
  expect(host.calls("constellations.request")).toHaveLength(1);
  expect(host.calls("conversations.messages")).toEqual([[aNebula().conversationId, null, null]]);
});

test("a failure is nothing that whoever opens it later has to read", async () => {
  signIn();
  host.answers("constellations.request", NOT_REACHED);
  await preloadConstellation(id);
  expect([detailOf(id), useLoadProblems.getState().size]).toEqual([null, 0]);
});
