import { expect } from "vitest";
import { journey } from "./support/journey";
import { button, startAs } from "./support/steps";

journey("Wren reacts with the mouse and types on, then works the rows by keys", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const ada = server.addPerson({ username: "ada" });
  const ansel = server.addPerson({ username: "ansel" });
  const chat = server.addChat({ name: "Night walk", members: [wren, ada, ansel] });
  const { page } = await startAs(stage, wren);
  const { keyboard } = page;
  const row = (text: string) => page.getByRole("article").filter({ hasText: text }).last();
  const box = page.getByLabel("Message Night walk");
  const focused = page.locator(":focus");

  await page
    .getByRole("button", { name: /Night walk/ })
    .first()
    .click();

  // The clock comes with the first letter, and pushes nothing aside.
  const places = () =>
    Promise.all(["Emoji", "Send message"].map((name) => button(page, name).boundingBox()));
  const before = await places();
  expect(await button(page, "Send later").count()).toBe(0);
  await box.fill("Saturday at the mil");
  await button(page, "Send later").waitFor();
  expect(await places()).toEqual(before);

  await keyboard.press("Enter");
  await row("at the mil").getByRole("toolbar").waitFor({ state: "attached" });

  // So much is said that her own message loses its row. Up finds it all the same.
  for (let count = 1; count <= 200; count++) server.say(ada, chat, `Firefly ${count}`);
  await row("Firefly 200").waitFor();
  await row("at the mil").waitFor({ state: "detached" });
  await keyboard.press("ArrowUp");
  await page.getByLabel("Edit message").waitFor();
  await keyboard.type("l\n");
  await row("at the mill (edited)").waitFor();
  await keyboard.type("Counted\n");
  await row("Counted").getByRole("toolbar").waitFor({ state: "attached" });

  // No press of the mouse takes the cursor from the box: her spaces would press buttons.
  const last = row("Firefly 200");
  await last.hover();
  await last.getByRole("button", { name: "Add reaction" }).click();
  await button(page, "React with 👍").click();
  await keyboard.type("so many ");
  await button(page, "👍 1: You").click();
  await button(page, "Send later").click();
  await keyboard.press("Escape");
  await keyboard.type("of them");
  expect(await box.inputValue()).toBe("so many of them");
  await button(page, "👍 1: You").waitFor({ state: "detached" });

  // Past the plus button to her own row, up to the next, and along its toolbar to "Reply".
  for (const key of ["Shift+Tab", "Shift+Tab", "ArrowUp", "Tab", "ArrowLeft"])
    await keyboard.press(key);
  expect(await focused.getAttribute("aria-label")).toBe("Reply");
  await keyboard.press("Enter");
  await button(page, "Cancel reply").waitFor();
  await keyboard.press("Enter");
  await row("so many of them")
    .getByRole("button", { name: /Firefly 200/ })
    .waitFor();
});
