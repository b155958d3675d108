// What is special about the chat of a nebula: what is new in it, who may do what there, and who talks.
import { expect } from "vitest";
import { flyIn, goHome, nebulaRow, startInConstellation, wayUp } from "./support/constellation";
import { actOn, messageBox, messageRow, write } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, heading, menuItem, startAs } from "./support/steps";

journey("I find where I left off, look up what was said, and join who talks", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki, pond, sightings, reeds } = await startInConstellation(stage);
  const { page } = app;
  const seen = (from: string) => server.say(milo, sightings.chat, `${from} by the pond`);
  for (let count = 1; count <= 30; count++) seen(`Newt ${count}`);
  server.read(wren, sightings.chat);
  for (let count = 1; count <= 30; count++) seen(`Heron ${count}`);
  server.say(milo, sightings.chat, "Tell us in the Reeds, @wren!");

  await flyIn(page);
  await nebulaRow(page, "sightings").click();
  const line = page.getByRole("separator", { name: /^New messages since you left at/ });
  const jump = button(page, "Jump to first unread");
  await page.getByText(/^31 new since/).waitFor();
  await jump.click();
  const isInSight = () =>
    line.evaluate((each) => {
      const { left, top } = each.getBoundingClientRect();
      return each.parentElement?.contains(document.elementFromPoint(left + 8, top)) === true;
    });
  await expect.poll(isInSight).toBe(true);
  await expectAccessible(page);
  await page.keyboard.press("Escape");
  await jump.waitFor({ state: "detached" });
  expect(await line.count()).toBe(0);

  await page.keyboard.press("Control+F");
  await page.keyboard.type("newt 3 ");
  await page.getByRole("region", { name: "Search messages" }).getByText("Newt 3 by").click();
  await messageRow(page, "Newt 3 by").and(page.locator("[data-highlighted]")).waitFor();
  await expectFocusOn(messageBox(page));

  await button(page, "Jump to latest").click();
  server.joinVoice(suki, pond, reeds);
  const invitation = messageRow(page, "Tell us in the Reeds");
  await invitation.getByText("Suki is in").waitFor();
  server.joinVoice(milo, pond, reeds);
  await invitation.getByText("Suki and Milo are in").waitFor();
  for (const person of [milo, suki]) server.leaveCall(person, server.callIn(reeds));
  await invitation.getByText("Reeds", { exact: true }).waitFor({ state: "detached" });
});

journey("two write in a nebula while what they may do there changes", async (stage) => {
  const { server } = stage;
  const { app, milo, pond, sightings } = await startInConstellation(stage);
  const { page } = app;
  server.addRole(pond, { name: "Keeper", color: "green", permissions: ["deleteMessages"] });
  const { page: his } = await startAs(stage, milo, { computer: "his" });
  for (const each of [page, his]) {
    await flyIn(each);
    await nebulaRow(each, "sightings").click();
  }
  await write(page, "A swan!");
  await messageRow(his, "A swan!").waitFor();
  await write(his, "A goose, I think");
  await messageRow(page, "A goose").waitFor();

  server.setRoles(pond, milo, "Keeper");
  await messageRow(page, "A goose").getByText("Keeper").waitFor();
  await messageBox(page).fill("It has a long neck");
  server.changeNebula(pond, sightings, { readOnly: true });
  await page.getByText("Only moderators can post here.").waitFor();
  await actOn(his, "A swan!", "More message options");
  await menuItem(his, "Delete message").click();
  await his.getByText(/as a moderator/).waitFor();
  await button(his, "Cancel").click();
  server.changeNebula(pond, sightings, { readOnly: false });
  await expect.poll(() => messageBox(page).inputValue()).toBe("It has a long neck");

  // Whoever writes in a nebula that goes does not write on in the one that takes its place.
  await messageBox(page).press("End");
  await page.keyboard.type(" and");
  server.removeNebula(pond, sightings);
  await page.getByRole("heading", { level: 1, name: "general" }).waitFor();
  await page.keyboard.type(" orange feet");
  expect(await messageBox(page).inputValue()).toBe("");
});

journey("whoever writes goes on where they began, whichever nebulas come and go", async (stage) => {
  const { server } = stage;
  const { app, pond, general, sightings } = await startInConstellation(stage);
  const { page } = app;
  const show = (nebula: typeof general) =>
    server.changeNebula(pond, nebula, { visibility: "everyone" });
  const hide = (nebula: typeof general) =>
    server.changeNebula(pond, nebula, { visibility: "roles" });
  const written = () => messageBox(page).inputValue();

  // She comes by no nebula's name, and the one that people talk in first shows later.
  hide(general);
  await flyIn(page);
  await heading(page, "sightings").waitFor();
  await messageBox(page).pressSequentially("Two");
  show(general);
  await nebulaRow(page, "general").waitFor();
  await page.keyboard.type(" newts");
  expect(await written()).toBe("Two newts");

  // Where she was last is hidden from her by now, and shows again.
  await goHome(page);
  hide(sightings);
  await wayUp(page).click();
  await heading(page, "general").waitFor();
  await messageBox(page).pressSequentially("Good");
  show(sightings);
  await nebulaRow(page, "sightings").waitFor();
  await page.keyboard.type(" evening");
  expect(await written()).toBe("Good evening");

  // What is meant for a friend stays with him.
  await page.getByTitle("Your Nimbro chats").hover();
  await page.getByRole("button", { name: /^Milo, / }).click();
  const small = page.getByRole("region", { name: "Chat with Milo" }).getByRole("textbox");
  await small.pressSequentially("Between");
  server.removeNebula(pond, general);
  await heading(page, "sightings").waitFor();
  await page.keyboard.type(" us");
  expect(await small.inputValue()).toBe("Between us");
});
