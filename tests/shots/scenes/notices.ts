/*
 * Shows the notices that come to me from outside a chat: announcements, a request to confirm my
 * address, word about a game, and messages from the team. Most of them appear over Milo's chat,
 * which is opened first so that there is something behind them. The game needs a second app that
 * takes itself for Windows.
 */
import type { TeamNotice } from "../../../bridge/records/Notice";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openChat } from "../../app/support/conversation";
import { putWindow } from "../../app/support/mainScreen";
import { arrive, button, status } from "../../app/support/steps";
import { holdNext, lookForGames } from "../../app/support/waits";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function openMilo(props: Props): Promise<void> {
  const { milo } = await comeHome(props);
  await openChat(props.page, milo.displayName);
}

/**
 * Makes a scene and does not run one: the text is fixed here, and the props come when the scene is
 * played. The notice is sent only when the chat is open, and shows as an alert dialog.
 */
const teamNotice = (body: string, more: Partial<TeamNotice>) => async (props: Props) => {
  await openMilo(props);
  props.server.sendNotice(props.me, body, more);
  await props.page.getByRole("alertdialog").waitFor();
};

export const scenes: Scenes = {
  async "notices-announcement"(props) {
    await openMilo(props);
    props.server.announce("Constellations can have their own emoji now.", {
      linkUrl: "https://nimbro.example/emoji",
      linkLabel: "See how",
    });
    await button(props.page, "Dismiss").waitFor();
  },

  async "notices-announcement-important"(props) {
    await openMilo(props);
    props.server.announce(
      "We are moving to new servers tonight between 02:00 and 03:00 UTC. Calls may drop for a minute or two, and photos can take a little longer to arrive. Nothing is lost.",
      { tone: "important" },
    );
    await button(props.page, "Dismiss").waitFor();
  },

  async "notices-confirm-email"(props) {
    props.me.emailVerified = false;
    await comeHome(props);
    await button(props.page, "Resend link").waitFor();
  },

  async "notices-beside-search"(props) {
    props.me.emailVerified = false;
    await openMilo(props);
    await button(props.page, "Resend link").click();
    // The answer is awaited first, so that the search opens beside a notice that has settled.
    await status(props.page, "Sent!").waitFor();
    await props.page.keyboard.press("Meta+f");
    await props.page.getByRole("region", { name: "Search messages" }).waitFor();
  },

  // Only Windows tells of games.
  async "notices-first-game"({ page: first, server, me, start }) {
    const { milo } = liveAmongFriends(server, me).people;
    // The second app does not know the theme of the first, so it is read from the page and passed
    // on.
    const dark = await first.evaluate(() => document.documentElement.dataset.theme === "dark");
    const app = await start({ platform: "win32", signedIn: me, computer: "gaming", dark });
    // From here on page is the window of the Windows app. The one from the props is called first,
    // and is only asked for its theme.
    const { page, system } = app;
    await arrive(page, me);
    await openChat(page, milo.displayName);
    // It concerns the next one, so it has to be in place before the game starts.
    await holdNext(page, "gameNotice");
    await system.startProgram("GW2-64.exe", "Guild Wars 2");
    // The program must be running before the app looks, or there would be no game to find.
    await lookForGames(app);
    await putWindow(app, "in front");
    await status(page, "Your friends can now see").waitFor();
    // Hands back the page of the second app, as the notice is not in the one from the props.
    return page;
  },

  "notices-team-message": teamNotice(
    "Hi Wren! You wrote to us about the missing walk photos last week. They are back in the chat, all forty of them 🧡\n\nIs anything still not right?",
    { kind: "message", allowReply: true },
  ),

  "notices-team-warning": teamNotice(
    "Some messages that you sent in “Slow Walkers” went against our community rules, so we have removed them. If it happens again, we may have to pause your account.",
    {},
  ),
};
