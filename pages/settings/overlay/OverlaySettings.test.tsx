import { fireEvent, render, screen } from "@testing-library/react";
import { StrictMode } from "react";
import { beforeEach, expect, test } from "vitest";
import type { OverlayInfo, OverlaySettings as Settings } from "../../../bridge/records/Overlay";
import { host, settle } from "../../../tests/pages/host";
import { button, field, flip, press, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { overlayInfo } from "../../../tests/records";
import { OverlaySettings } from "./OverlaySettings";

const info = (changes: Partial<Settings> = {}, more: Partial<OverlayInfo> = {}): OverlayInfo => ({
  ...overlayInfo(changes),
  games: ["Chess", "Go"],
  ...more,
});

beforeEach(() => void signIn());

async function open(first: OverlayInfo | null = info()) {
  host.answers("overlay.info", first);
  const page = render(<OverlaySettings />, { wrapper: StrictMode });
  await settle();
  return page;
}

const sent = () => host.calls("overlay.set").map(([changes]) => changes);

test("quick changes build on one another, and a refused one takes back only itself", async () => {
  await open();
  const answerFirst = host.holds("overlay.set");
  await flip("Overlay in Chess");
  await flip("Overlay in Go");
  await flip("Messages");
  await flip("Incoming calls");
  const shown = () =>
    ["Overlay in Chess", "Overlay in Go", "Messages", "Incoming calls"].map(
      (name) => field(name).checked,
    );
  expect([shown(), sent()]).toEqual([[false, false, false, false], [{ offGames: ["Chess"] }]]);

  const answerSecond = host.holds("overlay.set");
  await answerFirst(info({ offGames: ["Chess"] }));
  expect(sent().at(-1)).toEqual({ offGames: ["Chess", "Go"] });
  const answerThird = host.holds("overlay.set");
  await answerSecond(null);
  expect(shown()).toEqual([false, true, false, false]);
  const answerLast = host.holds("overlay.set");
  // Another window has changed something meanwhile.
  const popups = { ...info().settings.popups, messages: false };
  await host.announces("overlay.onSettings", info({ offGames: [], popups }));
  await answerThird(info({ offGames: ["Chess"], popups }));
  await answerLast(info({ offGames: [], popups: { ...popups, calls: false } }));
  expect(sent().slice(2)).toEqual([{ popups: { messages: false } }, { popups: { calls: false } }]);
  expect(shown()).toEqual([true, true, false, false]);
});

test("the slider sends where it is let go, and keeps its value", async () => {
  await open();
  const slider = field("How solid");
  fireEvent.keyUp(slider, { key: "Tab" });
  await type("How solid", "60");
  await type("How solid", "55");
  expect(sent()).toEqual([]);
  await settle(() => fireEvent.pointerUp(slider));
  await host.announces("overlay.onSettings", info({ opacity: 90 }));
  expect([sent(), slider.value]).toEqual([[{ opacity: 55 }], "55"]);
});

test("a trial ends with the page, or with the host's word", async () => {
  const { unmount } = await open();
  await press("Try it");
  await host.announces("overlay.onSettings", info({}, { previewing: true }));
  fireEvent.click(button("Stop"), { detail: 2 });
  expect(host.calls("overlay.preview").at(-1), "after a double click").toEqual([true]);
  await press("Stop");
  await host.announces("overlay.onSettings", info({ enabled: false }));
  expect(button("Try it").disabled).toBe(true);
  expect(host.calls("overlay.preview").slice(-2)).toEqual([[true], [false]]);
  unmount();
  expect(host.calls("overlay.preview").at(-1)).toEqual([false]);
});

test("nothing can be changed before the host has told it, nor where there is no overlay", async () => {
  const { unmount } = await open(null);
  const controls = [...document.querySelectorAll<HTMLInputElement>("input, select, button")];
  expect(controls.filter(({ disabled, tabIndex }) => !disabled && tabIndex >= 0)).toEqual([]);
  unmount();
  await open(info({}, { supported: false }));
  expect(screen.getAllByRole("heading").map(({ textContent }) => textContent)).toEqual([
    "Game overlay",
  ]);
});
