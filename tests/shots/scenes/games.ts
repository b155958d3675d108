/*
 * Gives me six played games and opens the My games dialog on them.
 */
import { openGear, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/**
 * A row holds name, hours and flags. The const assertion keeps rows as tuples, so the loop can
 * take them apart with exact types.
 */
const PLAYED = [
  ["Star Farm Valley", 212, { favorite: true }],
  ["Hollow Lanterns", 48.4, { favorite: true, steam: true }],
  ["Deep Rivers", 31, { steam: true }],
  ["The Long Way Home: Winter Edition", 12.5, {}],
  ["Moss & Mortar", 3.2, { hidden: true }],
  ["Chess", 0.4, {}],
] as const;

async function openMyGames({ page, server, me }: Props): Promise<void> {
  // Deep Rivers and The Long Way Home get no cover, so games without one are played too.
  server.addCovers("Star Farm Valley", "Hollow Lanterns", "Moss & Mortar", "Chess");
  for (const [name, hours, more] of PLAYED) server.playGame(me, name, hours, more);
  await signIn(page, me);
  await openGear(page);
  await page.getByRole("menuitem", { name: "My games" }).click();
  await page.getByRole("dialog", { name: "My games" }).getByText("Most played").waitFor();
}

export const scenes: Scenes = {
  "games-mine": openMyGames,
};
