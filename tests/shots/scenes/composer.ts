/*
 * Brings the message composer into its various states: mentions, formatting, files, lantern
 * messages, dropping and recording. inGroup makes a small group on the server, signs in and opens
 * it, and hands back the message box along with Ada and the chat, for scenes in which she does
 * something too. Nothing is sent from the composer; what is typed or chosen stays in it.
 */
import { readFileSync } from "node:fs";
import { PLUS } from "../../app/support/friendsInChat";
import { button, menuItem, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** Opens a group in which a few things have been said. */
export async function inGroup({ page, server, me }: Props) {
  const ada = server.addPerson({ username: "ada", displayName: "Ada Brightwater" });
  const ansel = server.addPerson({ username: "ansel", displayName: "Ansel Moreau" });
  const chat = server.addChat({
    name: "Night walk",
    members: [me, ada, ansel],
    messages: [
      [ada, "The fireflies are out by the old mill"],
      [me, "Already? Then Saturday it is"],
      [ansel, "Who has the map from last year?"],
    ],
  });
  await signIn(page, me);
  await page
    .getByRole("button", { name: /Night walk/ })
    .first()
    .click();
  // The box is a locator, looked up anew at each use, so it can be handed out before the chat has
  // finished opening.
  return { ada, chat, box: page.getByLabel("Message Night walk") };
}

export const scenes: Scenes = {
  async "composer-mention"(props) {
    const { box } = await inGroup(props);
    // Types key by key, as the list of names follows the typing. Both Ada and Ansel begin with an
    // "a", so both can be offered.
    await box.pressSequentially("I think it is with @a");
    await props.page.getByRole("listbox").waitFor();
  },

  async "composer-format"(props) {
    const { box, ada, chat } = await inGroup(props);
    await box.fill("Things to bring:\nboots, a flask and no torches");
    // Filling leaves the caret at the end, so this selects back to the start of the second line
    // and leaves "Things to bring:" out of the selection.
    await box.press("Shift+Home");
    props.server.type(ada, chat);
    await props.page.getByText("is typing…").last().waitFor();
  },

  async "composer-files"(props) {
    const { page } = props;
    await inGroup(props);
    await page.locator("[data-message-id]", { hasText: "Who has the map" }).hover();
    await button(page, "Reply").last().click();
    // One picture, one larger document and one empty file. The size shown for the document comes
    // from 48,000 / 1024 = 46.9, rounded to 47 KB.
    await page.locator("input[type=file]").setInputFiles([
      { name: "firefly.png", mimeType: "image/png", buffer: readFileSync("resources/icon.png") },
      {
        name: "The way to the old mill.pdf",
        mimeType: "application/pdf",
        buffer: Buffer.alloc(48_000),
      },
      { name: "notes.txt", mimeType: "text/plain", buffer: Buffer.alloc(0) },
    ]);
    await page.getByText("47 KB").waitFor();
    // Waiting on a locator fails if it matches several elements, so this also holds the list to a
    // single preview image.
    await page.getByRole("list", { name: "Files to send" }).locator("img").waitFor();
  },

  async "composer-lantern"(props) {
    const { page } = props;
    await inGroup(props);
    await button(page, PLUS).click();
    await menuItem(page, "Lantern message Fades away once it’s read").click();
    // Choosing the lantern closed the menu; it is opened again to show how the entry looks when it
    // is on.
    await button(page, PLUS).click();
  },

  async "composer-drop"(props) {
    const { box } = await inGroup(props);
    // A DataTransfer with a file in it can only be made inside the page. No drop or leave follows,
    // so the composer stays as it is while a file hovers over it.
    await box.evaluate((element) => {
      const dataTransfer = new DataTransfer();
      dataTransfer.items.add(new File(["map"], "map.txt"));
      element.dispatchEvent(new DragEvent("dragenter", { bubbles: true, dataTransfer }));
    });
  },

  async "composer-recording"(props) {
    await inGroup(props);
    await button(props.page, "Record a voice message").click();
    // Real recording time has to pass until the timer gets this far.
    await props.page.getByRole("timer").filter({ hasText: "0:02" }).waitFor();
  },
};
