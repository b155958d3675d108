import type { KeptStage } from "../../../dev/server/world/constellations/stages";
import { flyIn, goHome, nebulaRow, tile } from "../../app/support/constellation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function openStage({ page }: Props, constellation: string, nebula: string) {
  // Each step shows what the next one clicks: the constellations first, then the nebulas of the
  // chosen one.
  await flyIn(page);
  await tile(page, constellation).click();
  await nebulaRow(page, nebula).click();
}

/** These speak just now. */
async function speak({ server, page }: Props, { id }: KeptStage, ...ids: string[]) {
  (await server.media()).speak(id, ids);
  // One marked speaker is enough to go on; with several ids the others may follow a little later.
  await page.locator('[data-speaking="true"]').first().waitFor();
}

/** A stage of my own. Nobody is on it yet. */
async function ownStage(props: Props) {
  const { server, me } = props;
  const people = await comeHome(props);
  const club = server.createConstellation(me, { name: "Moth Club", accent: "violet" });
  const crowd = server.addPeople(60);
  // Suki, Milo, Noor and the 60 others make 63 members besides me.
  server.addMember(club, [people.suki, people.milo, people.noor, ...crowd]);
  server.addNebula(club, { name: "arrivals" });
  const hall = server.addNebula(club, { name: "ask-a-moth", kind: "stage" });
  await openStage(props, "Moth Club", "ask-a-moth");
  return { ...people, crowd, hall };
}

export const scenes: Scenes = {
  "stage-quiet": async (props) => void (await ownStage(props)),

  async "stage-as-host"(props) {
    const { page, server, me } = props;
    const { suki, milo, noor, crowd, hall } = await ownStage(props);
    await page.getByLabel("Stage topic").fill("Why the lamp? Moths answer");
    await page.keyboard.press("Enter");
    // The button shows that the stage has started with me on it. `stageIn` below needs it to be
    // running.
    await button(page, "Unmute").waitFor();
    const stage = server.stageIn(hall);
    // All 63 join as listeners first, Suki among them, because the invitation and the raised hands
    // come from people who are already there.
    for (const listener of [suki, milo, noor, ...crowd])
      server.joinStage(listener, stage, "listener");
    // The invitation precedes her joining as a speaker.
    server.inviteToSpeak(me, stage, suki);
    server.joinStage(suki, stage, "speaker");
    for (const curious of [milo, noor]) server.raiseHand(curious, stage);
    // Milo and Noor make up the 2 in this text, so both hands have arrived when it shows.
    await page.getByText("Raised hands · 2").waitFor();
  },

  async "stage-beside-nebula"(props) {
    const { page } = props;
    await ownStage(props);
    await page.getByLabel("Stage topic").fill("Why the lamp? Moths answer");
    await page.keyboard.press("Enter");
    await button(page, "Unmute").click();
    await nebulaRow(page, "arrivals").click();
    await button(page, "Mute yourself on stage").waitFor();
  },

  async "stage-beside-chats"(props) {
    // Runs the other scene as its first half. A lookup in `Scenes` may be undefined for the type
    // checker, hence `?.`.
    await scenes["stage-beside-nebula"]?.(props);
    await goHome(props.page);
    // It gets its room once the pointer rests.
    await props.page.locator("[data-open]", { hasText: "ask-a-moth" }).waitFor();
  },

  async "stage-as-listener"(props) {
    const { page, server, me } = props;
    const { juniper } = await comeHome(props);
    await openStage(props, "The Long Table", "story-hour");
    await button(page, "Listen in").click();
    await button(page, "Raise hand").click();
    const table = server.constellationsOf(me).find(({ name }) => name === "The Long Table");
    // Finds the first nebula that has a stage going on; nebulas without one are passed over.
    const stage = table?.nebulas.find(({ stage }) => stage)?.stage;
    if (!stage) throw new Error("The story is over.");
    server.inviteToSpeak(juniper, stage, me);
    await page.getByRole("dialog", { name: "Invited to speak" }).waitFor();
    // Juniper speaks only once the invitation is up, so the picture shows both.
    await speak(props, stage, juniper.id);
  },
};
