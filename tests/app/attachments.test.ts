/*
 * Follows files and recordings from one friend's window to the other's, through a server that can
 * stall or refuse uploads. An upload starts when a file is added, before anything is sent, so a
 * file passes through a waiting state that the journeys hold open and examine. Sending then joins
 * what has been uploaded into one message. The helpers at the top build browser file objects
 * inside the page, because those can't be passed in from the test.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { actOn, messageBox, messageRow, messageRows, openChat } from "./support/conversation";
import { PLUS, twoFriends, twoWindows } from "./support/friendsInChat";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { recordVideo } from "./support/recordVideo";
import { alert, button, chooseFile, menuItem, signOut, startAs } from "./support/steps";

const UPLOAD = "POST /conversations/:chat/attachments";

/** Files as a drag or the clipboard carries them. */
const carrying = (page: Page, files: Record<string, Iterable<number>>) =>
  page.evaluateHandle(
    (files) => {
      // The bytes came as plain number arrays, which can cross into the page. The File and
      // DataTransfer objects are made here, and the caller gets a handle to them.
      const carried = new DataTransfer();
      for (const { name, bytes } of files) {
        carried.items.add(new File([new Uint8Array(bytes)], name));
      }
      return carried;
    },
    Object.entries(files).map(([name, bytes]) => ({ name, bytes: [...bytes] })),
  );

/**
 * Fires the event on the message box directly, so the system's clipboard is not touched. It
 * bubbles, so a listener further out hears it too.
 */
const paste = async (page: Page, files: Parameters<typeof carrying>[1]) =>
  messageBox(page).evaluate(
    (box, clipboardData) =>
      box.dispatchEvent(new ClipboardEvent("paste", { bubbles: true, clipboardData })),
    await carrying(page, files),
  );

/**
 * Waits until the timer has left 0:00 and 0:01, so a recording lasts about two seconds and its
 * length doesn't show as zero.
 */
const recordedEnough = (page: Page) =>
  expect.poll(() => page.getByRole("timer").textContent()).not.toMatch(/^0:0[01]/);

journey(
  "files are chosen, dropped and pasted, upload, and arrive as one message",
  async (stage) => {
    const { server } = stage;
    const { hers, his } = await twoWindows(stage, twoFriends(stage));
    const chips = hers.getByRole("list", { name: "Files to send" }).getByRole("listitem");
    const send = button(hers, "Send message");
    const picture = (name: string) => paint(name, { width: 80, height: 60 });

    // Without the hold the upload could finish before anybody sees "Uploading…", or before Enter
    // is pressed.
    const slowLine = server.hold(UPLOAD);
    await button(hers, PLUS).click();
    await chooseFile(menuItem(hers, "Photos, videos or files"), {
      name: "ridge.png",
      mimeType: "image/png",
      buffer: picture("ridge"),
    });
    await slowLine.arrived;
    await hers.keyboard.type("From the walk");
    // Enter must not send while a file is under way: chip and title stay as they are. The text is
    // kept as well, since the message arrives with it further down.
    await hers.keyboard.press("Enter");
    expect(await chips.allTextContents()).toEqual(["ridge.pngUploading…"]);
    expect(await send.getAttribute("title")).toBe("Waiting for files to upload…");
    slowLine.release();
    await chips.locator("img").waitFor();

    const dataTransfer = await carrying(hers, {
      "clip.webm": await hers.evaluate(recordVideo),
      "loaf.txt": Buffer.from("More water"),
      "diary.txt": Buffer.from("Not for Milo"),
      "blank.txt": [],
    });
    // The drag must enter first, because the invitation to drop appears on that event. The same
    // carried files serve for both events.
    await messageRows(hers).dispatchEvent("dragenter", { dataTransfer });
    await hers.getByText("Drop to send to Milo").waitFor();
    await messageRows(hers).dispatchEvent("drop", { dataTransfer });
    await paste(hers, { "pond.png": picture("pond") });
    // The chips keep the order of adding, across all three ways. Sizes are in bytes: "More water"
    // has 10 characters and "Not for Milo" 12. The empty file shows its problem in place of a
    // size.
    await expect
      .poll(() => chips.allTextContents())
      .toEqual([
        expect.stringMatching(/^ridge.png\d/),
        expect.stringMatching(/^clip.webmVideo · \d/),
        "loaf.txt10 B",
        "diary.txt12 B",
        "blank.txtThis file is empty.",
        expect.stringMatching(/^pond.png\d/),
      ]);
    await expectAccessible(hers);

    await button(hers, "Remove diary.txt").click();
    await send.click();
    const arrived = messageRow(his, "From the walk");
    await arrived.waitFor();
    // The message groups by kind, not by order of adding: pond.png came last, yet stands with the
    // other picture before the video. The s flag lets the pattern run across the lines of the
    // snapshot.
    expect(await arrived.ariaSnapshot()).toMatch(
      /img "ridge.png".*img "pond.png".*"Play video clip.webm.*"Download loaf.txt"/s,
    );
    expect(await arrived.textContent()).not.toMatch(/diary|blank/);
    expect(await chips.count()).toBe(0);
    const removals = () => server.requestsTo("DELETE /conversations/:chat/attachments/:id");
    // One removal, for diary.txt. The empty file asks for none.
    await expect.poll(removals).toHaveLength(1);

    // What she has not sent doesn't stay on the server when she leaves.
    await paste(hers, { "draft.txt": Buffer.from("Not yet") });
    await chips.getByText("7 B").waitFor();
    await signOut(hers);
    // The second removal is for draft.txt. It is not polled, so it must have been asked for by the
    // time she is signed out.
    expect(removals()).toHaveLength(2);
  },
);

