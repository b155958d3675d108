import type { Page } from "playwright-core";
import { messageRows } from "./support/conversation";
import { PLUS, twoFriends, twoWindows } from "./support/friendsInChat";
import { journey } from "./support/journey";
import { alert, button, expectFocusOn, menuItem } from "./support/steps";

/** Starts a game and gives its row in both windows. */
async function startGame(page: Page, other: Page, name: string) {
  await button(page, PLUS).click();
  await menuItem(page, "Play a game").click();
  await page.getByRole("menuitem", { name }).click();
  const rows = [page, other].map((each) => messageRows(each).filter({ hasText: name }));
  await Promise.all(rows.map((row) => row.waitFor()));
}

journey("two friends play every game there is in their chat", async (stage) => {
  const friends = twoFriends(stage);
  const { hers, his } = await twoWindows(stage, friends);

  await startGame(hers, his, "Tic-tac-toe");
  await his.getByText("Wren's turn").waitFor();
  await button(hers, "Square 5: empty").press("Enter");
  await hers.getByText("Waiting for someone to play O").waitFor();
  await expectFocusOn(button(hers, "Square 5: X"));
  await his.getByText("Make a move to play O").waitFor();
  for (const [page, square] of [
    [his, 1],
    [hers, 3],
    [his, 2],
    [hers, 7],
  ] as const) {
    await button(page, `Square ${square}: empty`).click();
  }
  await hers.getByText("You win!").waitFor();
  await his.getByText("Wren wins!").waitFor();

  await startGame(his, hers, "Word guess");
  const guess = async (page: Page, word: string) => {
    await page.getByLabel("Your five-letter guess").fill(word);
    await button(page, "Guess").click();
  };
  await guess(hers, "fuzzy");
  await his.getByText("5 of 6 guesses left").waitFor();
  await guess(his, "fuzzy");
  await alert(his, "That word was tried already.").waitFor();
  const [secret = ""] = friends.chat.messages.slice(-1).map(stage.server.secretWordOf);
  await guess(his, secret);
  await his.getByText("You got it in 2!").waitFor();
  await hers.getByText("Milo got it in 2!").waitFor();

  await startGame(hers, his, "Trivia");
  const answer = async (page: Page, text: string) => {
    await page.getByRole("button", { name: text }).click();
    await page.getByText("Answer locked in").waitFor();
  };
  const showAnswer = () => button(hers, "Show answer").click();
  for (const [right, herPick, hisPick] of [
    ["A beetle", "A beetle", "A moth"],
    ["Jupiter", "Jupiter", "Jupiter"],
    ["Crocus", "Lily", "Crocus"],
    ["Tagus", null, "Ebro"],
  ] as const) {
    await answer(his, hisPick);
    if (herPick) await answer(hers, herPick);
    await showAnswer();
    for (const page of [hers, his]) await page.getByText(`Last answer: ${right}`).waitFor();
  }
  await answer(hers, "Four");
  await hers.getByText("Answer locked in · waiting for 1 more").waitFor();
  await answer(his, "Six");
  await hers.getByText("Answer locked in", { exact: true }).waitFor();
  await showAnswer();
  for (const [page, first, second] of [
    [hers, "You", "Milo"],
    [his, "Wren", "You"],
  ] as const) {
    const scores = page.getByRole("listitem").filter({ hasText: "/5" });
    await scores
      .filter({ hasText: `${first} 3/5` })
      .last()
      .waitFor();
    await scores
      .filter({ hasText: `${second} 2/5` })
      .last()
      .waitFor();
  }
});
