import { fireEvent, render, screen } from "@testing-library/react";
import { expect, onTestFinished, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { nimbro } from "../../../foundation/bridge";
import { useToast } from "../../../foundation/toast";
import { loadCards, useCards } from "../../basics/lists/lists";
import { useConstellationsPhase } from "../../basics/ways/phase";
import { Dashboard } from "./Dashboard";

const aCard = (name: string) => aConstellationCard({ id: `id-${name}`, name });

const anEntry = (name: string): DirectoryEntry => ({
  ...aCard(name),
  visibility: "public",
  description: null,
  type: null,
  tags: [],
  friends: [],
  joined: false,
  requested: false,
});

const page = (names: string, hasMore = false) =>
  ok({ results: names.split(" ").map(anEntry), hasMore });

/** A server that knows my cards. Everything else it answers when the test does. */
async function openDashboard(...names: string[]) {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  signIn();
  const server = { cards: names.map(aCard) };
  const asked = new Map<string, (answer: ApiResult<unknown>) => Promise<void>>();
  const request = vi.spyOn(nimbro.constellations, "request").mockImplementation((method, path) => {
    if (method === "GET" && path === "/constellations")
      return Promise.resolve(ok({ constellations: server.cards, invites: [] }));
    const line = `${method} ${path.replace("/constellations", "")}`;
    return new Promise((answer) => {
      asked.set(line, (result) => settle(() => answer(result)));
    });
  });
  await settle(loadCards);
  useConstellationsPhase.setState({ phase: "space" });
  render(<Dashboard me={aUser()} />);
  return {
    server,
    request,
    answer: (line: string, result: ApiResult<unknown>) => asked.get(line)?.(result),
  };
}

const press = (name: string, at = 0) =>
  settle(() => {
    const control = screen.getAllByRole("button", { name })[at];
    if (control) fireEvent.click(control);
  });

async function search(words: string): Promise<void> {
  fireEvent.change(screen.getByLabelText("Find a constellation"), { target: { value: words } });
  await pass(250);
}

const found = () =>
  screen.queryAllByRole("heading", { level: 3 }).map(({ textContent }) => textContent);

const joinButtons = () =>
  screen
    .getAllByRole<HTMLButtonElement>("button", { name: "Join" })
    .map(({ disabled }) => disabled);

test("a further page of the directory joins the search that it belongs to, once", async () => {
  const { answer, request } = await openDashboard();
  await search("a");
  await answer("GET /directory?q=a", page("Ash Alder", true));
  await press("Show more");
  await press("Show more");
  expect(request.mock.calls.filter(([, path]) => path.includes("offset=2"))).toHaveLength(1);
  await answer("GET /directory?q=a&offset=2", page("Alder Aspen", true));
  expect(found()).toEqual(["Ash", "Alder", "Aspen"]);

  await press("Show more");
  await search("b");
  await answer("GET /directory?q=b", page("Birch"));
  await answer("GET /directory?q=a&offset=3", page("Acacia"));
  expect(found()).toEqual(["Birch"]);
});

test("each constellation can be joined once at a time, and opens for who still waits for it", async () => {
  const { answer, server } = await openDashboard();
  await search("a");
  await answer("GET /directory?q=a", page("Ash Alder Aspen"));
  await press("Join", 0);
  await press("Join", 1);
  expect(joinButtons()).toEqual([true, true, false]);

  // Who can join has changed since the list came.
  await answer("POST /id-Ash/join", ok({ requested: true }));
  expect(screen.getByRole("button", { name: "Asked to join" })).toBeTruthy();
  expect(useToast.getState().toast).toBe("Request sent. A moderator of Ash will let you in.");

  await settle(() => fireEvent.mouseDown(document.body));
  server.cards = [aCard("Alder")];
  await answer("POST /id-Alder/join", ok({}));
  expect(screen.getByRole("button", { name: "Open" })).toBeTruthy();
  expect(useConstellationsPhase.getState().place).toBeNull();

  await press("Join");
  await answer("POST /id-Aspen/join", ok({}));
  expect(useConstellationsPhase.getState().place?.constellationId).toBe("id-Aspen");
});

test("whom a moderator has refused can ask again, once the list knows it", async () => {
  const { answer } = await openDashboard();
  await search("a");
  await answer("GET /directory?q=a", page("Ash"));
  await press("Join");
  await search("as");
  await answer("POST /id-Ash/join", ok({ requested: true }));
  await answer("GET /directory?q=as", page("Ash"));
  expect(screen.getByRole("button", { name: "Asked to join" })).toBeTruthy();
  await search("ash");
  await answer("GET /directory?q=ash", page("Ash"));
  expect(joinButtons()).toEqual([false]);
});

test("a drag saves the cards as they show, with one that has come meanwhile", async () => {
  const { answer, request, server } = await openDashboard("Ash", "Birch", "Cedar");
  const cards = () => useCards.getState().map(({ name }) => name);
  const item = (name: string) =>
    screen.getByRole("button", { name: new RegExp(`^${name}`) }).closest("li") as HTMLElement;
  const dataTransfer = { setData() {} };
  fireEvent.dragStart(item("Cedar"), { dataTransfer });
  fireEvent.dragOver(item("Ash"), { dataTransfer });
  server.cards = [...server.cards, aCard("Date")];
  await settle(loadCards);
  fireEvent.dragEnd(item("Cedar"));
  await settle();
  expect(request).toHaveBeenCalledWith("PUT", "/constellations/order", {
    ids: ["id-Cedar", "id-Ash", "id-Birch", "id-Date"],
  });
  expect(cards()).toEqual(["Cedar", "Ash", "Birch", "Date"]);

  await answer("PUT /order", NOT_REACHED);
  expect(cards()).toEqual(["Ash", "Birch", "Cedar", "Date"]);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
});
