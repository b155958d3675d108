/*
 * Shows the same constellation in each look, with and without an accent of its own. openClub
 * builds it on the server after coming home, stores the look in the page and then flies in, so the
 * look is in place when the constellations appear. The scenes come from the list of looks, so a
 * new entry there adds two more.
 */
import { flyIn, nebulaRow, tile } from "../../app/support/constellation";
import { comeHome } from "../comeHome";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

const LOOKS = ["ember", "nightGlow", "galaxy", "daylight"];

/** With news, people in voice, and something muted. */
async function openClub({ page, server, me, ...props }: Props, look: string, accent?: string) {
  const { suki, milo } = await comeHome({ page, server, me, ...props });
  const club = server.createConstellation(suki, { name: "Moth Club", accent });
  server.addMember(club, [me, milo]);
  const { chat } = server.addNebula(club, { name: "arrivals" });
  server.addNebula(club, { name: "lamp-talk" });
  // The category comes before the nebulas in it, as they need its id.
  const { id: categoryId } = server.addCategory(club, "After dark");
  const { chat: reports } = server.addNebula(club, { name: "trip-reports", categoryId });
  const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice", categoryId });
  server.joinVoice(suki, club, lamp);
  server.say(milo, chat, "Two hawk-moths at the gate!");
  // Names me, so this nebula has a mention where "arrivals" has only a new message.
  server.say(milo, reports, `@${me.username}, yours is the last one.`);
  await page.evaluate((look) => {
    localStorage.setItem("nimbro.constellationsLook", look);
    // Browsers send this event only to other tabs, not to the one that made the change, so the
    // page would not notice without it.
    dispatchEvent(new Event("storage"));
  }, look);
  await flyIn(page);
  await tile(page, club.name).click();
  // Opens the nebula without messages, which leaves the news in the other two unread.
  await nebulaRow(page, "lamp-talk").click();
}

export const scenes: Scenes = {
  ...Object.fromEntries(
    LOOKS.flatMap((look) => [
      [`constellations-look-${look}`, (props: Props) => openClub(props, look)],
      [`constellations-look-${look}-mint`, (props: Props) => openClub(props, look, "mint")],
    ]),
  ),

  async "settings-constellations-look"(props) {
    const { dialog } = await openSettings(props, "General");
    await dialog.getByLabel("Hop when someone messages you").scrollIntoViewIfNeeded();
  },
};
