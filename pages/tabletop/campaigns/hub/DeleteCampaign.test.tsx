import { fireEvent } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { sent } from "../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { isCampfireOpen, openCampfire, useCampfire } from "../../basics/opening";
import { DeleteCampaign } from "./DeleteCampaign";

const isOpen = () => isCampfireOpen(useCampfire.getState());
const submit = () => settle(() => fireEvent.submit(field("Campaign name")));

beforeEach(() => {
  signIn();
  openCampfire({ home: null, callId: null });
});

test("a campaign goes once its name is typed, and the tabletop closes", async () => {
  const { cf } = await openAtTable(<DeleteCampaign />);
  const { id } = cf.getState().t.campaign;
  await press("Delete campaign…");
  await type("Campaign name", "The Sunken");
  await submit();
  expect([button("Delete it forever").disabled, sent()]).toEqual([true, []]);
  await press("Keep it");
  await press("Delete campaign…");
  expect([field("Campaign name").value, document.activeElement]).toEqual([
    "",
    field("Campaign name"),
  ]);

  await type("Campaign name", " the sunken CRYPT ");
  host.answers("campfire.request", NOT_REACHED);
  await submit();
  expect([cf.getState().message, isOpen(), button("Delete it forever").disabled]).toEqual([
    NOT_REACHED.message,
    true,
    false,
  ]);
  const answer = host.holds("campfire.request");
  await submit();
  await submit();
  expect([button("Deleting…").disabled, button("Keep it").disabled]).toEqual([true, true]);
  expect(sent().map(([how, what]) => [how, what])).toEqual([
    ["DELETE", id],
    ["DELETE", id],
  ]);
  await answer(ok(null));
  expect(isOpen()).toBe(false);
});

test.each([
  ["closes it for whoever still sees that it has gone", false],
  ["leaves whoever is at another table", true],
])("a late answer %s", async (_, hasLeft) => {
  const { cf, rerender, tells } = await openAtTable(<DeleteCampaign />);
  await press("Delete campaign…");
  await type("Campaign name", "The Sunken Crypt");
  const answer = host.holds("campfire.request");
  await submit();
  await tells("campfire:state", { reason: "deleted" });
  rerender(<p>The game master deleted this campaign.</p>);
  const leave = cf.getState().ctl.follow();
  if (hasLeft) await settle(leave);
  await answer(ok(null));
  expect(isOpen()).toBe(hasLeft);
});
