import { expect } from "vitest";
import { callJourney, callPanel } from "./support/calls";
import { messageBox, openChat } from "./support/conversation";
import { twoFriends, twoWindows } from "./support/friendsInChat";
import { expectAccessibleDayAndNight } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { button, expectFocusOn, startAs, status } from "./support/steps";
import { holdNext } from "./support/waits";
import { player, putOn, seeTogether } from "./support/watching";

const FIREFLIES = "https://youtu.be/fireflies01";
const ANNA = "https://kick.com/anna";
const TRAIN = "https://vimeo.com/76543210";

callJourney(
  "two friends see the same second, whoever pauses, skips or picks the next video",
  async (stage) => {
    const { server } = stage;
    server.addVideo(FIREFLIES, { title: "Fireflies", durationSec: 3600 });
    server.addVideo(TRAIN, { title: "A slow train", durationSec: 3600 });
    const { hers, his } = await twoWindows(stage, twoFriends(stage));
    const both = [hers, his];
    await button(hers, "Start voice call").click();
    await button(his, "Answer").click();

    await putOn(hers, FIREFLIES);
    await seeTogether(both, "Fireflies");
    await button(his, "Pause for everyone").click();
    await seeTogether(both, "Fireflies", { state: "paused" });
    const line = hers.getByRole("slider", { name: "Where in the video, for everyone" });
    await line.fill("600");
    await line.press("Shift");
    await seeTogether(both, "Fireflies", { state: "paused", after: 600 });
    await button(hers, "Play for everyone").click();
    await button(his, "Forward 10 seconds for everyone").click();
    await seeTogether(both, "Fireflies", { after: 610 });

    await player(his).evaluate(() => window.video?.stall(4000));
    await seeTogether(both, "Fireflies", { after: 614 });

    await putOn(his, TRAIN, { isNext: true });
    await seeTogether(both, "A slow train");
    await button(hers, "Stop watching").press("Enter");
    for (const page of both) await page.locator("iframe").waitFor({ state: "detached" });

    // The focus goes on in the call, from there where she presses next, and after the call in the chat.
    await expectFocusOn(callPanel(hers));
    await hers.keyboard.press("Tab");
    await messageBox(hers).click();
    await expectFocusOn(messageBox(hers));
    await button(hers, "Full screen").click();
    await button(hers, "Exit full screen (Esc)").waitFor();
    await button(his, "Hang up").click();
    await expectFocusOn(messageBox(hers));
  },
);

callJourney("control can be left to one, and whoever comes late is in step too", async (stage) => {
  const { server } = stage;
  server.addVideo(FIREFLIES, { title: "Fireflies", durationSec: 3600 });
  server.addVideo(ANNA, { title: "Anna paints" });
  const { app, milo, suki, hikers } = await startAmongFriends(stage);
  const { page: hers } = app;
  await openChat(hers, "Hikers");
  const call = server.startCall(suki, hikers, { ring: [milo] });
  await button(hers, "Join").click();
  await button(hers, "Mute microphone").waitFor();

  server.startWatch(suki, call, FIREFLIES, "starter");
  await seeTogether([hers], "Fireflies");
  await holdNext(hers, "videoNews");
  await button(hers, "Shared video: Fireflies").click();
  await status(hers, "Only Suki can pause and skip this video.").waitFor();

  const { page: his } = await startAs(stage, milo, { computer: "milo" });
  const both = [hers, his];
  await button(his, "Answer").click();
  await seeTogether(both, "Fireflies");
  server.letControl(suki, call, "everyone");
  await hers.getByText("Anyone in the call can pause or skip.").waitFor();
  await button(hers, "Shared video: Fireflies").click();
  await seeTogether(both, "Fireflies", { state: "paused" });

  await holdNext(hers, "reaction");
  await button(his, "Send a firefly: Love it").click();
  const video = hers.getByRole("region", { name: "Shared video" });
  await video.getByText("Milo", { exact: true }).waitFor();
  await expectAccessibleDayAndNight(app);

  // This site plays only in a view of its own.
  await putOn(his, ANNA, { isNext: true });
  await seeTogether(both, "Anna paints", { live: true });
  for (const page of both) {
    expect(await player(page).evaluate(() => window.nimbroHost !== undefined)).toBe(true);
  }
  await button(hers, "Pause for everyone").click();
  await seeTogether(both, "Anna paints", { live: true, state: "paused" });

  // That view keeps the mouse's moves to itself, and still they wake the controls.
  await button(hers, "Full screen video (just for you)").click();
  await hers.mouse.move(300, 300);
  await video.and(hers.locator("[data-idle=true]")).waitFor();
  const awake = hers.waitForFunction(() => document.querySelector("section[data-idle=false]"));
  await hers.mouse.move(320, 320);
  await awake;
});
