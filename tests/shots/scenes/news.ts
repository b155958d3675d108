/*
 * Shows what the app has to tell by itself: what is new after an update, the year in review, and
 * the question whether an outside app may come in. The first two depend on something put in place
 * beforehand, a version in the browser's storage or a made-up answer from the server.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openGallery } from "../../app/support/gallery";
import { button, openGear, signIn } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** As after an update from that version. */
async function updateFrom({ page, server, me }: Props, version: string): Promise<void> {
  liveAmongFriends(server, me);
  // An init script runs before the page's own scripts, but only from the next load on, hence the
  // reload. The version goes in as an argument, because the function runs in the browser and
  // cannot see variables from here.
  await page
    .context()
    .addInitScript((seen) => localStorage.setItem("nimbro.whatsNew.seen", seen), version);
  await page.reload();
  await signIn(page, me);
  await button(page, "Got it").waitFor();
}

/** The year as it is told after so many steps. */
async function tellYear(props: Props, steps: number): Promise<void> {
  const { page, server } = props;
  const people = await comeHome(props);
  const friends = Object.values(people).slice(0, 5);
  // The numbers fall with the rank. Five friends get 4210, 3380, 2550, 1720 and 890 messages, and
  // the emoji go from 1402 down to 362.
  server.answer("GET /social/year", 200, {
    year: 2025,
    soFar: true,
    messagesSent: 12_480,
    busiestDay: { day: "2025-06-14", messages: 312 },
    people: friends.map(({ id, displayName }) => ({ id, displayName, avatarVersion: null })),
    topFriends: friends.map(({ id }, rank) => ({ userId: id, messages: 4210 - rank * 830 })),
    topGroup: { name: "Sunday hikers", messages: 1904 },
    longestGlow: { userId: friends[0]?.id, days: 128 },
    callMinutes: 2310,
    calls: 46,
    photosSent: 318,
    gifsSent: 74,
    topEmoji: ["😂", "🧡", "✨", "🌿", "🙌"].map((emoji, rank) => ({
      emoji,
      count: 1402 - rank * 260,
    })),
  });
  await openGear(page);
  await page.getByRole("menuitem", { name: "Year in Glow" }).click();
  // No steps leaves the first page, two steps the third. The wait after it needs a Next on that
  // page too, so the very last page cannot be reached this way.
  for (let step = 0; step < steps; step++) await button(page, "Next").click();
  await button(page, "Next").waitFor();
}

export const scenes: Scenes = {
  "whats-new": (props) => updateFrom(props, "0.12.0"),

  async consent({ page }) {
    const gallery = await openGallery(page, "firstRun");
    await button(gallery, "An outside app").click();
    return gallery;
  },

  "year-1": (props) => tellYear(props, 0),
  "year-2": (props) => tellYear(props, 1),
  "year-3": (props) => tellYear(props, 2),
};
