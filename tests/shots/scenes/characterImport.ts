/*
 * Takes the page to the two ways of giving a campaign a character, by PDF or by hand, and stops at
 * one state per scene. openWay prepares person, chat and campaign on the server before it opens
 * the campaign and picks the way by its button's name. After that, bring hands over a PDF as a
 * buffer, under whatever file name the scene wants to show. The closing waits hold an import scene
 * until its result is on the page.
 */
import { alert, button, chooseFile, heading } from "../../app/support/steps";
import { BRAMBLE, characterPdf } from "../../characterPdf";
import { openCampaign } from "../atTable";
import type { Props, Scenes } from "../scene";

async function openWay(props: Props, way: string): Promise<void> {
  const { server, me } = props;
  const suki = server.addPerson({ username: "suki" });
  const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
  const campaign = server.makeCampaign(suki, chat);
  server.setPartyLevel(campaign, 4);
  await openCampaign(props, campaign);
  await button(props.page, "Bring or build your character").click();
  await props.page.getByRole("button", { name: way }).click();
}

async function bring({ page }: Props, fields: Parameters<typeof characterPdf>[0], name: string) {
  const buffer = Buffer.from(await characterPdf(fields));
  await chooseFile(button(page, "Choose a PDF"), { name, mimeType: "application/pdf", buffer });
}

export const scenes: Scenes = {
  async "import-start"(props) {
    await openWay(props, "Import a character sheet PDF");
    await button(props.page, "Choose a PDF").waitFor();
  },
  async "import-refused"(props) {
    await openWay(props, "Import a character sheet PDF");
    // Without fields the PDF has no form to read, which is what leads to the refusal.
    await bring(props, {}, "scan.pdf");
    await alert(props.page, "That PDF has no form fields").waitFor();
  },
  async "import-review"(props) {
    await openWay(props, "Import a character sheet PDF");
    await bring(props, BRAMBLE, "bramble.pdf");
    await heading(props.page, "Check what we found").waitFor();
  },
  async "import-review-long"(props) {
    const spells = Array.from({ length: 30 }, (_, at) => [`Spells ${at}`, `Wondrous Light ${at}`]);
    await openWay(props, "Import a character sheet PDF");
    // Later keys win, so these replace Bramble's own name, classes and AC, while the thirty spell
    // fields, "Spells 0" to "Spells 29", come on top. The class levels add up to 5 + 3 + 2 + 4 =
    // 14, as the file name says.
    const fields = {
      ...BRAMBLE,
      CharacterName: "Lady Thistledown of the Drowned Road and the Seven Lanterns",
      ClassLevel: "Wizard 5 / Fighter 3 / Warlock 2 / Rogue 4",
      AC: "",
      ...Object.fromEntries(spells),
    };
    await bring(props, fields, "thistledown-of-the-drowned-road-level-14-final-final-2.pdf");
    await heading(props.page, "Check what we found").waitFor();
  },
  async "quick-entry"(props) {
    const { page } = props;
    await openWay(props, "Copy it in from another sheet");
    await page.getByLabel("DEX").fill("16");
    await button(page, "Dexterity").click();
    // Stealth gets two clicks and Perception one, so the two skills end up in different states.
    await button(page, "Stealth").dblclick();
    await button(page, "Perception").click();
  },
};
