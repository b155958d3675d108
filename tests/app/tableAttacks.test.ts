// A player shoots at an ogre, and falls. The game master decides how much it hurts.
import type { Page } from "playwright-core";
import { expectAccessible, journey } from "./support/journey";
import { button, status } from "./support/steps";
import { expectNote, gatherTwo, startAtTable, token } from "./support/tabletop";

const press = (page: Page, name: string) => token(page, name).getByRole("button").click();
const withHealth = (page: Page, name: string, points: string) =>
  page.getByRole("button", { name: `${name}, ${points} hit points` });

journey("a player attacks, falls and comes back", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const scene = campaign.scene;
  if (!scene) throw new Error("There is no map.");
  const { id: characterId } = server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet: {
      hp: { max: 20 },
      attacks: [{ name: "Shortbow", kind: "ranged", damage: "1d6", range: "10/20 ft" }],
      inventory: [{ name: "Arrows", kind: "ammo", qty: 4 }],
    },
  });
  // Bramble stands 420 pixels from the bat, which the app calls 30 ft, so 14 pixels are one foot.
  // The bow reaches 20 ft at most: the bat is too far away, and the ogre at 210 pixels is half as
  // far.
  const hero = server.placeToken(wren, scene.id, { characterId, x: 420, y: 700 });
  server.placeToken(wren, scene.id, { srdMonster: "ogre", x: 210, y: 700 });
  server.placeToken(wren, scene.id, { name: "Bat", x: 0, y: 700 });
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await token(his, "Bramble").getByRole("button").dblclick();
  const attacks = his.getByRole("group", { name: "Attacks" });
  await attacks.getByRole("button", { name: "Shortbow" }).click();
  await status(his, "Shortbow: click the token to attack").waitFor();
  // The refused shot costs no arrow and leaves the bow ready. The ogre is pressed next without
  // choosing Shortbow again, and 4 arrows become 3.
  await expectNote(his, "Out of range: Bat is 30 ft away", () => press(his, "Bat"));
  // The 20 makes the shot critical, so its 1d6 is rolled twice: 6 + 5 is the 11 that the game
  // master is asked about.
  server.loadDice(20, 6, 5);
  await expectNote(his, "Arrows: 3 left.", () => press(his, "Ogre"));

  const box = hers.getByRole("region", { name: "Damage waiting for you" });
  await box.getByText("Critical! Apply 11 bludgeoning damage to Ogre from Bramble?").waitFor();
  await expectAccessible(hers);
  await button(hers, "Change amount").click();
  // Goes to whatever has the focus, so the button must lead to the amount, and the 9 must replace
  // the 11. Then 59 - 9 leaves 50.
  await hers.keyboard.type("9");
  await hers.keyboard.press("Enter");
  await withHealth(hers, "Ogre", "50 of 59").waitFor();
  await box.waitFor({ state: "detached" });

  server.damageToken(wren, hero.id, 99);
  const card = his.getByRole("alertdialog", { name: "Bramble is down" });
  // One die for each press. The 12 is the first of three successes; the natural 20 brings Bramble
  // back at once with 1 hit point, and the card goes.
  server.loadDice(12, 20);
  const roll = card.getByRole("button", { name: "Roll a death save" });
  await roll.click();
  await card.getByText("Death save: 12, a success.").waitFor();
  await card.getByRole("img", { name: "1 of 3 successes" }).waitFor();
  await expectAccessible(his);
  await roll.click();
  await card.waitFor({ state: "detached" });
  await withHealth(hers, "Bramble", "1 of 20").waitFor();
});
