/*
 * Drives voice calls in which the microphone opens only while a chosen key or mouse button is
 * held. The choice goes into localStorage and counts from the next load, so a reload has to come
 * between choosing and calling. One journey watches both ends of a call, her hints and devices and
 * his muted mark; the other runs on macOS, where the permission to hear the key is first withheld
 * and then granted.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { Person } from "../../dev/server/world/people";
import { callJourney, callPanel, expectDevices, tile } from "./support/calls";
import { openChat } from "./support/conversation";
import { twoFriends } from "./support/friendsInChat";
import { expectAccessibleDayAndNight } from "./support/journey";
import type { LaunchOptions, RunningApp } from "./support/launch";
import { putWindow } from "./support/mainScreen";
import type { Stage } from "./support/stage";
import { arrive, button, startAs } from "./support/steps";

/** Counts once the page is loaded again. */
const choose = (page: Page, pttKey: string, pttLabel: string) =>
  page.evaluate((choice) => localStorage.setItem("nimbro.voiceVideo", JSON.stringify(choice)), {
    inputMode: "ptt",
    pttKey,
    pttLabel,
  });

/** In the chat with Milo, with the key left of 1. */
async function startWithKey(
  stage: Pick<Stage, "start">,
  person: Person,
  platform: LaunchOptions["platform"],
) {
  const app = await startAs(stage, person, { platform });
  // The page has to be loaded before its localStorage can be written, and loaded again before the
  // choice counts, hence two arrivals around one reload.
  await choose(app.page, "key:Backquote", "`");
  await app.system.reloadPage();
  await arrive(app.page, person);
  await openChat(app.page, "Milo");
  return app;
}

const note = ({ page }: RunningApp, text: string) =>
  callPanel(page).getByRole("status").filter({ hasText: text });

callJourney(
  "a friend hears one only while the key is held, whatever is in front",
  async (stage) => {
    const { wren, milo } = twoFriends(stage);
    const [hers, { page: his }] = await Promise.all([
      startWithKey(stage, wren, "win32"),
      startAs(stage, milo, { computer: "milo" }),
    ]);
    const { page, system } = hers;
    await openChat(his, "Wren");
    const muted = tile(his, "Wren").getByRole("img", { name: "Muted" });

    await button(page, "Start voice call").click();
    await button(his, "Answer").click();
    await note(hers, "Hold ` to talk").waitFor();
    await muted.waitFor();
    await expectDevices(page, "audio, muted");

    // With her window behind, the hold tests listening beyond the page's own keyboard input.
    await putWindow(hers, "behind");
    await system.holdKey("Backquote");
    await note(hers, "Talking…").waitFor();
    await tile(his, "Wren").getByText("· talking").waitFor();
    await system.releaseKey("Backquote");
    await muted.waitFor();
    await note(hers, "Hold ` to talk").waitFor();

    // Storing another choice leaves the running page as it was, so Backquote still opens the
    // microphone here. The reload then comes while the key is down, and no release follows: his
    // muted mark has to return all the same.
    await choose(page, "mouse:4", "Mouse 4 (back)");
    await system.holdKey("Backquote");
    await muted.waitFor({ state: "detached" });
    await system.reloadPage();
    await button(page, "Switch here").waitFor();
    // Until she presses Switch here this page is not in the call, so it must not be listening to
    // every key.
    expect(await system.hearsAllKeys()).toBe(false);
    await button(page, "Switch here").click();
    await note(hers, "Hold Mouse 4 (back) to talk").waitFor();
    await muted.waitFor();
    await system.holdMouseButton(4);
    await muted.waitFor({ state: "detached" });
    await system.releaseMouseButton(4);
    await muted.waitFor();

    // Hanging up with the button still down has to give back the microphone and end the listening,
    // without waiting for a release.
    await system.holdMouseButton(4);
    await muted.waitFor({ state: "detached" });
    await button(page, "Hang up").click();
    await expectDevices(page);
    await expect.poll(system.hearsAllKeys).toBe(false);
  },
);

callJourney("where macOS lets nobody hear the key, one is heard all the time", async (stage) => {
  const { wren } = twoFriends(stage);
  const app = await startWithKey(stage, wren, "darwin");
  const { page, system } = app;
  await system.allowDevice("accessibility", false);
  await button(page, "Start voice call").click();
  await note(app, "Push to talk needs Nimbro allowed under Accessibility.").waitFor();
  // No "muted" here: a key that can't be heard would leave her silent for good, so the microphone
  // stays open instead.
  await expectDevices(page, "audio");
  await expectAccessibleDayAndNight(app);
  await button(page, "Open System Settings").click();
  await expect
    .poll(system.openedOutside)
    .toEqual([expect.stringContaining("Privacy_Accessibility")]);

  // The permission changes while the window is behind, as when somebody is busy in System
  // Settings. Once it is in front again, the same call turns to push to talk and mutes the
  // microphone.
  await putWindow(app, "behind");
  await system.allowDevice("accessibility", true);
  await putWindow(app, "in front");
  await note(app, "Hold ` to talk").waitFor();
  await expectDevices(page, "audio, muted");
});
