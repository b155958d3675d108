/*
 * Opens the photo viewer from a message with four pictures. The scenes choose which photo to open,
 * and open does the rest: it uploads, sends, signs in and clicks.
 */
import type { Attachment } from "../../../bridge/records/Attachment";
import { paint } from "../../../dev/server/media/paint";
import { messageRows } from "../../app/support/conversation";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/**
 * Wide, tall and small pictures. The keys serve as file names, as motifs for paint and as the
 * names that open accepts.
 */
const SIZES = { pond: [1600, 1000], ridge: [1200, 800], reeds: [900, 1400], moth: [240, 180] };

/** Photos of a walk, with one of them open. */
async function open({ page, server, me }: Props, name: keyof typeof SIZES) {
  const suki = server.addPerson({ username: "suki", displayName: "Suki Moss" });
  const chat = server.addChat({ name: "Night walks", members: [me, suki], messages: [] });
  // Defaults are needed because the sizes are typed as plain number lists, whose items may be
  // undefined.
  const upload = ([of, [width = 0, height = 0]]: [string, number[]]): Attachment =>
    server.upload(suki, chat, `${of}.png`, paint(of, { width, height }));
  const attachments = Object.entries(SIZES).map(upload);
  server.say(suki, chat, "Look at that sky", { attachments });
  await signIn(page, me);
  await page.getByRole("button", { name: "Night walks" }).first().click();
  await messageRows(page)
    .getByRole("button", { name: `Open photo ${name}.png` })
    .click();
  await page.locator("[data-full=loaded]").waitFor();
}

export const scenes: Scenes = {
  "photo-viewer": (props) => open(props, "pond"),

  async "photo-viewer-zoomed"(props) {
    await open(props, "reeds");
    await button(props.page, "Zoom in").click({ clickCount: 4 });
  },
};
