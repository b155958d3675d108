/*
 * Pictures the inbox with items of several kinds, with requests and with nothing, and the strip
 * when it is crowded. openInbox expects someone to be signed in already. It returns the dialog, so
 * that scenes can look for text and tabs inside it alone.
 */
import { flyIn } from "../../app/support/constellation";
import { button, signIn } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** From the strip. */
async function openInbox(props: Props) {
  const { page } = props;
  await flyIn(page);
  // Only the start of the name is matched, so a count may follow it.
  await page.getByRole("button", { name: /^Inbox/ }).click();
  return page.getByRole("dialog", { name: "Inbox" });
}

export const scenes: Scenes = {
  async "inbox-of-all-kinds"(props) {
    await comeHome(props);
    const inbox = await openInbox(props);
    await inbox.getByText("Owl count").waitFor();
  },

  async "inbox-requests"(props) {
    await comeHome(props);
    const inbox = await openInbox(props);
    await inbox.getByRole("tab", { name: /^Requests/ }).click();
    await button(props.page, "Let in").first().waitFor();
  },

  async "inbox-with-nothing"(props) {
    const { page, server, me } = props;
    // One quiet constellation gives me somewhere to fly in to, without any message being said
    // there.
    server.addMember(
      server.createConstellation(server.addPerson({ username: "suki" }), { name: "Quiet" }),
      me,
    );
    await signIn(page, me);
    await openInbox(props);
    await page.getByText("Nothing here yet.").waitFor();
  },

  /** Fifty constellations. */
  async "inbox-strip-crowded"(props) {
    const { page, server, me } = props;
    const { suki } = await comeHome(props);
    // Makes Pond 1 to Pond 50, on top of whatever comeHome has made. me joins them all before
    // flying in.
    for (let at = 1; at <= 50; at++) {
      const made = server.createConstellation(suki, { name: `Pond ${at}` });
      server.addNebula(made, { name: "general" });
      server.addMember(made, me);
    }
    await flyIn(page);
  },
};
