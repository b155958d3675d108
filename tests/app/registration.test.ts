/*
 * Takes new people through the registration form and checks both what the page shows and what the
 * server holds afterwards. The photo journey sends a generated two-coloured picture through the
 * cropper and measures the result, so that a wrong shift or zoom shows up as a number. The others
 * start from a friend's link, or let the server refuse one field after another. Those that create
 * an account end in the same helper, which waits for the server to know the person before it
 * expects the main screen.
 */
import type { Page } from "playwright-core";
import { assert, expect } from "vitest";
import { expectAccessibleDayAndNight, type Journey, journey } from "./support/journey";
import {
  cropper,
  enterRobin,
  openRegistration,
  pickPhoto,
  skipWelcome,
} from "./support/registering";
import { alert, arrive, button, status } from "./support/steps";
import { holdNext } from "./support/waits";

/** 640 by 480: red, then blue from the middle on. */
async function twoColours(page: Page): Promise<Buffer> {
  const address = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 640, height: 480 });
    const pen = canvas.getContext("2d") as CanvasRenderingContext2D;
    // The index comes first in each entry: red is 0 and fills columns 0 to 319, blue is 1 and
    // fills 320 to 639.
    for (const [half, colour] of ["red", "blue"].entries()) {
      pen.fillStyle = colour;
      pen.fillRect(half * 320, 0, 320, 480);
    }
    // Without an argument this gives a PNG, whatever type the picture is later said to have.
    return canvas.toDataURL();
  });
  return Buffer.from(address.slice(address.indexOf(",")), "base64");
}

/** A picture's size, and the column in which its blue begins. */
const measure = (page: Page, bytes: Uint8Array) =>
  page.evaluate(
    async (bytes) => {
      // The bytes enter the page as a plain array of numbers, and become binary again here.
      const picture = await createImageBitmap(new Blob([new Uint8Array(bytes)]));
      const { width, height } = picture;
      const pen = new OffscreenCanvas(width, height).getContext("2d");
      pen?.drawImage(picture, 0, 0);
      const row = pen?.getImageData(0, 0, width, 1).data ?? [];
      // A pixel is four bytes, red, green, blue and alpha, so a remainder of 2 picks the blue
      // ones. If the first strong blue is at byte 1538, the column is 1538 / 4 rounded down, 384.
      // The threshold of 128 tolerates a border blurred by scaling.
      const blue = row.findIndex((value, index) => index % 4 === 2 && value > 128);
      return { width, height, blueFrom: Math.floor(blue / 4) };
    },
    [...bytes],
  );

/**
 * Returns the server's own object for the new person, not a copy of its fields, so a caller can go
 * on polling it for what arrives later, such as the photo.
 */
async function arriveAsRobin({ server }: Journey, page: Page) {
  await expect.poll(() => server.findPerson("robin")).toBeDefined();
  const robin = server.findPerson("robin");
  assert(robin);
  await arrive(page, robin);
  await skipWelcome(page);
  return robin;
}

