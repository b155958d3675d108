/*
 * Pictures the cards that stand in a chat: a live alert, a poll, a roll and a link. Messages and
 * votes are laid on the server before sign-in, so the chat opens with them in place. Both ways in
 * end with picturesOfLinks, so that previews are not photographed half loaded.
 */
import type { Page } from "playwright-core";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openChat } from "../../app/support/conversation";
import { PLUS } from "../../app/support/friendsInChat";
import { button, menuItem, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/**
 * Only images with "previews" in their address have to be complete; others are ignored. With no
 * such image on the page it passes at once, so the card itself should be waited for first.
 */
const picturesOfLinks = (page: Page) =>
  page.waitForFunction(() =>
    [...document.images].every(({ complete, src }) => complete || !src.includes("previews")),
  );

/** The group's poll and roll, with a link of mine. */
async function openGroup({ page, server, me }: Props) {
  const { people, chats } = liveAmongFriends(server, me);
  const chat = chats.gameNight;
  const poll = server.startPoll(
    people.suki,
    chat,
    "Who brings the map?",
    ["Suki", "Whoever lost the last one", "Nobody, we follow the moths"],
    true,
  );
  // Choices are counted from zero. Milo takes the first two, Noor the second, and the person on
  // the page the last two, so the counts are 1, 3 and 1.
  server.vote(people.milo, poll, [0, 1]);
  server.vote(people.noor, poll, [1]);
  server.vote(me, poll, [1, 2]);
  server.rollDice(people.noor, chat, { shows: 20, bonus: 2 });
  server.say(me, chat, "https://crumbs.example/bread-for-adventurers");
  await signIn(page, me);
  await page.getByText("Thursday Lanterns").first().click();
  // Hovering waits for the link's card and scrolls it into view, so its picture is there to be
  // waited for.
  await page.getByText("Bread for adventurers").hover();
  await picturesOfLinks(page);
  return page;
}

const STREAM = "https://www.twitch.tv/fernandfog";

export const scenes: Scenes = {
  async "cards-live-alert"({ page, server, me }) {
    const noor = server.addPerson({ username: "noor", displayName: "Noor Haddad" });
    const chat = server.addChat({ name: "Pond watch", members: [me, noor] });
    // As an integration posts it.
    Object.assign(server.say(noor, chat, `FernAndFog is live!\n${STREAM}`), {
      linkPreview: { url: STREAM, title: "FernAndFog", image: { width: 480, height: 270 } },
      liveCard: {
        kind: "live",
        site: "twitch",
        url: STREAM,
        channelName: "FernAndFog",
        title: "Counting moths until sunrise",
        game: "Moss & Lanterns",
        viewers: 12345,
        watchNebulaId: null,
      },
    });
    // The preview and the live card were put on the message beforehand, so the page gets them
    // together with its text.
    await signIn(page, me);
    await openChat(page, "Pond watch");
    await picturesOfLinks(page);
  },

  async "cards-in-group"(props) {
    await openGroup(props);
  },

  async "cards-new-poll"(props) {
    const page = await openGroup(props);
    await button(page, PLUS).click();
    await menuItem(page, "Poll").click();
    // The question and choices are filled in but the poll is not started, which keeps the form
    // open.
    await page.getByLabel("Question").fill("What do we name the dragon?");
    await button(page, "+ Add a choice").click();
    await page.getByLabel("Choice 1", { exact: true }).fill("Doughlores");
    await page.getByLabel("Choice 2", { exact: true }).fill("Gerald");
  },
};
