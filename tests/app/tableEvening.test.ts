// Two players fight side by side, while one falls, the other leaves for a moment, and the line drops.
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button, startAs, status } from "./support/steps";
import { joinTable, startAtTable, token } from "./support/tabletop";
import { holdNext } from "./support/waits";

journey("two players and a game master in one fight", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const milo = server.addPerson({ username: "milo" });
  const suki = server.addPerson({ username: "suki" });
  const chat = server.addChat({ members: [wren, milo, suki], name: "Lanterns" });
  const campaign = server.makeCampaign(wren, chat, {
    tokens: ["Nib", "Snuff"].map((name, at) => ({ name, x: 140 * at, y: 490 })),
  });
  const scene = campaign.scene;
  if (!scene) throw new Error("There is no map.");
  // Suki's token stands 70 pixels above Milo's, at 490 and 560. Only Milo's is needed later, as
  // the one that falls.
  const [oatis] = [milo, suki].map((owner, at) => {
    const name = ["Oatis Crumb", "Pim Underwing"][at] ?? "";
    const { id: characterId } = server.addCharacter(campaign, { name, owner });
    return server.placeToken(wren, scene.id, { characterId, x: 700, y: 560 - 70 * at });
  });
  const size = { width: 1000, height: 700 };
  // The three start at once, each on a computer of their own: startAtTable names them after the
  // person, and Suki's is named here.
  const [[hers, his], { page: third }] = await Promise.all([
    startAtTable(stage, campaign, milo, { size }),
    startAs(stage, suki, { size, computer: "suki" }),
  ]);
  await joinTable(stage, third, suki, campaign);

  // The fight waits for both.
  server.loadDice(2, 1, 9, 18);
  // The monsters take the first two dice, 2 for Nib and 1 for Snuff. With 9 for Pim and 18 for
  // Oatis, the order is Oatis, Pim, Nib, Snuff.
  await button(hers, "Roll initiative").click();
  await hers.getByText("Oatis Crumb, Pim Underwing").waitFor();
  await expect.poll(() => hers.getByLabel("Snuff's initiative").inputValue()).toBe("1");
  await button(third, "Roll d20").click();
  // The dice are handed out in the order of the rolls. Suki's has to be done before Milo presses,
  // or the 9 and the 18 could change places.
  await button(third, "Roll d20").waitFor({ state: "detached" });
  await his.getByText("Rolling initiative…").waitFor();
  await button(his, "Roll d20").click();
  await his.getByText("Your turn · Round 1").waitFor();
  await third.getByText("Round 1 · Oatis Crumb's turn").waitFor();

  // He presses his own token, over which the name of the other lies, and falls with its card open.
  await token(his, "Oatis Crumb").getByRole("button").dblclick();
  await his.getByRole("region", { name: "Oatis Crumb", exact: true }).waitFor();
  server.damageToken(wren, oatis?.id ?? "", 99);
  const dying = his.getByRole("alertdialog", { name: "Oatis Crumb is down" });
  // There is no box while the card is hidden, so its width is asked for until it is right.
  await expect.poll(async () => (await dying.boundingBox())?.width).toBe(300);

  await button(third, "Leave table").click();
  // Oatis is down but still has his turn to end. It passes to Pim while Suki is away, and she
  // finds it waiting when she comes back.
  await button(his, "End my turn").click();
  await joinTable(stage, third, suki, campaign);
  await third.getByText("Your turn · Round 1").waitFor();

  // What is pressed without a line does nothing, and what has happened meanwhile is there afterwards.
  await holdNext(third, "tableNote");
  server.cutOff();
  // Had this press been kept and sent later, it would count besides the game master's step, and
  // the turn would be Snuff's. One step from Pim leads to Nib.
  await button(third, "End my turn").click();
  await status(third, "Can't reach Nimbro right now.").waitFor();
  server.stepFight(wren, campaign, { op: "next" });
  server.putBack();
  // The app may pause before it tries to connect again, so this gets more time than usual.
  for (const page of [hers, his, third])
    await page.getByText("Round 1 · Nib's turn").waitFor({ timeout: 30_000 });

  await button(hers, "End combat").click();
  for (const page of [his, third]) await page.getByText(/^No fight right now\./).waitFor();
});
