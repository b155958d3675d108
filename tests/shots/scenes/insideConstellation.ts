/*
 * Builds four constellations with me in each, then opens a nebula's menu and the notification bell
 * in Pond Watch. The messages are said before signing in, so they are waiting as news when the app
 * opens.
 */
import { flyIn, nebulaRow } from "../../app/support/constellation";
import { button, menuItem, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** In one of several constellations, of which some have news. */
async function pondWatch({ page, server, me }: Props): Promise<void> {
  const [suki = me] = server.addFriends(me, 1);
  // Makes a constellation and returns a function that adds nebulas to it and gives back their
  // chats. Pond Watch keeps that function to add two; the others call it once, on the spot.
  const add = (name: string, color: "green" | "ember" | "violet" | "lagoon") => {
    const constellation = server.createConstellation(suki, { name, color });
    server.addMember(constellation, me);
    return (name: string) => server.addNebula(constellation, { name }).chat;
  };
  const inPond = add("Pond Watch", "green");
  server.say(suki, inPond("general"), "The newts are awake");
  server.say(suki, inPond("sightings"), "Three by the reeds");
  server.say(suki, add("Night Walks", "ember")("paths"), "The mill path is dry");
  const baking = add("The Rye Club", "violet")("sourdough");
  // Twelve mentions make this one far busier than Night Walks with its single message, while Moths
  // gets none.
  for (let said = 0; said < 12; said++) server.say(suki, baking, "@wren bring the starter");
  add("Moths", "lagoon")("lamps");
  await signIn(page, me);
  await flyIn(page);
  await page.getByText("The newts are awake").waitFor();
}

export const scenes: Scenes = {
  async "nebula-menu"(props) {
    await pondWatch(props);
    await nebulaRow(props.page, "sightings").click({ button: "right" });
    await menuItem(props.page, "For 1 hour").waitFor();
  },

  async "nebula-bell"(props) {
    await pondWatch(props);
    await button(props.page, "Notifications: All messages").click();
  },
};
