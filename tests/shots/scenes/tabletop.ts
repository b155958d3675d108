import { layDemoTable } from "../../../dev/server/demoWorld/campfire";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { signIn } from "../../app/support/steps";
import { joinTable } from "../../app/support/tabletop";
import type { Props, Scenes } from "../scene";

/** The demo campaign, as its game master or as a player. */
async function openTable({ page, server, me }: Props, as: "gm" | "player") {
  const { people, chats } = liveAmongFriends(server, me);
  const { milo, suki, juniper } = people;
  const [gm, players] = as === "gm" ? [me, [milo, suki, juniper]] : [juniper, [me, milo, suki]];
  const campaign = layDemoTable(server, gm, chats.gameNight, players);
  await signIn(page, me);
  await joinTable({ server }, page, me, campaign);
  return { campaign, people, chats };
}

export const scenes: Scenes = {
  async "table-gm"(props) {
    await openTable(props, "gm");
  },
  async "table-player"(props) {
    await openTable(props, "player");
  },
};