journey("a recording whose upload fails waits in its chat, and is sent again", async (stage) => {
  const { server } = stage;
  const friends = twoFriends(stage);
  const members = [friends.wren, friends.milo];
  // A second chat gives her somewhere to be when the upload fails.
  server.addChat({ name: "Bakers", members, messages: [[friends.milo, "Rye?"]] });
  const { hers, his } = await twoWindows(stage, friends);
  const waiting = hers.getByText("not sent. Press Send to try again.");

  // Escape ends a recording, and nothing else.
  await actOn(hers, "Evening!", "Reply");
  // The reply is open before the recording starts, so Escape has two things it could end. The
  // reply must survive, and its quote is looked for in the message that arrives at the end.
  await button(hers, "Record a voice message").press("Enter");
  await hers.getByRole("timer").waitFor();
  await hers.keyboard.press("Escape");
  await button(hers, "Cancel reply").waitFor();

  // She holds the button, lets go, and is in another chat by the time the upload fails.
  const slowLine = server.hold(UPLOAD);
  // The refusal lasts until repair is called, so a second try fails as well. It is set while the
  // line is held, before the upload gets its answer.
  const repair = server.answer(UPLOAD, 500, { message: "The disk is full." });
  await button(hers, "Record a voice message").hover();
  await hers.mouse.down();
  await recordedEnough(hers);
  await hers.mouse.up();
  await slowLine.arrived;
  await openChat(hers, "Bakers");
  slowLine.release();
  // The failure came while "Bakers" was open, but the recording belongs to Milo's chat and must
  // not turn up here.
  expect(await hers.getByText("Voice message (").count()).toBe(0);
  await openChat(hers, "Milo");
  await waiting.waitFor();

  // A try that fails again has to say why and still keep the recording.
  await button(hers, "Send message").click();
  await alert(hers, "The disk is full.").waitFor();
  await waiting.waitFor();
  await expectAccessible(hers);

  // It outlives a maintenance pause, whose end reloads the page.
  server.pause();
  const tryAgain = [hers, his].map((page) => button(page, "Try again now"));
  // Both windows must show the pause before it ends, or one of them might miss it and never offer
  // the button.
  await Promise.all(tryAgain.map((each) => each.waitFor()));
  server.resume();
  await Promise.all(tryAgain.map((each) => each.click()));
  await Promise.all([openChat(hers, "Milo"), openChat(his, "Wren")]);
  await waiting.waitFor();

  repair();
  await button(hers, "Send message").click();
  const arrived = messageRows(his).filter({ has: button(his, "Play voice message") });
  // The quoted "Evening!" shows that the reply was kept through the failure, the pause and the
  // reload.
  expect(await arrived.textContent()).toContain("Evening!");
  await alert(hers, "The disk is full.").waitFor({ state: "detached" });
  expect(await hers.getByText("Voice message (").count()).toBe(0);
});

