import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { FoundMessage } from "../../../bridge/records/Message";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok, openMainScreen, pass } from "../../../tests/pages/mainScreen";
import { press } from "../../../tests/pages/person";
import { aConversation, aMessage, aUser } from "../../../tests/records";
import { SearchPanel } from "./SearchPanel";
import { snippet } from "./snippet";

const PAUSE_MS = 300;
const ADA = aUser({ id: "ada", displayName: "Ada" });
const CHATS = [
  aConversation({ id: "c1", partner: ADA }),
  aConversation({ id: "c2", kind: "group", partner: null, name: "Bakers" }),
];

const found = (id: string, more: Partial<FoundMessage> = {}) =>
  aMessage({ id, body: id, senderId: "ada", conversationId: "c1", ...more });
const answer = (ids: string, hasMore = false) =>
  ok({ results: ids.split(" ").map((id) => found(id)), hasMore, people: [ADA] });

const field = () => screen.getByRole<HTMLInputElement>("textbox", { name: "Search messages" });
const change = (value: string) => settle(() => fireEvent.change(field(), { target: { value } }));
async function search(text: string) {
  await change(text);
  await pass(PAUSE_MS);
}
const choose = (name: string) => settle(() => fireEvent.click(screen.getByRole("radio", { name })));
const asked = () => host.calls("conversations.search");
const shown = () => screen.queryAllByRole("listitem").map((row) => row.textContent);
const ids = () => shown().map((text) => text?.match(/m\d+$/)?.[0]);

async function open(chatId: string | null = "c1", query?: string) {
  await openMainScreen({ chats: CHATS });
  const onOpen = vi.fn();
  const draw = (chatId: string | null, query?: string) => (
    <SearchPanel request={{ chatId, query }} onOpen={onOpen} onClose={vi.fn()} />
  );
  const { rerender } = render(draw(chatId, query));
  return {
    onOpen,
    askAgain: (chatId: string | null, query?: string) =>
      settle(() => rerender(draw(chatId, query))),
  };
}

const many = (count: number) => "x".repeat(count);

test.each([
  ["on one line", "We meet\n\n at  the Fern", " fern ", ["We meet at the ", "Fern", ""]],
  [
    "in a long text",
    `${many(51)}fern${many(91)}`,
    "fern",
    [`…${many(50)}`, "fern", `${many(90)}…`],
  ],
  ["that just fit", `${many(50)}fern${many(90)}`, "fern", [many(50), "fern", many(90)]],
  [
    "after letters that grow",
    "İİİ under the ÉTÉ (sun)",
    "été (",
    ["İİİ under the ", "ÉTÉ (", "sun)"],
  ],
  ["that are not there", many(200), "fern", [many(140), "", ""]],
  [
    "without half an emoji",
    `🌿${many(49)}fern${many(89)}🌿`,
    "fern",
    [`…${many(49)}`, "fern", `${many(89)}…`],
  ],
])("a snippet of words %s", (_, body, query, pieces) => {
  expect(Object.values(snippet(body, query))).toEqual(pieces);
});

test("it searches once for a pause in typing, and only the newest answer counts", async () => {
  await open();
  await search(" f ");
  screen.getByText(/^Type at least 2 characters/);
  await change("fe");
  await pass(PAUSE_MS - 1);
  screen.getByText(/^Type at least 2 characters/);
  const answerFirst = host.holds("conversations.search");
  await search("fer ");
  expect(asked()).toEqual([["fer", "c1", undefined]]);
  screen.getByText("Searching…");

  await change("fern");
  await answerFirst(answer("old"));
  expect(ids()).toEqual([]);
  host.answers("conversations.search", answer("m1 m2"));
  await pass(PAUSE_MS);
  expect(ids()).toEqual(["m1", "m2"]);

  host.answers("conversations.search", { ...NOT_REACHED, message: "" });
  await search("ferns");
  screen.getByText("Couldn't search right now.");
  expect(ids()).toEqual(["m1", "m2"]);
  host.answers("conversations.search", ok({ results: [], hasMore: false, people: [] }));
  await search(" fernes");
  screen.getByText("No messages found for “fernes”.");
  await change("f");
  screen.getByText(/^Type at least 2 characters/);
});

test("more results are added once each, and to their own search only", async () => {
  await open(null, "fern");
  host.answers("conversations.search", answer("m1 m2", true));
  await pass(PAUSE_MS);

  const giveMore = host.holds("conversations.search");
  await press("Show more");
  await press("Show more");
  const list = screen.getByRole("list").parentElement as Element;
  list.scrollTop = 200;
  await giveMore(answer("m2 m3", true));
  expect([ids(), list.scrollTop]).toEqual([["m1", "m2", "m3"], 200]);
  expect(asked().at(-1)).toEqual(["fern", undefined, "m2"]);

  host.answers("conversations.search", NOT_REACHED);
  await press("Show more");
  expect(ids()).toEqual(["m1", "m2", "m3"]);

  const giveLate = host.holds("conversations.search");
  await press("Show more");
  host.answers("conversations.search", answer("m7"));
  await search("moss");
  await giveLate(answer("m4"));
  expect([ids(), screen.queryByRole("button", { name: "Show more" })]).toEqual([["m7"], null]);
  expect(list.scrollTop).toBe(0);
});

test("a result names its sender, and its chat among those from all", async () => {
  const { onOpen } = await open(null, "fern");
  const results = [
    found("m1", { conversationId: "c2" }),
    found("m2", { conversationId: "gone", senderId: aUser().id }),
    found("m3", { senderId: "left" }),
  ];
  host.answers("conversations.search", ok({ results, hasMore: false, people: [ADA] }));
  await pass(PAUSE_MS);
  expect(shown().map((text) => text?.replace(/(Today|\w+, ).*/, ""))).toEqual([
    "AAdain Bakers",
    "You",
    "Someonein Ada",
  ]);
  await settle(() => fireEvent.click(screen.getByRole("button", { name: /Bakers/ })));
  expect(onOpen).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ conversationId: "c2", id: "m1" }),
  );
});

test("another place is searched for what is typed already, and asking again begins anew", async () => {
  const { askAgain } = await open("c1", "fern");
  const selected = () => [
    document.activeElement === field(),
    field().value.slice(field().selectionStart ?? 0, field().selectionEnd ?? 0),
  ];
  host.answers("conversations.search", answer("m1"));
  await pass(PAUSE_MS);
  expect([field().placeholder, ...selected()]).toEqual(["Search Ada", true, "fern"]);

  await choose("All chats");
  expect([field().placeholder, ids(), ...selected()]).toEqual([
    "Search all chats",
    ["m1"],
    true,
    "fern",
  ]);
  await pass(PAUSE_MS);
  await askAgain("c2");
  await pass(PAUSE_MS);
  field().blur();
  await askAgain("c2");
  expect([field().placeholder, ...selected()]).toEqual(["Search Bakers", true, "fern"]);
  expect(asked().map(([, chatId]) => chatId)).toEqual(["c1", undefined, "c2"]);

  await askAgain("elsewhere");
  expect([field().placeholder, screen.queryAllByRole("radio")]).toEqual(["Search this chat", []]);

  for (const typed of ["fern", "moss"]) {
    await search(typed);
    await askAgain(null, "pond");
    await pass(PAUSE_MS);
    expect([...selected(), asked().at(-1)]).toEqual([true, "pond", ["pond", undefined, undefined]]);
  }
});
