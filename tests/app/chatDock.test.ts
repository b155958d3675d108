// My chats at the lower edge of the window, up among the constellations.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { flyIn, startInConstellation } from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { notificationsOf, putWindow } from "./support/mainScreen";
import { button, chooseFile, expectFocusOn } from "./support/steps";
import { holdNext } from "./support/waits";

const dock = (page: Page) => page.getByRole("navigation", { name: "Your Nimbro chats" });
const face = (page: Page, name: RegExp) => dock(page).getByRole("button", { name });
const edge = (page: Page) => page.getByTitle("Your Nimbro chats");
const peek = (page: Page) => page.getByRole("region", { name: "New message" });
const mini = (page: Page, name: string) => page.getByRole("region", { name: `Chat with ${name}` });

journey("I answer friends from among the constellations, and no word is lost", async (stage) => {
  const { server } = stage;
  const { app, milo, suki, withMilo, withSuki } = await startInConstellation(stage);
  const { page } = app;
  const said = (chat: typeof withMilo) => chat.messages.map(({ body }) => body);
  const quickReply = page.getByRole("textbox", { name: "Quick reply" });
  await flyIn(page);
  await edge(page).waitFor();

  // What is half written stays with whom it is for.
  await holdNext(page, "peek");
  server.say(milo, withMilo, "Is there bread?");
  await quickReply.fill("There i");
  server.say(suki, withSuki, "Seven, not six");
  await quickReply.pressSequentially("s");
  await expectAccessible(page);
  await page.keyboard.press("Enter");
  await peek(page).waitFor({ state: "detached" });
  expect([said(withMilo).at(-1), said(withSuki).at(-1)]).toEqual(["There is", "Seven, not six"]);

  await holdNext(page, "peek");
  server.say(milo, withMilo, "And butter?");
  await quickReply.fill("Half a p");
  await button(page, "Open Milo's chat").click();
  const box = mini(page, "Milo").getByRole("textbox");
  await expect.poll(() => box.inputValue()).toBe("Half a p");
  await face(page, /^Milo.* \(chat open\)$/).waitFor();

  // What I read here is no news.
  await putWindow(app, "behind");
  server.say(suki, withSuki, "Are you there?");
  await expect.poll(() => notificationsOf(app)).toEqual(["Suki: Are you there?"]);
  await putWindow(app, "in front");
  await face(page, /^Suki, 2 unread/).click();
  await mini(page, "Suki").getByText("Are you there?").waitFor();
  await expect.poll(() => notificationsOf(app)).toEqual([]);
  await button(page, "Milo's chat, minimized").waitFor();

  await chooseFile(button(page, "Add a picture"), {
    name: "pond.png",
    mimeType: "image/png",
    buffer: paint("pond", { width: 80, height: 60 }),
  });
  await page
    .getByRole("list", { name: "Pictures to send" })
    .getByRole("img")
    .waitFor({ state: "detached" });
  await mini(page, "Suki").getByRole("textbox").press("Enter");
  await button(page, "Open photo pond.png").click();
  await page.getByRole("dialog", { name: /^Photo/ }).waitFor();
  await page.keyboard.press("Escape");
  await mini(page, "Suki").waitFor();
  await expectAccessible(page);

  // A press on the page folds it, and the dock goes.
  await page.mouse.click(900, 200);
  await dock(page).waitFor({ state: "detached" });

  await button(page, "Show your Nimbro chats").focus();
  await expectFocusOn(button(page, "Back to Nimbro home"));
  await button(page, "All your chats").press("Enter");
  await page.getByRole("textbox", { name: "Find a chat" }).fill("wren");
  await page.getByText("Nothing matches").waitFor();
  await button(page, "New message").click();
  await page.keyboard.press("Escape");
  await expectFocusOn(button(page, "New message"));
  await expectAccessible(page);
  await page.getByRole("textbox", { name: "Find a chat" }).fill("mil");
  await page.keyboard.press("Enter");
  await expect.poll(() => box.inputValue()).toBe("Half a p");
  await page.keyboard.press("Escape");
  await mini(page, "Milo").waitFor({ state: "detached" });
  await edge(page).hover();
  await button(page, "Milo's chat, minimized").hover();
  await button(page, "Milo's chat, minimized").click();
  await box.pressSequentially("otato");

  await button(page, "Open in Nimbro").click();
  const large = page.getByRole("textbox", { name: "Message Milo" });
  await expect.poll(() => large.inputValue()).toBe("Half a potato");
  await edge(page).waitFor({ state: "detached" });
});
