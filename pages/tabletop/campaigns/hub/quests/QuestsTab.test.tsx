import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type { Quest } from "../../../../../bridge/records/tabletop/Hub";
import { settle } from "../../../../../tests/pages/host";
import { openInHub } from "../../../../../tests/pages/hub";
import { NOT_REACHED, ok } from "../../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../../tests/pages/person";
import { sent } from "../../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../../tests/pages/signIn";
import { idOf } from "../../../../../tests/tabletopRecords";
import { QuestsTab } from "./QuestsTab";

const LAMP: Quest = {
  id: idOf(1),
  title: "The lamp",
  giver: "Pim",
  detail: "",
  hidden: false,
  status: "open",
  sort: 0,
};

/** With a server that answers the first change only when it is told to. */
async function open(quests: Quest[]) {
  signIn();
  const { server, ...opened } = await openInHub(<QuestsTab />, { quests });
  let give: (result: ApiResult<unknown>) => void;
  const first = new Promise<ApiResult<unknown>>((resolve) => {
    give = resolve;
  });
  server.answer = () => {
    server.answer = () => ok(null);
    return first;
  };
  const answer = (result: ApiResult<unknown>) => settle(() => give(result));
  return { ...opened, server, answer };
}

const quests = () =>
  screen.queryAllByRole("listitem").map(({ firstChild }) => firstChild?.textContent);
const choose = (status: string) =>
  settle(() => fireEvent.change(field("The lamp: status"), { target: { value: status } }));

test("a quest is added after the others, and what is typed meanwhile stays", async () => {
  const { answer } = await open([LAMP, { ...LAMP, id: idOf(2), title: "The boot" }]);
  const submit = () => settle(() => fireEvent.submit(screen.getByRole("form")));
  await type("Quest", "  ");
  await submit();
  expect([button("Add").disabled, sent()]).toEqual([true, []]);

  await type("Quest", " Ask the frog ");
  await type("Who gave it", "Pim");
  await settle(() => field("Hidden from players").click());
  await press("Add");
  await submit();
  await type("Quest", "The next one");
  const body = { title: " Ask the frog ", giver: "Pim", hidden: true, sort: 2 };
  expect(sent()).toEqual([["POST", "quests", body]]);
  await answer(ok(null));
  expect(["Quest", "Who gave it"].map((label) => field(label).value)).toEqual(["The next one", ""]);
  expect(field("Hidden from players").checked).toBe(true);
});

test("quick changes of a quest show at once and go out in turn", async () => {
  const { server, answer } = await open([LAMP]);
  await choose("done");
  await choose("failed");
  expect([quests(), sent().length]).toEqual([["The lampFailedfrom Pim"], 1]);
  server.hub = { ...server.hub, quests: [{ ...LAMP, status: "failed" }] };
  await answer(ok(null));
  expect([quests(), sent().map(([, , body]) => body)]).toEqual([
    ["The lampFailedfrom Pim"],
    [{ status: "done" }, { status: "failed" }],
  ]);
});

test("a quest goes without a question, and is back when that was refused", async () => {
  const { answer, cf } = await open([LAMP]);
  await press("Remove");
  expect([quests(), sent()]).toEqual([[], [["DELETE", idOf(1), null]]]);
  await answer(NOT_REACHED);
  expect([quests(), cf.getState().message]).toEqual([
    ["The lampOpenfrom Pim"],
    NOT_REACHED.message,
  ]);
});
