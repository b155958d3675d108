/*
 * Pictures the making of a constellation, from its details to the templates, and two ways into an
 * existing one: by link and by asking. openCreate goes up to the dashboard and opens the dialog,
 * and most scenes start there. Asking begins at the dashboard's own search, so that scene stops
 * short of the dialog.
 */
import { wayUp } from "../../app/support/constellation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Whoever has been nowhere yet is led to the dashboard. */
async function openCreate(props: Props) {
  // The friends are handed on because the link scene needs suki and milo for its club.
  const friends = await comeHome(props);
  await wayUp(props.page).click();
  await button(props.page, "Create a constellation").click();
  return friends;
}

/** As far as the templates. */
const picking = (template: string) => async (props: Props) => {
  const { page } = props;
  await openCreate(props);
  await page.getByLabel("Name").fill("Moth Club");
  // Enter in the name field leads on to the templates, with the other details left as they were.
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: template }).first().click();
};

export const scenes: Scenes = {
  async "joining-details"(props) {
    await openCreate(props);
  },

  async "joining-details-listed"(props) {
    const { page } = props;
    await openCreate(props);
    await page.getByLabel("Name").fill("Moth Club");
    await page.getByRole("button", { name: "Public, approval needed" }).click();
    // The label can fit more than the field itself, so the match is narrowed to the textbox.
    const tags = page.getByLabel("Genre tags").and(page.getByRole("textbox"));
    for (const tag of ["moths", "night walks", "tea & cake"]) {
      // fill replaces what the field holds, and Enter then enters the tag, one per round.
      await tags.fill(tag);
      await tags.press("Enter");
    }
    await button(page, "Next: pick a starting point").click();
    // An alert is awaited here and not the templates, so the picture shows the details being
    // turned down.
    await page.getByRole("alert").waitFor();
  },

  "joining-template-blank": picking("Start empty"),
  "joining-template-friends": picking("Friends hangout"),
  "joining-template-gaming": picking("Gaming squad"),
  "joining-template-study": picking("Study group"),

  async "joining-by-link"(props) {
    const { page, server } = props;
    const { suki, milo } = await openCreate(props);
    const club = server.createConstellation(suki, { name: "Moth Club", color: "violet" });
    server.addMember(club, milo);
    // No code is asked for, so the link below has to be put together from the one returned. The
    // club can be made this late because it is looked up only when the link is filled in.
    const code = server.makeInviteLink(suki, club);
    await page.getByRole("tab", { name: "Join with an invite" }).click();
    await page.getByLabel("Invite link or code").fill(`https://nimbro.app/c/${code}`);
    await page.getByText("are in it").waitFor();
  },

  async "joining-ask"(props) {
    const { page } = props;
    await comeHome(props);
    await wayUp(page).click();
    await page.getByLabel("Find a constellation").fill("Inkwell");
    await button(page, "Ask to join").click();
    // The note is left unsent, so the form stays open.
    await page.getByLabel("Note").fill("I draw moths, mostly asleep ones. May I bring my own ink?");
  },
};
