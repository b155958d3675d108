import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { chatHeading, chatRow, startAmongFriends } from "./support/mainScreen";
import {
  button,
  expectFocusOn,
  menuItem,
  openGear,
  signIn,
  signOut,
  startAs,
  status,
} from "./support/steps";
import { holdNext } from "./support/waits";

const friendsNow = (page: Page) => page.getByRole("group", { name: "Friends right now" });

journey("I tell two friends that I am free, and one of them writes", async (stage) => {
  const { app, milo } = await startAmongFriends(stage);
  const { page } = app;
  const milos = (await startAs(stage, milo, { computer: "milos" })).page;
  await holdNext(milos, "hangCard");
  await openGear(milos);
  await menuItem(milos, "View my profile").click();
  const profile = milos.getByRole("dialog");
  await profile.waitFor();

  await button(page, "Free to hang").click();
  await page.getByRole("radio", { name: "Pick friends" }).check();
  await page.getByRole("checkbox", { name: "Milo" }).check();
  await page.getByRole("textbox", { name: "Find a friend" }).fill("su");
  await page.getByRole("checkbox", { name: "Suki" }).check();
  await expectAccessibleDayAndNight(app);
  await button(page, "Tell 2 friends").click();
  await page.getByText(/^Free · /).waitFor();

  await friendsNow(milos)
    .getByRole("button", { name: /Free to hang/ })
    .waitFor();
  const card = status(milos, "is free to hang for the next hour");
  await card.waitFor();
  await expectAccessible(milos);
  await card.getByRole("button", { name: "Message" }).click();
  await chatHeading(milos, "Wren").waitFor();
  await card.waitFor({ state: "detached" });
  await profile.waitFor({ state: "detached" });

  await expectFocusOn(button(page, "Stop being free to hang"));
  await page.keyboard.press("Enter");
  await expectFocusOn(button(page, "Free to hang"));
  await friendsNow(milos).waitFor({ state: "detached" });
});

journey("a friend's birthday is celebrated once", async (stage) => {
  const { app, suki } = await startAmongFriends(stage);
  const { page } = app;
  stage.server.celebrate(suki);

  const endConfetti = await holdNext(page, "confetti");
  await friendsNow(page).getByRole("button", { name: "Suki Birthday today" }).click();
  const banner = page.getByText("It's Suki's birthday today!");
  await banner.waitFor();
  await endConfetti();
  await banner.waitFor({ state: "detached" });

  await chatRow(page, "Milo").click();
  await chatHeading(page, "Milo").waitFor();
  await friendsNow(page).getByRole("button").click();
  await chatHeading(page, "Suki").waitFor();
  await banner.waitFor({ state: "detached" });
});

journey("friends who are free come in one frame with the chats", async (stage) => {
  const { server } = stage;
  const { app, wren, milo } = await startAmongFriends(stage);
  const { page } = app;
  server.startHang(milo);
  await signOut(page);

  const late = server.hold("GET /conversations");
  await signIn(page, wren);
  await late.arrived;
  await page.getByRole("status", { name: "Loading chats" }).waitFor();
  const heightAbove = page.evaluate(async () => {
    while (!document.querySelector("[data-chat]")) await new Promise(requestAnimationFrame);
    return document.querySelector("[aria-label='Friends right now']")?.clientHeight;
  });
  late.release();
  expect(await heightAbove).toBe(44);
});
