/*
 * Takes the page from the sign-in screen to a campaign's table. The world is laid on the server
 * first, and then the person signs in and joins, so the screen opens on a finished table.
 */
import { layDemoTable } from "../../dev/server/demoWorld/campfire/demoTable";
import { liveAmongFriends } from "../../dev/server/demoWorld/life";
import type { Campaign } from "../../dev/server/world/tabletop/campaign";
import { signIn } from "../app/support/steps";
import { joinTable } from "../app/support/tabletop";
import type { Props } from "./scene";

type Friends = ReturnType<typeof liveAmongFriends>;

export async function openCampaign(
  { page, server, me }: Pick<Props, "page" | "server" | "me">,
  campaign: Campaign,
) {
  await signIn(page, me);
  await joinTable({ server }, page, me, campaign);
}

/** The demo campaign, as its game master or as a player. */
export async function openTable(
  { page, server, me }: Props,
  as: "gm" | "player",
  lay?: (campaign: Campaign, people: Friends["people"]) => void,
) {
  const { people, chats } = liveAmongFriends(server, me);
  const { milo, suki, juniper } = people;
  const [gm, players] = as === "gm" ? [me, [milo, suki, juniper]] : [juniper, [me, milo, suki]];
  const campaign = layDemoTable(server, gm, chats.gameNight, players);
  // Runs before anybody signs in, so its changes are there at first sight.
  lay?.(campaign, people);
  await openCampaign({ page, server, me }, campaign);
  return { campaign, people, chats };
}
