import type { Page } from "playwright-core";
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { openSettingsAt } from "./support/constellationSettings";
import { journey } from "./support/journey";
import { alert, button, expectFocusOn, menuItem, startAs } from "./support/steps";
import { waitForLateAnswers } from "./support/waits";

const list = (page: Page) => page.getByRole("list", { name: "Nebulas" });
const item = (page: Page, name: string) =>
  list(page).getByRole("listitem").filter({ hasText: name });

/** The heads of groups stand before their nebulas. */
const expectOrder = (page: Page, ...order: string[]) =>
  expect
    .poll(() =>
      list(page)
        .locator("h3, h4, input[aria-label='Category name']")
        .evaluateAll((names) =>
          names.map((name) => (name instanceof HTMLInputElement ? name.value : name.textContent)),
        ),
    )
    .toEqual(order);

journey(
  "a keeper builds a category for two roles, and members see what they may",
  async (stage) => {
    const { server } = stage;
    const { app, milo, wren, pond, general } = await startInConstellation(stage);
    server.addRole(pond, { name: "Gardener", permissions: ["manageNebulas"] });
    for (const name of ["Diver", "Wader"]) server.addRole(pond, { name });
    server.setRoles(pond, wren, "Gardener");
    const { page } = app;
    const { page: milosPage } = await startAs(stage, milo, { computer: "milo's" });
    for (const each of [page, milosPage]) await flyIn(each);
    await openSettingsAt(page, "Nebulas & categories");
    await expectOrder(page, "Not in a category", "general", "Watching", "sightings", "Reeds");

    // A new category for the new nebula. Escape closes its field alone.
    const category = page.getByRole("combobox", { name: "Category" });
    const askForCategory = async () => {
      await category.click();
      await page.getByRole("option", { name: "+ New category" }).click();
    };
    const newCategory = page.getByPlaceholder("Gaming").first();
    await askForCategory();
    await page.keyboard.press("Escape");
    await expectFocusOn(category);
    await askForCategory();
    await newCategory.fill("The deep");
    await page.keyboard.press("Enter");
    await category.filter({ hasText: "The deep" }).waitFor();
    await page.getByText("Star chart", { exact: true }).first().click();
    await page.getByLabel("Name", { exact: true }).fill("What lives Down There?");
    await page.keyboard.press("Enter");
    await item(page, "what-lives-down-there").getByText("Star chart").waitFor();
    await nebulaRow(milosPage, "what-lives-down-there").waitFor();

    // Two roles, the second before the first is answered.
    await button(page, "Who can see").last().click();
    await page.getByRole("button", { name: /^Only these roles/ }).click();
    await nebulaRow(milosPage, "what-lives-down-there").waitFor({ state: "detached" });
    await waitForLateAnswers(app);
    const first = server.hold("PATCH /constellations/:id/categories/:categoryId");
    for (const role of ["Diver", "Wader"]) {
      await button(page, "+ Add role").click();
      await menuItem(page, role).click();
    }
    first.release();
    await button(page, "Remove Wader").waitFor();
    await button(page, "Remove Diver").waitFor();
    server.setRoles(pond, milo, "Wader");
    await nebulaRow(milosPage, "what-lives-down-there").waitFor();

    // By pointer into it, and by keys out of it again.
    await item(page, "sightings").dragTo(item(page, "what-lives-down-there"));
    const deep = ["The deep", "sightings", "what-lives-down-there"];
    await expectOrder(page, "Not in a category", "general", "Watching", "Reeds", ...deep);
    const edit = item(page, "sightings").getByRole("button", { name: "Edit" });
    await edit.focus();
    for (let press = 0; press < 4; press++) await page.keyboard.press("Alt+Shift+ArrowUp");
    await expectOrder(
      page,
      ...["Not in a category", "sightings", "general", "Watching", "Reeds"],
      ...["The deep", "what-lives-down-there"],
    );
    await expectFocusOn(edit);

    // Somebody else renames what is being edited.
    await item(page, "general").getByRole("button", { name: "Edit" }).click();
    await page.getByLabel("Topic").fill("Newts only");
    server.changeNebula(pond, general, { name: "arrivals" });
    const name = list(page).getByLabel("Name", { exact: true });
    await expect.poll(() => name.inputValue()).toBe("arrivals");
    await button(page, "Save").click();
    await expectFocusOn(item(page, "arrivals").getByRole("button", { name: "Edit" }));
    await item(page, "arrivals").getByText("Text nebula · Newts only").waitFor();
    await nebulaRow(milosPage, "arrivals").waitFor();

    // A refusal stands over the page, and nothing has gone.
    const remove = "DELETE /constellations/:id/nebulas/:nebulaId";
    server.answerOnce(remove, 403, { error: "forbidden", message: "Not while we count." });
    await item(page, "arrivals").getByRole("button", { name: "Delete" }).click();
    await page.getByText("Delete arrivals and all its messages?").waitFor();
    await item(page, "arrivals").getByRole("button", { name: "Delete" }).click();
    await alert(page, "Not while we count.").waitFor();
    await expectFocusOn(item(page, "arrivals").getByRole("button", { name: "Delete" }));
    await page.keyboard.press("Enter");
    await nebulaRow(milosPage, "arrivals").waitFor({ state: "detached" });
  },
);
