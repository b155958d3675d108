/*
 * Stages the reporting of a message, and fireflies sent in a group chat. report has Ada write
 * something nasty and opens the form on it; the two report scenes then choose a reason, and one
 * sends it. The fireflies scene stops all motion at a fixed moment.
 */
import { chooseForMessage } from "../../app/support/friendsInChat";
import { button, status } from "../../app/support/steps";
import { holdNext } from "../../app/support/waits";
import type { Props, Scenes } from "../scene";
import { inGroup } from "./composer";

async function report(props: Props): Promise<void> {
  const { ada, chat } = await inGroup(props);
  props.server.say(ada, chat, "Nobody wants you there. Stay at home, or you will be sorry");
  // The message is found by its opening words, so these must match what Ada says above.
  await chooseForMessage(props.page, "Nobody wants you", "Report message");
  await props.page.getByRole("dialog", { name: "Report message" }).waitFor();
}

export const scenes: Scenes = {
  async "report-form"(props) {
    await report(props);
    await props.page.getByRole("radio", { name: /^Violence/ }).check();
  },

  async "report-thanks"(props) {
    await report(props);
    await props.page.getByRole("radio", { name: /^Self-harm/ }).check();
    await props.page.getByRole("checkbox", { name: "Also block @ada" }).check();
    await button(props.page, "Send report").click();
    await button(props.page, "Done").waitFor();
  },

  async fireflies(props) {
    const { page, server, me } = props;
    const { ada, chat, box } = await inGroup(props);
    await box.waitFor();
    for (const [person, emoji, words] of [
      [ada, "❤️", "Ada Brightwater sent love"],
      [me, "🔥", "You sent fire"],
    ] as const) {
      await holdNext(page, "fireflies");
      server.sendFireflies(person, chat, emoji);
      // Waiting in each round means the first status has been seen before the second sending can
      // replace it.
      await status(page, words).waitFor();
    }
    await page.evaluate(() => {
      // The two sendings start at different times. Pausing each animation and setting it to 1100
      // ms brings them to the same point, so the picture doesn't depend on how fast the run was.
      for (const motion of document.getAnimations()) {
        motion.pause();
        motion.currentTime = 1100;
      }
    });
  },
};
