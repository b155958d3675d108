// A warlock learns a spell, casts it, and catches three goblins with the next. The game master watches.
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";
import { expectNote, gatherTwo, startAtTable, token } from "./support/tabletop";

journey("a warlock learns a spell, casts it and catches three goblins", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const scene = campaign.scene;
  if (!scene) throw new Error("There is no map.");
  const { id: characterId } = server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet: {
      classes: [{ name: "Warlock", level: 5, hitDie: 8, caster: "pact" }],
      abilities: { cha: 16 },
      spellcasting: {
        ability: "cha",
        pact: { level: 3, max: 2 },
        spells: [{ slug: "hex", name: "Hex", level: 1, concentration: true }],
      },
    },
  });
  server.placeToken(wren, scene.id, { characterId, x: 700, y: 700 });
  for (const [at, name] of ["Nib", "Snuff", "Wick"].entries())
    server.placeToken(wren, scene.id, { name, x: 140 + 70 * at, y: 210 });
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await token(his, "Snuff").getByRole("button").click();
  await his.keyboard.press("t");
  await button(his, "Open the full sheet").click();
  await his.getByRole("tab", { name: "Spells" }).click();
  await expectNote(his, "Bramble casts Hex (pact slot).", () => button(his, "Cast Hex").click());

  const opener = button(his, "+ Add from the rules");
  await opener.click();
  await his.keyboard.type("vamp");
  await expectNote(his, "Vampiric Touch added.", () => button(his, "Add Vampiric Touch").click());
  await button(his, "Add Vampiric Touch (already on the sheet)").waitFor();
  await expectAccessible(his);
  await his.keyboard.press("Escape");
  await expectFocusOn(opener);

  server.loadDice(6, 5, 4);
  await expectNote(his, "Hex ends: you concentrate on Vampiric Touch now.", () =>
    button(his, "Cast Vampiric Touch, rolls 3d6").click(),
  );
  await his.getByText("0 of 2 left · short rest").waitFor();
  await hers.getByRole("tab", { name: "Rolls" }).click();
  await hers.getByText("Bramble: Vampiric Touch (pact slot)").first().waitFor();

  await button(his, "Cast a spell with a saving throw…").click();
  await his.getByLabel("Who it hits").selectOption("Everyone within 10 ft of the target");
  await his.getByRole("group", { name: "3 of 3 in the area roll a save" }).waitFor();
  await expectAccessible(his);
  server.loadDice(4, 6, 1, 20, 1);
  await button(his, "Cast at 3").click();
  const box = hers.getByRole("region", { name: "Damage waiting for you" });
  for (const [name, amount] of [
    ["Snuff", 10],
    ["Nib", 5],
    ["Wick", 10],
  ])
    await box.getByText(`Apply ${amount} damage to ${name} from Bramble?`).waitFor();
  await expectFocusOn(button(his, "Cast a spell with a saving throw…"));
});
