import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect } from "vitest";
import { root } from "../../scripts/tools";
import { nebulaRow, tile, wayUp } from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { pickPhoto } from "./support/registering";
import { button, expectFocusOn, startAs, status } from "./support/steps";

journey(
  "I make a constellation, and a friend joins it by a link and asks to join another",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, suki } = await startAmongFriends(stage);
    const { page } = app;
    await wayUp(page).click();
    await button(page, "Create a constellation").click();
    await expectFocusOn(page.getByLabel("Name"));
    await expectAccessible(page);
    await page.keyboard.type("Moth Club");
    await pickPhoto(
      page,
      readFileSync(join(root, "resources/icon.png")),
      "image/png",
      "Choose an icon",
    );
    await page.getByLabel("Name").press("Enter");
    await page.getByRole("heading", { name: "Start a constellation" }).waitFor();
    await expectAccessible(page);
    await page.getByRole("button", { name: /^Friends hangout/ }).click();
    await button(page, "Create Friends hangout").click();
    await nebulaRow(page, "memes").waitFor();
    await tile(page, "Moth Club").locator("img").waitFor();

    const [code] = server.constellationsOf(wren).map((club) => server.makeInviteLink(wren, club));
    const inkwell = server.createConstellation(suki, { name: "Inkwell", visibility: "approval" });
    const { page: milos } = await startAs(stage, milo, { computer: "milo's" });
    await wayUp(milos).click();
    await milos.getByLabel("Find a constellation").fill("ink");
    await button(milos, "Ask to join").click();
    await expectFocusOn(milos.getByLabel("Note"));
    await milos.keyboard.type("I bring my own ink");
    await expectAccessible(milos);
    await milos.getByRole("dialog").getByRole("button", { name: "Ask to join" }).click();
    await status(milos, "Request sent. A moderator of Inkwell will let you in.").waitFor();
    expect(inkwell.requests.get(milo)?.note).toBe("I bring my own ink");

    await button(milos, "Join with an invite").click();
    await milos.keyboard.insertText(`nimbro://c/${code}`);
    await status(milos, "1 member · wren is in it").waitFor();
    await expectAccessible(milos);
    await milos.keyboard.press("Enter");
    await nebulaRow(milos, "memes").waitFor();
  },
);