journey("a new person registers with a photo that they crop", async (stage) => {
  const app = await stage.start();
  const { page } = app;
  await openRegistration(page);
  await enterRobin(page);
  await page.getByText("Available", { exact: true }).waitFor();

  const photo = await twoColours(page);
  // The bytes are a good PNG, so it is the stated type that gets refused. The next pick is the
  // reverse: its type passes, and only opening it in the cropper fails.
  await pickPhoto(page, photo, "image/bmp");
  await page.getByText("Choose a JPG, PNG, WebP or GIF photo.").waitFor();
  await pickPhoto(page, Buffer.from("not a picture"));
  await cropper(page).getByText("Couldn't open that photo. Try another one.").waitFor();
  expect(await button(page, "Apply").isDisabled()).toBe(true);
  await page.keyboard.press("Escape");
  await cropper(page).waitFor({ state: "detached" });

  await pickPhoto(page, photo);
  // A trial click waits until the button could be clicked but doesn't click, which shows that the
  // photo has been opened and Apply is enabled.
  await button(page, "Apply").click({ trial: true });
  await expectAccessibleDayAndNight(app);
  // A picture of 640 by 480 that just covers a frame of 320 has about 53 pixels to spare on each
  // side, too few for a shift of 80. Doubled, it has about 267.
  await page.getByLabel("Zoom", { exact: true }).fill("2");
  await page.getByRole("application").hover();
  const frame = await page.getByRole("application").boundingBox();
  assert(frame);
  await page.mouse.down();
  // The pointer starts at the middle of the frame, so this drags 70 pixels to the right, and
  // ArrowLeft adds the last 10. The border goes from 160 to 240 of 320, which is column 384 of
  // 512. The upward part changes nothing measurable, since both colours run the full height.
  await page.mouse.move(frame.x + frame.width / 2 + 70, frame.y);
  await page.mouse.up();
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("Enter");
  await button(page, "Remove photo").waitFor();
  await expectAccessibleDayAndNight(app);

  const land = await holdNext(page, "takeoff");
  await button(page, "Create account").click();
  await status(page, "Welcome to Nimbro, Robin Ash").getByText("Getting things ready").waitFor();
  await land();
  const robin = await arriveAsRobin(stage, page);
  // The photo may reach the server after the main screen is there. In the comparison below,
  // closeTo with -1 digits accepts a difference of less than 5, so columns 380 to 388 pass.
  await expect.poll(() => robin.photo).not.toBeNull();
  assert(robin.photo);
  // The middle was moved by 80 of the frame's 320 pixels.
  expect(await measure(page, robin.photo)).toEqual({
    width: 512,
    height: 512,
    blueFrom: expect.closeTo(384, -1),
  });
});

journey("a friend's link leads to the form, and makes the two friends", async (stage) => {
  const milo = stage.server.addPerson({ username: "milo", displayName: "Milo Okafor" });
  // The link is an argument of the start itself, so the form has to know of the invitation without
  // a running app having been handed it.
  const app = await stage.start({ args: [`nimbro://i/${milo.friendLink}`] });
  const { page } = app;
  await status(page, "Milo Okafor invited you").waitFor();
  await expectAccessibleDayAndNight(app);

  await enterRobin(page);
  await page.keyboard.press("Enter");
  const robin = await arriveAsRobin(stage, page);
  expect([...milo.friends.keys()]).toEqual([robin]);

  // A new account stays signed in.
  await arrive((await stage.restart(app)).page, robin);
});

journey("what the server objects to stands at its field", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const app = await stage.start();
  const { page } = app;
  // Finds a field only if the message is its accessible description and it has the focus, so a
  // message shown elsewhere on the page doesn't count.
  const pointedAt = (name: string, description: string) =>
    page
      .getByRole(name === "Month" ? "combobox" : "textbox", { name, description })
      .and(page.locator(":focus"));

  await openRegistration(page);
  await enterRobin(page);
  await page.getByLabel("Email address").fill(wren.email);
  // The single 500 comes before the server looks at the address. Since the focus returns to the
  // button, Enter alone sends the same details again, and this time the address is refused.
  server.answerOnce("POST /auth/register", 500);
  await button(page, "Create account").click();
  await alert(page, "Something went wrong on our end.").waitFor();
  await button(page, "Create account").and(page.locator(":focus")).waitFor();
  await page.keyboard.press("Enter");
  await pointedAt("Email address", "That email already has an account.").waitFor();

  await page.getByLabel("Email address").fill("robin@nimbro.example");
  await page.getByLabel("Day", { exact: true }).fill("30");
  await button(page, "Create account").click();
  await pointedAt("Month", "Enter a real date.").waitFor();
  await expectAccessibleDayAndNight(app);

  // The server starts to ask for a code while the form is already open, so the field is first met
  // through a refusal.
  server.setSignupMode("invite", ["GLOW-2345"]);
  await page.getByLabel("Day", { exact: true }).fill("3");
  await button(page, "Create account").click();
  await pointedAt("Invite code", "That invite code doesn't work.").waitFor();
  // Typed without choosing a field, because the refusal has put the focus there. The small letters
  // have to match the code in capitals, and the line break presses Enter.
  await page.keyboard.type("glow-2345\n");
  await arriveAsRobin(stage, page);
});
