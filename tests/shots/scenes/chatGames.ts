/*
 * Plays games in the chat with Milo up to a chosen moment. openChat returns Milo and the chat, and
 * the scenes then make the moves of both players straight on the server, while the page follows
 * along. The order of moves matters, as the players take turns in the board and word games.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { PLUS } from "../../app/support/friendsInChat";
import { button, menuItem, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** The chat with Milo, and who is in it. */
async function openChat({ page, server, me }: Props) {
  const { people, chats } = liveAmongFriends(server, me);
  await signIn(page, me);
  await page.getByText(people.milo.displayName, { exact: true }).first().click();
  await page.getByRole("textbox", { name: /^Message / }).waitFor();
  return { milo: people.milo, chat: chats.milo };
}

export const scenes: Scenes = {
  async "chat-games-menu"(props) {
    await openChat(props);
    await button(props.page, PLUS).click();
    await menuItem(props.page, "Play a game").click();
    await props.page.getByRole("menuitem", { name: "Trivia" }).waitFor();
  },

  async "chat-games-board"(props) {
    const { page, server, me } = props;
    const { milo, chat } = await openChat(props);
    const board = server.startGame(milo, chat, "tictactoe");
    for (const [turn, square] of [4, 0, 8, 2, 6, 1].entries()) {
      server.play(turn % 2 ? me : milo, board, { square });
    }
    await page.getByText("You win!").waitFor();
  },

  async "chat-games-word"(props) {
    const { page, server, me } = props;
    const { milo, chat } = await openChat(props);
    const words = server.startGame(milo, chat, "wordguess");
    const secret = server.secretWordOf(words);
    // Milo guesses first and third. The secret word backwards has all the right letters, mostly in
    // the wrong places, and it leaves the next turn to me.
    for (const [turn, word] of ["STARE", "MOULD", [...secret].reverse().join("")].entries()) {
      server.play(turn % 2 ? me : milo, words, { word });
    }
    await page.getByLabel("Your five-letter guess").fill("night");
  },

  async "chat-games-trivia"(props) {
    const { page, server, me } = props;
    const { milo, chat } = await openChat(props);
    // Starts a quiz and plays that many questions to the end. Both must answer a question before
    // it is revealed, and the questions count from 0.
    const quizAfter = (questions: number) => {
      const quiz = server.startGame(me, chat, "trivia");
      for (let question = 0; question < questions; question++) {
        server.play(milo, quiz, { question, choice: 1 });
        server.play(me, quiz, { question, choice: 0 });
        server.play(me, quiz, { reveal: true });
      }
      return quiz;
    };
    quizAfter(5);
    // The first quiz is played through all five questions. In this second one question 0 is done
    // and only Milo has answered question 1, hence "1 answered".
    server.play(milo, quizAfter(1), { question: 1, choice: 1 });
    await page.getByText("1 answered").waitFor();
  },
};
