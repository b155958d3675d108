/*
 * Brings the app to four pictures of events: the card of an upcoming one, one under way, the
 * planning form, and a toast for one about to start. Three of them begin in the world that
 * comeHome sets up. The planning scene builds a constellation of its own instead, and does so
 * before signing in.
 */
import { HOUR_MS } from "../../../dev/server/world/clock";
import { flyIn, tile } from "../../app/support/constellation";
import { button, signIn } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Among those who walk at night. */
async function goWalking(props: Props): Promise<void> {
  const { page } = props;
  await comeHome(props);
  await flyIn(page);
  await tile(page, "Night Walks").click();
  await button(page, "Upcoming: Owl count").click();
  // The calendar button shows that the card is open, so the scene can't end too early.
  await button(page, "Add to calendar").waitFor();
}

export const scenes: Scenes = {
  "event-card": goWalking,

  async "event-live"(props) {
    const { page } = props;
    await comeHome(props);
    await flyIn(page);
    await tile(page, "The Long Table").click();
    await button(page, "Happening now: One-shot: The Goose Heist").click();
    await button(page, "Join Round table").waitFor();
  },

  // The form is left with only its title filled in and is not sent, so no event comes into being.
  async "event-planned"({ page, server, me }) {
    const club = server.createConstellation(me, { name: "Moth Club" });
    server.addNebula(club, { name: "arrivals" });
    server.addNebula(club, { name: "Under the lamp", kind: "voice" });
    await signIn(page, me);
    await flyIn(page);
    await button(page, "Plan an event").click();
    await page.getByLabel("What's happening?").fill("Moth Night: white sheets");
  },

  /** One of each over the main window. */
  async "event-toast"(props) {
    const { page, server } = props;
    const { suki } = await comeHome(props);
    const [walks] = server.constellationsOf(suki).filter(({ name }) => name === "Night Walks");
    const gate = walks?.nebulas.find(({ name }) => name === "the-gate");
    const pit = walks?.nebulas.find(({ name }) => name === "Fire pit");
    // Each lookup gives undefined when its name is missing, so a changed world stops here with a
    // message instead of failing inside planEvent.
    if (!walks || !gate || !pit) throw new Error("Nobody walks tonight.");
    // A fifth of an hour puts the start twelve minutes from now.
    const soup = server.planEvent(suki, walks, gate, {
      title: "Soup run",
      startsAt: new Date(Date.now() + HOUR_MS / 5).toISOString(),
      voiceNebulaId: pit.id,
    });
    server.answerEvent(props.me, soup, "going");
    server.hurry();
    await page.getByText("Soup run is starting").waitFor();
  },
};
