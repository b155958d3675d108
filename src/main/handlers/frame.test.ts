import { BrowserWindow } from "electron";
import { expect, test, vi } from "vitest";
import { askFor, tell } from "../../../bridge/operation";
import { system } from "../../../dev/shell/system";
import { APP_URL } from "../windows/appPage";
import { serve, withSender } from "./frame";

const window = new BrowserWindow();
const ring = vi.fn();

serve(
  {
    door: {
      whoIs: askFor<[name: string], string>("nobody"),
      bell: { ring: tell<[times: number]>() },
    },
  },
  {
    door: {
      whoIs: withSender((sender, name) => `${name} in window ${sender.id}`),
      bell: { ring },
    },
  },
);

test.each([
  [`${APP_URL}#overlay`, `Sam in window ${window.id}`, [[2]]],
  ["https://evil.test/", "nobody", []],
  [null, "nobody", []],
])("a page at %s is answered %j", async (url, answer, rings) => {
  ring.mockClear();
  system.tell({ url }, "bell:ring", 2);
  expect(await system.ask({ url }, "door:who-is", "Sam")).toBe(answer);
  expect(ring.mock.calls).toEqual(rings);
});
