/*
 * Pictures the ways an invitation reaches me, as cards in a chat, a link in the address or a
 * popup, and then a constellation's milestone. Three scenes share foundMoths, which signs in
 * through comeHome and founds the club afterwards. The link scene has to prepare its club before
 * that, so it does without the helper.
 */
import { card, flyIn, nebulaRow, tile } from "../../app/support/constellation";
import { openChat } from "../../app/support/conversation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/**
 * me is left outside the club, which the Join and Decline buttons depend on. The milestone scene
 * adds me itself.
 */
async function foundMoths(props: Props) {
  const { suki, milo, noor } = await comeHome(props);
  const moths = props.server.createConstellation(suki, { name: "Moth Club", accent: "violet" });
  const arrivals = props.server.addNebula(moths, { name: "arrivals" });
  props.server.addMember(moths, milo);
  return { suki, milo, noor, moths, arrivals };
}

export const scenes: Scenes = {
  /** One that has expired, and one that I can join. */
  async "invite-cards"(props) {
    const { page, server, me } = props;
    const { suki, milo, moths } = await foundMoths(props);
    // Half a day to spare keeps the time left above six whole days, however slowly the scene runs.
    const inSixDays = new Date(Date.now() + 6.5 * 86_400_000).toISOString();
    server.makeInviteLink(suki, moths, { code: "moths123", expiresAt: inSixDays });
    const chat = server.directChat(milo, me);
    // No link was made here for gone1234, unlike moths123, so just one of the two cards should
    // offer Join.
    server.say(milo, chat, "Old one: nimbro.example/c/gone1234");
    server.say(milo, chat, "Come and count with us! https://nimbro.example/c/moths123");
    await openChat(page, milo.displayName);
    await button(page, "Join").waitFor();
  },

  async "invite-from-link"(props) {
    const { page, server } = props;
    // replaceState changes the address without loading the page again. It runs ahead of comeHome,
    // so the code is already there at sign-in.
    await page.evaluate(() => history.replaceState(null, "", "?join=moths123"));
    // comeHome brings a suki too, so this one goes by another username.
    const suki = server.addPerson({ username: "moth-suki", displayName: "Suki" });
    const moths = server.createConstellation(suki, { name: "Moth Club", accent: "violet" });
    server.makeInviteLink(suki, moths, { code: "moths123" });
    await comeHome(props);
    await button(page, "Not now").waitFor();
    await button(page, "Join").waitFor();
  },

  async "invite-popup"(props) {
    const { page, server, me } = props;
    const { suki, milo, moths } = await foundMoths(props);
    await openChat(page, milo.displayName);
    server.invite(suki, moths, me);
    await button(page, "Decline").waitFor();
  },

  async "constellation-milestone"(props) {
    const { page, server, me } = props;
    const { milo, noor, moths, arrivals } = await foundMoths(props);
    server.addMember(moths, me);
    const theo = server.addPerson({ username: "theodora", displayName: "Theodora" });
    server.say(milo, arrivals.chat, "Two hawk-moths on the porch light");
    for (const person of [noor, theo]) server.joinConstellation(person, moths.id);
    // The 500 is simply handed over; the scene itself puts only five people in the club.
    server.celebrateMilestone(moths, { members: 500 });
    await flyIn(page);
    // The club may show as a tile, a card or both. or accepts either, and first keeps the click to
    // one element.
    await tile(page, moths.name).or(card(page, moths.name)).first().click();
    await nebulaRow(page, "general").or(nebulaRow(page, "arrivals")).first().click();
    await button(page, "Replay").waitFor();
  },
};
