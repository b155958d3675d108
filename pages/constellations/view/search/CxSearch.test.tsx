import { fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, press, said, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aMessage } from "../../../../tests/records";
import { openSearch } from "../beside";
import { CxSearch } from "./CxSearch";

const box = () => screen.getByRole("textbox", { name: "Search Pond Watch" });
const type = (value: string) => settle(() => fireEvent.change(box(), { target: { value } }));

beforeEach(() => {
  signIn();
  vi.useFakeTimers();
});

async function pick(filter: string, choice: string) {
  await press(`+ ${filter}:`);
  const menu = screen.getByLabelText(`Pick ${filter}:`);
  await settle(() => fireEvent.click(within(menu).getByText(choice)));
}

/** What has been asked for, without what the constellation itself took. */
async function asked() {
  await wait(280);
  const paths = host.calls("constellations.request").map(([, path]) => String(path));
  return paths.filter((path) => path.includes("/search")).map((path) => path.split("?")[1]);
}

test("filters narrow the search, and go one by one from the empty field", async () => {
  await openIn(<CxSearch waits={false} />);
  const results = ["Newts, two", "A newt"].map((body, at) => ({
    message: aMessage({ id: `${at}`, body }),
    sender: null,
    nebula: { id: "n", name: "general" },
  }));
  host.answers("constellations.request", ok({ results, hasMore: true }));
  await type("n");
  await pick("before", "Yesterday");
  expect([await asked(), said("status")]).toEqual([[], "Type a word, or pick a filter."]);

  await pick("in", "# general");
  await pick("from", "Theo Lindqvist");
  const [last] = (await asked()).slice(-1);
  expect(last).toMatch(/^q=n&from=[\w-]+&in=[\w-]+&before=/);
  expect(said("status")).toBe("2+ messages in 1 nebula · newest first");
  await press("Show more");
  expect(screen.getAllByRole("button", { name: "Jump" })).toHaveLength(2);

  await type("");
  for (const filter of ["before", "in"]) {
    await settle(() => fireEvent.keyDown(box(), { key: "Backspace" }));
    button(`+ ${filter}:`);
  }
  button("✓ from: Theo");
  box().blur();
  await settle(openSearch);
  expect(document.activeElement).toBe(box());
  host.answers("constellations.request", { ok: false, error: "server_error", message: "Oh no." });
  await asked();
  expect([said("status"), screen.getAllByRole("listitem").length]).toEqual(["Oh no.", 2]);
});
