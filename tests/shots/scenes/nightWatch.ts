/*
 * Shows the market's dashboard on a quiet night and during a raid. In both raid scenes the
 * dashboard is open before the crowd comes, so the warning has to reach a page that is already
 * there.
 */
import { HOUR_MS, iso } from "../../../dev/server/world/clock";
import type { Props, Scenes } from "../scene";
import { marketOf, openMarketAt } from "./constellationSettings";

/**
 * The first and the last are the same on purpose of the picture: two accounts that say one thing.
 */
const SALES_TALK = [
  "FREE LANTERNS at totally-a-lantern.example",
  "Hello! Tess told me to bring a spoon. Is this the place?",
  "Your market has won a bigger market",
  "Who wants to buy the actual moon",
  "FREE LANTERNS at totally-a-lantern.example",
];

/** Forty accounts, all of them new, come with invites that somebody has left lying about. */
function raid(props: Props): void {
  const { server, me } = props;
  const market = marketOf(props);
  // Undefined if no nebula has this name, and then nothing is said below.
  const square = market.nebulas.find(({ name }) => name === "market-square");
  // Else they would have to wait before they can say a word.
  server.setAutomod(me, market, { newMemberWaitMinutes: 0 });
  const crowd = server.addPeople(40);
  for (const [index, person] of crowd.entries()) {
    // The first account is one hour old and the fortieth is forty, so none of them has reached two
    // days.
    person.joinedAt = iso(Date.now() - (index + 1) * HOUR_MS);
    server.invite(me, market, person);
  }
  // Only these use their invites, which is where "Kick all 15" comes from. The five who speak are
  // the first of them, so they are members by then.
  for (const person of crowd.slice(0, 15)) server.joinConstellation(person, market.id);
  for (const [index, words] of SALES_TALK.entries())
    if (square) server.say(crowd[index] ?? me, square.chat, words);
}

export const scenes: Scenes = {
  "night-watch-calm": openMarketAt("Dashboard"),

  async "night-watch-raid"(props) {
    await openMarketAt("Dashboard")(props);
    raid(props);
    await props.page.getByText("Joins paused: possible raid").waitFor();
    await props.page.getByText("Your market has won").waitFor();
  },

  async "night-watch-joiners"(props) {
    await openMarketAt("Dashboard")(props);
    raid(props);
    await props.page.getByRole("button", { name: "Review joiners" }).click();
    await props.page.getByRole("button", { name: "Kick all 15" }).waitFor();
  },
};
