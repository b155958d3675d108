/*
 * Registers a small made-up contract with `serve` and speaks to it over the channels as a page
 * would. The answers depend on the address of the sending page and on whether the server's data
 * has the promised shape. Registration happens once, so the rows of both tables share the handlers
 * and the `ring` mock.
 */
import { BrowserWindow } from "electron";
import { expect, expectTypeOf, onTestFinished, test, vi } from "vitest";
import { readAs } from "../../../bridge/answers";
import { ask, askFor, tell } from "../../../bridge/operation";
import { type ApiResult, REFUSED, UNREADABLE } from "../../../bridge/records/ApiResult";
import { text } from "../../../bridge/shape";
import { system } from "../../../dev/shell/system";
import { APP_URL } from "../windows/appPage";
import { type HostSide, serve, withSender } from "./frame";

const window = new BrowserWindow();
const ring = vi.fn();

/**
 * Names become channels: `whoIs` is reached at "door:who-is", and the nested `ring` at
 * "bell:ring", without the outer "door".
 */
const door = {
  whoIs: askFor<[name: string], string>("nobody"),
  lock: ask<[data: unknown], string>(),
  bell: { ring: tell<[times: number]>() },
};

serve(
  { door },
  {
    door: {
      whoIs: withSender((sender, name) => `${name} in window ${sender.id}`),
      // Stands in for a server answer: the page's own argument comes back as data, and `readAs`
      // decides whether it is text.
      lock: (data) => readAs(text, Promise.resolve({ ok: true, data })),
      bell: { ring },
    },
  },
);

test.each([
  [`${APP_URL}#overlay`, `Sam in window ${window.id}`, [[2]]],
  ["https://evil.test/", "nobody", []],
  [null, "nobody", []],
])("a page at %s is answered %j", async (url, answer, rings) => {
  // The mock is shared, so rings from the row before would otherwise be counted here.
  ring.mockClear();
  system.tell({ url }, "bell:ring", 2);
  expect(await system.ask({ url }, "door:who-is", "Sam")).toBe(answer);
  expect(ring.mock.calls).toEqual(rings);
});

// The number 7 is not text, so it becomes `UNREADABLE` and is logged under the operation's path. A
// page from elsewhere gets the refusal and leaves nothing in the log.
test.each([
  [APP_URL, "shut", { ok: true, data: "shut" }, []],
  [APP_URL, 7, UNREADABLE, [["Unreadable answer:", "door.lock"]]],
  ["https://evil.test/", "shut", REFUSED, []],
])("a page at %s gets the server's %j as %j", async (url, data, answer, told) => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  // Registered before the expectations, so the console is restored even when one of them fails.
  onTestFinished(() => log.mockRestore());
  expect(await system.ask({ url }, "door:lock", data)).toEqual(answer);
  expect(log.mock.calls).toEqual(told);
});

// These expectations are checked by the type checker and do nothing at run time.
test("an answer that nobody has read does not compile", () => {
  type Locked = ReturnType<HostSide<typeof door>["lock"]>;
  expectTypeOf<ApiResult<string>>().toExtend<Locked>();
  expectTypeOf<ApiResult<unknown>>().not.toExtend<Locked>();
});
