/*
 * Pictures the first steps of the character builder: the ways to begin, species, class,
 * background, and leaving with changes. openBuilder lays a campaign run by Juniper and opens it
 * for a player without a character; startBuilding then takes the way that builds one. From there
 * the scenes go step by step, and next is pressed only after the current step has its choices.
 */
import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { openCampaign } from "../atTable";
import type { Props, Scenes } from "../scene";

interface Party {
  rules?: "2014" | "2024";
  level?: number;
  homebrew?: boolean;
}

/** For a player without a character. */
async function openBuilder(props: Props, { rules = "2014", level = 1, homebrew }: Party = {}) {
  const { server, me, page } = props;
  const juniper = server.addPerson({ username: "juniper", displayName: "Juniper" });
  const chat = server.addChat({ members: [juniper, me], name: "Lanterns" });
  const campaign = server.makeCampaign(juniper, chat, { name: "The Last Lamp" });
  // Rules, level and homebrew are all set before the campaign is opened, so the builder offers
  // them from the start.
  server.changeCampaign(juniper, campaign, { settings: { rules } });
  server.setPartyLevel(campaign, level);
  if (homebrew) {
    server.addHomebrew(campaign, {
      kind: "species",
      name: "Candlefolk of the Very Long Underground Corridor",
      data: { speed: 25, darkvision: 30, traits: [{ name: "Drips", text: "When warm." }] },
    });
  }
  await openCampaign(props, campaign);
  await button(page, "Bring or build your character").click();
}

/**
 * The name may match any part of a button's name, whatever its case, and the click needs exactly
 * one match, so pass words that a single button has.
 */
const way = (page: Page, name: string) => page.getByRole("button", { name }).click();

async function startBuilding(props: Props, party?: Party): Promise<void> {
  await openBuilder(props, party);
  // The wording depends on whether a level was given: level 5 looks for "Build one at level 5",
  // while a party with only homebrew looks for "Build a new character", though its level is then
  // 1.
  await way(
    props.page,
    party?.level ? `Build one at level ${party.level}` : "Build a new character",
  );
}

const next = (page: Page) => page.getByRole("button", { name: /^Next: / }).click();

export const scenes: Scenes = {
  "builder-ways": (props) => openBuilder(props, { level: 5 }),

  "builder-start": (props) => startBuilding(props),

  async "builder-species"(props) {
    const { page } = props;
    await startBuilding(props, { homebrew: true });
    await way(page, "Elf");
    await page.getByRole("radio", { name: "Wood · 35 ft" }).check();
  },

  async "builder-class"(props) {
    const { page } = props;
    await startBuilding(props, { level: 5 });
    await way(page, "Human");
    // A human has a skill to choose, which is settled before the next step.
    await page.getByLabel("Skill from your species").selectOption("Stealth");
    await next(page);
    await way(page, "Fighter");
    await page.getByRole("radio", { name: "Gatekeeper" }).check();
  },

  async "builder-background"(props) {
    const { page } = props;
    await startBuilding(props, { rules: "2024", level: 2 });
    await way(page, "Mothfolk");
    await next(page);
    await way(page, "Warlock");
    await next(page);
    await way(page, "Librarian, Dismissed");
  },

  async "builder-unsaved"(props) {
    await startBuilding(props);
    await way(props.page, "Mothfolk");
    // Pressed after a species is chosen, so there is something that leaving would lose.
    await props.page.keyboard.press("Escape");
  },
};
