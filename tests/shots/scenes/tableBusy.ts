import { layDemoTable } from "../../../dev/server/demoWorld/campfire/demoTable";
import { button } from "../../app/support/steps";
import { joinWalkers } from "../inCall";
import type { Props, Scenes } from "../scene";

/** As a system does that wants a press before anything sounds. */
function refuseToPlay(): void {
  HTMLMediaElement.prototype.play = () =>
    Promise.reject(new DOMException("Press first", "NotAllowedError"));
}

/** All that the bars can have to hold: a call, a fight, and music that the system keeps back. */
async function openBusyTable(props: Props, as: "gm" | "player") {
  const { page, server, me } = props;
  const { people, chats, call } = await joinWalkers(props, "Join", "suki", "kofi");
  const { suki, kofi, bram } = people;
  const [gm, players] = as === "gm" ? [me, [suki, kofi, bram]] : [suki, [me, kofi, bram]];
  const campaign = layDemoTable(server, gm, chats.walkers, players);
  server.lightTable(gm, campaign, call);
  const [trackId] = campaign.scenes.flatMap(({ musicTrackId }) => musicTrackId ?? []).slice(-1);
  server.stepMusic(gm, campaign, { op: "play", trackId });
  server.loadDice(14, 9, 17, 4, 12, 19, 7, 11, 3, 16);
  server.startFight(gm, campaign);
  await page.evaluate(refuseToPlay);
  await button(page, "Campfire: play a tabletop game together").click();
  await page.getByRole("button", { name: "The Last Lamp" }).click();
  await button(page, "♫ Play the music").waitFor();
}

export const scenes: Scenes = {
  async "table-busy-gm"(props) {
    await openBusyTable(props, "gm");
  },
  async "table-busy-player"(props) {
    await openBusyTable(props, "player");
  },
};
