import { render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { press, wait } from "../../../tests/pages/person";
import * as platform from "../../foundation/platform";
import { PausedScreen } from "./PausedScreen";
import { UpdateRequiredScreen } from "./UpdateRequiredScreen";

test("the paused screen checks once at a time, and counts down to the next check", async () => {
  vi.useFakeTimers();
  const info = { message: "Back soon.", since: null };
  const count = () => screen.getByText(/Checking again/).textContent;
  render(<PausedScreen info={info} />);
  await wait(31_000);
  expect(count()).toBe("Checking again in 29s.");

  const answer = host.holds("appStatus.checkPaused");
  await press("Try again now");
  await press("Checking…");
  await answer(info);
  expect(count()).toBe("Still paused. Checking again in 30s.");
  expect(host.calls("appStatus.checkPaused")).toHaveLength(1);
});

test("the web build is told to reload, and never that it downloads", async () => {
  vi.spyOn(platform, "isWeb", "get").mockReturnValue(true);
  host.answers("updates.checkNow", "checking");
  render(<UpdateRequiredScreen info={{ message: "Old.", minVersion: null, downloadUrl: "" }} />);
  await press("Reload Nimbro");
  expect(screen.getByRole("alertdialog").textContent).toBe("Please reload NimbroOld.Reload Nimbro");
  expect(host.calls("updates.restart")).toHaveLength(1);
});

test("the update screen offers the download until an update is ready to restart into", async () => {
  const downloadUrl = "https://nimbro.example/download";
  const hint = () => screen.queryByText(/also downloading/);
  const answerStatus = host.holds("updates.status");
  host.answers("updates.checkNow", "checking");
  render(<UpdateRequiredScreen info={{ message: "Too old.", minVersion: "1.2.0", downloadUrl }} />);
  await settle();
  expect(screen.getByRole("link").getAttribute("href")).toBe(downloadUrl);
  expect(hint()).not.toBeNull();

  await host.announces("updates.onReady", "1.3.0");
  await answerStatus(null);
  await press("Restart to update (1.3.0)");
  expect([hint(), host.calls("updates.restart")]).toEqual([null, [[]]]);
});
