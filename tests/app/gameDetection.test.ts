/*
 * Runs two apps side by side, Wren's and Milo's, and checks on his screen what hers finds out
 * about the games she plays. Programs are started and ended on her simulated computer,
 * lookForGames follows each such change, and then his row for her must show the new status. Both
 * sources are covered: a program known by its file name, and the game that Steam reports.
 */
import { journey } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { button, startAs } from "./support/steps";
import { lookForGames } from "./support/waits";

journey("friends see what I play, under the name and for as long as I like", async (stage) => {
  const { app, wren, milo } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  const { page: milosPage } = await startAs(stage, milo, { computer: "milo's" });
  // The locator is evaluated anew at each use, so this one row serves for every status that
  // follows.
  const atMilos = milosPage.getByRole("main").getByRole("listitem").filter({ hasText: "wren" });
  await atMilos.getByText("Online").waitFor();

  await system.startProgram("GW2-64.exe");
  await lookForGames(app);
  await atMilos.getByText("Playing Guild Wars 2").waitFor();
  await page.getByRole("button", { name: "What friends see: Playing Guild Wars 2" }).click();
  const card = page.getByRole("dialog", { name: "What friends see" });
  await card.getByText("Just started · found on this computer").waitFor();

  // The game keeps running all the while; only what friends see of it changes, and switching back
  // brings the game's name back.
  await card.getByLabel("Show what I’m playing").click();
  await card.getByText("Your normal status (not the game)").waitFor();
  await atMilos.getByText("Online").waitFor();
  await card.getByLabel("Show what I’m playing").click();
  await atMilos.getByText("Playing Guild Wars 2").waitFor();

  await card.getByRole("button", { name: "Not Guild Wars 2? Tell us the right game" }).click();
  await card.getByLabel("What are you really playing?").fill("Moth Quest");
  await card.getByRole("button", { name: "Send" }).click();
  await card.getByText("This computer will call it Moth Quest from now on.").waitFor();
  await atMilos.getByText("Playing Moth Quest").waitFor();

  // With the game hidden there is nothing left for the card to show, so it closes by itself.
  await card.getByRole("button", { name: "Don’t show this game" }).click();
  await card.waitFor({ state: "detached" });
  await page.getByText("@wren · Online").waitFor();
  await atMilos.getByText("Online").waitFor();

  // The first game ends here, so what is found next can only come from Steam.
  await system.endProgram("GW2-64.exe");
  stage.server.playGame(wren, "God of War Ragnarök", 12);
  await system.startProgram("steam.exe");
  await system.playInSteam({ id: 2322010, name: "God of War Ragnarök" });
  await lookForGames(app);
  await atMilos.getByText("Playing God of War Ragnarök").waitFor();
  await page.getByRole("button", { name: "What friends see: Playing God of War" }).click();
  await card.getByRole("button", { name: "Open My games" }).click();
  const games = page.getByRole("dialog", { name: "My games" });
  await games.getByText("12 hours").waitFor();
  await button(page, "Close").click();

  // Steam itself is still running, but without a game, and that must count as not playing.
  await system.playInSteam(null);
  await lookForGames(app);
  await page.getByText("@wren · Online").waitFor();
  await atMilos.getByText("Online").waitFor();
});
