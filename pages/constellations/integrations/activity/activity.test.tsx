import { screen, within } from "@testing-library/react";
import { expect, test } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  IncomingWebhook,
  IntegrationActivity,
} from "../../../../bridge/records/constellations/Integrations";
import { aConstellation } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { isShown, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useToast } from "../../../foundation/toast";

const NOW = Date.now();
const ago = (seconds: number) => new Date(NOW - seconds * 1000).toISOString();
const entries = (from: number, count: number): IntegrationActivity[] =>
  Array.from({ length: count }, (_, index) => ({
    ...{ id: `${from + index}`, at: ago(from + index) },
    ...{ text: `Use ${from + index}`, from: "a pond" },
  }));

const tide: IncomingWebhook = {
  ...{ id: "tide", kind: "incoming", name: "Tide", nebulaId: null, lastUsedAt: null },
};
/** One answer serves all that the page loads. */
const lists = (hooks: IncomingWebhook[], items: IntegrationActivity[]) => ({
  ...{ keys: [], hooks, items, tools: {} },
});
const answers = (answer: ApiResult<unknown>) => host.answers("constellations.request", answer);
const uses = () =>
  within(screen.getByRole("list", { name: "Activity" })).getAllByRole("listitem").length;

test("older activity joins once, and goes when the page loads anew", async () => {
  signIn();
  const { me } = aConstellation();
  const pond = aConstellation({ me: { ...me, owner: true } });
  await openSettingsAt("integrations", pond, lists([tide], entries(0, 50)));
  expect([uses(), screen.getByText("Use 0").previousSibling?.textContent]).toEqual([
    50,
    "Just now",
  ]);
  const answer = host.holds("constellations.request");
  await press("See more");
  await press("See more");
  // One of them has come before.
  await answer(ok({ items: entries(49, 50) }));
  expect([uses(), host.calls("constellations.request").at(-1)?.[1]]).toEqual([
    99,
    expect.stringMatching(`/activity\\?before=${encodeURIComponent(ago(49))}$`),
  ]);
  answers(NOT_REACHED);
  await press("See more");
  expect([uses(), useToast.getState().toast]).toEqual([99, null]);

  const older = host.holds("constellations.request");
  await press("See more");
  answers(ok(lists([], entries(-1, 50))));
  await press("Delete");
  await settle(() =>
    within(screen.getByRole("alertdialog")).getByRole("button", { name: "Delete" }).click(),
  );
  await older(ok({ items: entries(99, 3) }));
  expect([uses(), isShown("No webhooks yet."), isShown("See more")]).toEqual([50, true, true]);
  answers(ok({ items: [] }));
  await press("See more");
  expect([uses(), isShown("See more")]).toEqual([50, false]);
});
