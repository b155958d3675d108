import { messageRow } from "../../app/support/conversation";
import { menuItem } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

const nebulaAtHome = ({ page }: Props, name: string) =>
  page.getByRole("button", { name: new RegExp(`^#${name} in `) });

/** Three things that I have missed in two constellations; the first of them is pinned. */
async function comeHomeToMentions(props: Props): Promise<void> {
  const { server, me } = props;
  const { juniper, milo, suki, theo } = await comeHome(props);
  const walks = server.createConstellation(juniper, { name: "Night Walks", color: "violet" });
  const maps = server.createConstellation(suki, { name: "Moss Maps", color: "green" });
  for (const person of [milo, suki, theo, me]) server.addMember(walks, person);
  for (const person of [milo, me]) server.addMember(maps, person);

  const gate = server.addNebula(walks, { name: "announcements", kind: "announcement" });
  const topic = "Eight sharp, at the gate by the old mill. Bring something warm";
  const lanterns = server.addNebula(walks, { name: "thursday-lanterns", topic });
  const corrections = server.addNebula(maps, { name: "corrections" });
  server.say(juniper, gate.chat, `The gate stays open until ten, @${me.username} has the key`);
  server.say(milo, corrections.chat, `@${me.username} the north path is gone`);
  server.say(milo, lanterns.chat, "I stand by it. It *was* a small hoard");
  server.say(suki, lanterns.chat, "I'll bring a spare character sheet for Milo");
  server.say(juniper, lanterns.chat, `@${me.username} has the notes, and I'm not repeating it`);

  await nebulaAtHome(props, gate.name).click({ button: "right" });
  await menuItem(props.page, "Pin to Nimbro dock").click();
  await nebulaAtHome(props, lanterns.name).waitFor();
}

export const scenes: Scenes = {
  "constellations-mentions": comeHomeToMentions,

  async "constellations-nebula-at-home"(props) {
    await comeHomeToMentions(props);
    await nebulaAtHome(props, "thursday-lanterns").click();
    await messageRow(props.page, "has the notes").waitFor();
  },
};