journey("a voice message is recorded in one window and played in another", async (stage) => {
  const { hers, his: page } = await twoWindows(stage, twoFriends(stage));

  await button(hers, "Record a voice message").press("Enter");
  await recordedEnough(hers);
  await button(hers, "Send voice message").click();

  const waveform = page.getByRole("slider", { name: "Voice message position" });
  // Changed before playing: one press goes from 1× to 1.5×, and that is what must still be there
  // after the reload at the end.
  await button(page, "Playback speed 1×").click();
  // Looks in every frame: the message is soon over.
  const progress = page.waitForFunction(() => !!document.querySelector("[data-played]"));
  // The watch for progress began before this click. Started afterwards, it could miss a message
  // that lasts just a few seconds.
  await button(page, "Play voice message").click();
  await progress;
  await button(page, "Play voice message").waitFor();
  // After the end the position is back at 0:00, while the length must not be zero: "0:00 of 0:02"
  // passes, "0:00 of 0:00" does not.
  expect(await waveform.getAttribute("aria-valuetext")).toMatch(/^0:00 of (?!0:00)/);

  await page.reload();
  await openChat(page, "Wren");
  await button(page, "Playback speed 1.5×").waitFor();
});

journey(
  "photos have their place before they load; a video plays, a file is saved",
  async (stage) => {
    const { server } = stage;
    const { wren, milo, chat } = twoFriends(stage);
    const app = await startAs(stage, wren);
    const { page, system } = app;
    const files = {
      "ridge.png": paint("ridge", { width: 400, height: 300 }),
      "clip.webm": Buffer.from(await page.evaluate(recordVideo)),
      "loaf.txt": Buffer.from("More water than feels right"),
    };
    // Each entry is a pair of name and bytes, spread into the last two arguments of the upload.
    const attachments = Object.entries(files).map((file) => server.upload(milo, chat, ...file));
    server.say(milo, chat, "", { attachments });
    // Held before the chat opens, so the photo can be measured while it has no picture yet.
    const preview = server.hold("GET /conversations/:chat/attachments/:id/preview");
    await openChat(page, "Milo");

    const photo = page.getByRole("img", { name: "ridge.png" });
    const shown = () =>
      photo.evaluate((img: HTMLImageElement) => [img.width, img.height, img.naturalWidth]);
    // The 400 by 300 photo is fitted to a width of 360, nine tenths, which makes the height 270.
    // The natural width of 0 shows that nothing has loaded. Afterwards only that number may
    // change, so the messages around it don't jump.
    expect(await shown()).toEqual([360, 270, 0]);
    preview.release();
    await expect.poll(shown).toEqual([360, 270, 400]);
    await expectAccessibleDayAndNight(app);

    await page.getByRole("button", { name: "Play video clip.webm" }).click();
    const player = page.getByLabel("clip.webm", { exact: true });
    await expect.poll(() => player.evaluate((video: HTMLVideoElement) => video.ended)).toBe(true);

    // It makes way for a call, which could not be seen over it.
    await player.evaluate((video) => video.requestFullscreen());
    server.startCall(milo, chat);
    // The click works only if the button can be reached, so the video must have left the full
    // screen by then.
    await button(page, "Decline call").click();

    const path = join(stage.dataFolder(), "loaf.txt");
    await button(page, "Download loaf.txt").click();
    await expect.poll(() => system.saveDialogs()).toHaveLength(1);
    await system.answerSaveDialog(path);
    await button(page, "Show in folder").click();
    await expect.poll(() => system.shownInFolder()).toEqual([path]);
    // Compares the bytes on the disk with those uploaded, since a file of the right name could
    // still have wrong contents.
    expect(readFileSync(path)).toEqual(files["loaf.txt"]);
  },
);
