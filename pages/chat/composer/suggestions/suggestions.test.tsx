import { cleanup, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { box, hit, inNebula, renderComposer, sent, write } from "../../../../tests/pages/composer";
import { settle } from "../../../../tests/pages/host";
import { said } from "../../../../tests/pages/person";
import { aMessage } from "../../../../tests/records";
import { parseSlashCommand } from "./commands";

const offered = () => screen.queryAllByRole("option").map(({ textContent }) => textContent);
const commands = ["roll", "rules"].map((name) => ({
  name,
  description: " ",
  bot: { displayName: "Moth" },
}));

test.each([
  [" /Roll  2d6\n+1 ", { name: "roll", text: "2d6\n+1" }],
  ["/8-ball", { name: "8-ball", text: "" }],
  ["/-x", null],
  ["/roll!", null],
  [`/${"a".repeat(33)}`, null],
])("parseSlashCommand(%j)", (text, parsed) => {
  expect(parseSlashCommand(text)).toEqual(parsed);
});

test("the command list closes before the reply does, and stays closed until the text changes", async () => {
  const chat = await renderComposer(inNebula({ commands }));
  await write("/");
  await settle(() => chat.setReplyTarget(aMessage()));
  await hit("Escape");
  expect([offered(), chat.store.getState().replyingTo]).toEqual([[], aMessage()]);

  await write("/R");
  expect(offered()).toEqual(["/roll Moth", "/rules Moth"]);
  await hit("ArrowUp");
  await hit("Tab");
  await hit("Escape");
  expect([box().value, offered(), chat.store.getState().replyingTo]).toEqual(["/rules ", [], null]);
});

test("a known command goes to its bot and comes back with a problem; any other is text", async () => {
  const runCommand = vi.fn(async (): Promise<string | null> => "The bot didn't answer.");
  await renderComposer(inNebula({ commands, runCommand }));
  await write("/shrug it");
  await hit("Enter");
  await write("/roll 2d6 ");
  await hit("Enter");
  expect(runCommand.mock.calls).toEqual([["/roll 2d6"]]);
  expect(sent().map(({ body }) => body)).toEqual(["/shrug it"]);
  expect([box().value, said("alert")]).toEqual(["/roll 2d6", "The bot didn't answer."]);
  runCommand.mockResolvedValue(null);
  await hit("Enter");
  expect([box().value, said("alert")]).toEqual(["", undefined]);
});

test("a nebula offers everyone, roles and people, and takes the highlighted one", async () => {
  const role = { id: "r", name: "Tree Keepers", kind: "custom", mentionable: true, count: 1 };
  const roles = [{ ...role, color: "green", bg: "white" }];
  await renderComposer(
    inNebula({ mentions: { roles, canEveryone: true, myRoleIds: [], onlineIds: ["stranger"] } }),
  );
  await write("hi @");
  expect(offered()).toEqual([
    "@everyoneNotifies all 1 people who can see #general",
    "@hereOnly people online now (0)",
    "@Tree KeepersRole · 1 person",
    "TLTheo Lindqvist@theo",
  ]);
  await write("hi @t");
  await hit("ArrowDown");
  await hit("Enter");
  expect([box().value, offered(), sent()]).toEqual(["hi @theo ", [], []]);

  const nearlyFull = `${"a".repeat(4196)} @th`;
  await write(nearlyFull);
  await hit("Enter");
  expect(box().value).toBe(nearlyFull);
  await settle(() => box().blur());
  expect(offered()).toEqual([]);
});

test.each(["/ro", "hi @th"])("no list opens over %s when it comes back", async (text) => {
  const chat = inNebula({ commands });
  await renderComposer(chat);
  await write(text);
  expect(offered()).not.toEqual([]);
  cleanup();
  await renderComposer(chat);
  expect([box().value, offered()]).toEqual([text, []]);
});

test("a direct chat has no mentions", async () => {
  await renderComposer();
  await write("@");
  expect(offered()).toEqual([]);
});
