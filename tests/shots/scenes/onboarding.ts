/*
 * Shows the questions of a constellation from both sides: the owner who sets them up, and the
 * newcomer who answers them or changes an answer later. A newcomer passes the welcome first, and
 * the questions come after it. Most scenes use a constellation of the demo world, but the empty
 * and the crowded ones make a Moth Club with just what they need.
 */
import { ONBOARDING_ANSWERS_MAX } from "../../../pages/constellations/basics/onboarding";
import { card, openDashboard, passWelcome } from "../../app/support/constellation";
import { openSettingsAt } from "../../app/support/constellationSettings";
import { button, menuItem } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";
import { openMarket } from "./constellations";

/** Into one that greets, and then asks. */
async function arriveAtRunners(props: Props) {
  const { page } = props;
  await comeHome(props);
  await openDashboard(page);
  // "Join" can be in other rows too, so the row with the invitation is found first.
  await page.getByRole("listitem").filter({ hasText: "invited you" }).getByText("Join").click();
  await passWelcome(page, "Slow Runners");
  await page.getByRole("dialog", { name: "Slow Runners questions" }).waitFor();
}

/**
 * The way back to the answers for somebody who is a member already, through the menu of the
 * market.
 */
async function openAnswers(props: Props) {
  await openMarket(props);
  await button(props.page, "Manage Moon Market").click();
  await menuItem(props.page, "Your answers & nebulas").click();
}

export const scenes: Scenes = {
  "onboarding-setup": openMarketAt("Onboarding"),

  async "onboarding-setup-answer"(props) {
    const { page } = props;
    await openMarketAt("Onboarding")(props);
    await button(page, "Edit Spoons").click();
  },

  async "onboarding-setup-empty"(props) {
    const { page, server, me } = props;
    await comeHome(props);
    server.createConstellation(me, { name: "Moth Club" });
    await openDashboard(page);
    await card(page, "Moth Club").click();
    await openSettingsAt(page, "Onboarding");
    await button(page, "+ Add a question").waitFor();
  },

  async "onboarding-question"(props) {
    const { page } = props;
    await arriveAtRunners(props);
    // One of the answers is found by a word in it. It is a radio, so this question takes only one.
    await page.getByRole("radio", { name: /tortoise/ }).check();
  },

  /** As many answers as there can be, with as many words. */
  async "onboarding-question-crowded"(props) {
    const { page, server, me } = props;
    const { suki } = await comeHome(props);
    const club = server.createConstellation(suki, { name: "Moth Club", accent: "violet" });
    // The limit comes from the app itself, so the picture stays full if the limit changes. Even
    // places get a long description and odd ones none: 0 and 2 have one, 1 and 3 do not, so tall
    // and short answers stand side by side.
    const answers = Array.from({ length: ONBOARDING_ANSWERS_MAX }, (_, at) => ({
      ...{ id: `${at}`, emoji: "🦋", roleIds: [], nebulaIds: [] },
      label: "Moths that come to the lamp by themselves",
      description:
        at % 2 ? "" : "Those that have to be asked twice are in another answer, further down",
    }));
    // Several answers may be picked, and none has to be.
    const question = { id: "moths", multi: true, required: false, answers };
    const title =
      "Which of all the moths that there are do you want to hear of while you have breakfast?";
    server.setOnboarding(suki, club, {
      ...{ enabled: true, questions: [{ ...question, title }], optionalNebulaIds: [] },
    });
    server.joinConstellation(me, club.id);
    await openDashboard(page);
    await card(page, "Moth Club").click();
    await passWelcome(page, "Moth Club");
    // Finish and not Next, because there is only one question.
    await button(page, "Finish").waitFor();
  },

  async "onboarding-all-set"(props) {
    const { page } = props;
    await arriveAtRunners(props);
    await page.getByRole("radio", { name: /tortoise/ }).check();
    // Next leads from the first question to the second, which has checkboxes. That one is the
    // last, so its button says Finish.
    await button(page, "Next").click();
    await page.getByRole("checkbox", { name: /Cake/ }).check();
    await button(page, "Finish").click();
    await button(page, "Open Slow Runners").waitFor();
  },

  "onboarding-answers": openAnswers,

  async "onboarding-browse"(props) {
    await openAnswers(props);
    await props.page.getByRole("tab", { name: "Browse nebulas" }).click();
  },

  async "onboarding-answer-anew"(props) {
    await openAnswers(props);
    // The name of the button is "Change" and then the question itself.
    await button(props.page, "Change What do you bring?").click();
  },
};
