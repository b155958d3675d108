/*
 * Follows one list of games from both sides. Wren stars, hides and removes games in her own list
 * and opens it to friends, and then Milo signs in to the same app and looks at what is left for
 * him to see. The keyboard is used where a button moves or vanishes with its game, to check where
 * the focus ends up.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import {
  button,
  expectFocusOn,
  menuItem,
  openGear,
  signIn,
  signOut,
  startAs,
} from "./support/steps";

const games = (page: Page, whose: string) => page.getByRole("dialog", { name: whose, exact: true });
const under = (page: Page, heading: string) => page.getByRole("list", { name: heading });

journey("I tidy my games, and a friend sees what I show of them", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren Alder" });
  const app = await startAs(stage, wren);
  const { page } = app;
  const milo = server.addPerson({ username: "milo", displayName: "Milo Okafor" });
  server.befriend(wren, milo);
  server.addCovers("Star Farm", "Chess");
  server.playGame(wren, "Star Farm", 212);
  server.playGame(wren, "Deep Rivers", 31, { steam: true });
  server.playGame(wren, "Chess", 2);
  // Starting from the strictest setting makes the later switch to friends necessary: it is what
  // lets Milo see the list at all.
  server.shareGames(wren, "only_me");

  await openGear(page);
  await menuItem(page, "My games").click();
  const mine = games(page, "My games");
  await mine.getByRole("button", { name: "Star Chess as a favorite" }).press("Enter");
  await under(page, "Favorites").getByText("Chess").waitFor();
  // The button has moved with its game, and the focus with the button.
  await expectFocusOn(button(page, "Unstar Chess"));

  await mine.getByRole("button", { name: "Hide Star Farm from others" }).click();
  await mine.getByText("212 hours · last played today · hidden").waitFor();
  await mine.getByText("Friends", { exact: true }).click();
  await expect.poll(() => wren.gamesVisibility).toBe("friends");
  await expectAccessibleDayAndNight(app);

  // Added while the list is open, so it has to show up there before it can be removed.
  server.playGame(wren, "Moss & Mortar", 5);
  await mine.getByRole("button", { name: "Remove Moss & Mortar" }).press("Enter");
  await mine.getByText("Moss & Mortar").waitFor({ state: "detached" });
  // The pressed button is gone with its game, so the focus must move to one that remains rather
  // than get lost.
  await expectFocusOn(button(page, "Star Deep Rivers as a favorite"));
  await page.keyboard.press("Escape");
  await mine.waitFor({ state: "detached" });

  await signOut(page);
  await signIn(page, milo);
  await button(page, "View Wren Alder's profile").click();
  await button(page, "My games").click();
  // The title uses the first name only: "Wren Alder" becomes "Wren's games".
  const theirs = games(page, "Wren's games");
  await theirs.getByRole("img", { name: "Favorite" }).waitFor();
  await theirs.getByText("Deep Rivers").waitFor();
  // Checked after Deep Rivers has appeared, because in a list still loading every game would be
  // absent.
  await theirs.getByText("Star Farm").waitFor({ state: "detached" });
  await theirs.getByRole("button", { name: "Close" }).click();
  await theirs.waitFor({ state: "detached" });
  await expectFocusOn(button(page, "My games"));
});
