import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { token } from "../../app/support/tabletop";
import { openCampaign, openTable } from "../atTable";
import type { Scenes } from "../scene";

/**
 * Names match by substring in Playwright unless exact is set, so another tab with "Sheet" in its
 * name would make this ambiguous.
 */
const openSheets = (page: Page) => page.getByRole("tab", { name: "Sheet", exact: true }).click();

export const scenes: Scenes = {
  async "short-sheet-player"(props) {
    await openTable(props, "player");
  },
  async "short-sheet-gm"(props) {
    const { page } = props;
    await openTable(props, "gm");
    await openSheets(page);
    await token(page, "Nib").getByRole("button").click();
  },
  async "short-sheet-empty"({ page, server, me }) {
    const suki = server.addPerson({ username: "suki" });
    const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
    await openCampaign({ page, server, me }, server.makeCampaign(me, chat));
    await openSheets(page);
  },
  async "short-sheet-newcomer"({ page, server, me }) {
    const suki = server.addPerson({ username: "suki" });
    const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
    await openCampaign({ page, server, me }, server.makeCampaign(suki, chat));
  },
  async "full-sheet"(props) {
    await openTable(props, "player");
    await button(props.page, "Open the full sheet").click();
  },
  async "full-sheet-long"({ page, server, me }) {
    const suki = server.addPerson({ username: "suki" });
    const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
    const campaign = server.makeCampaign(suki, chat);
    // Long names, two classes and large numbers test how the layout holds. The parts agree with
    // each other: fighter 12 and wizard 5 make level 17, with twelve d10 and five d6 as hit dice.
    // Temporary hit points come on top of a current value well below the maximum.
    const character = server.addCharacter(campaign, {
      name: "Bartholomew Featherstonehaugh-Underwing of the Lower Town",
      owner: me,
      sheet: {
        race: "Half-forgotten moorland giant",
        background: "Keeper of the seventeenth lantern",
        alignment: "Lawful, when it rains",
        classes: [
          { name: "Fighter", level: 12, hitDie: 10, caster: "none", subclass: "Gatekeeper" },
          { name: "Wizard", level: 5, hitDie: 6, caster: "full", subclass: "Lamplighter" },
        ],
        ac: 21,
        acNote: "Plate, shield and a ring",
        otherSpeeds: "climb 20 ft, swim 20 ft",
        hp: { current: 48, max: 164, temp: 25 },
        hitDice: [
          { die: 10, max: 12, used: 3 },
          { die: 6, max: 5 },
        ],
        xp: 231_250,
        concentration: "Protection from Evil and Good",
        attacks: [{ name: "Greatsword of the Lower Town", damage: "2d6", notes: "Two-handed" }],
      },
    });
    // Set on the record itself after the character is made, and before the page opens the
    // campaign.
    character.ddbUrl = "https://sheets.example/7";
    await openCampaign({ page, server, me }, campaign);
    await button(page, "Open the full sheet").click();
  },
  async "full-sheet-npc"(props) {
    const { page } = props;
    await openTable(props, "gm");
    await openSheets(page);
    // A game master first has to choose whose sheet to see, here by the button on the token.
    await token(page, "Nib").getByRole("button").click();
    await button(page, "Open the full sheet").click();
  },
  async "public-sheet"(props) {
    const { page } = props;
    await openTable(props, "player");
    // More than one element may carry this label; the last has to be the select, or selectOption
    // fails.
    await page.getByLabel("Sheet", { exact: true }).last().selectOption("Sable Quill");
    await button(page, "Open Sable Quill's sheet").click();
  },
};
