import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import type { Person } from "../../dev/server/world/people";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { chatHeading, chatRow, chooseFor } from "./support/mainScreen";
import { pickPhoto } from "./support/registering";
import { button, expectFocusOn, menuItem, startAs } from "./support/steps";

journey(
  "a group is made, named, filled and left, and all of it seen by the others",
  async (stage) => {
    const { server } = stage;
    const [wren, milo, suki, ash] = ["Wren", "Milo", "Suki", "Ash"].map((displayName) =>
      server.addPerson({ username: displayName.toLowerCase(), displayName }),
    ) as [Person, Person, Person, Person];
    for (const friend of [milo, suki, ash]) server.befriend(wren, friend);
    server.addChat({ members: [suki, milo], name: "Book club" });
    const [app, { page: his }] = await Promise.all([
      startAs(stage, wren),
      startAs(stage, milo, { computer: "milo" }),
    ]);
    const { page: hers } = app;
    const dialog = (name: string) => hers.getByRole("dialog", { name, exact: true });
    const pick = (name: string) => hers.getByRole("checkbox", { name }).check();

    await button(hers, "Create group").click();
    await expectFocusOn(hers.getByLabel("Search your friends"));
    await hers.keyboard.type("@MI");
    await pick("Milo");
    await hers.getByLabel("Search your friends").fill("");
    await pick("Suki");
    await hers.getByLabel("Group name").fill("Night walk");
    await expectAccessibleDayAndNight(app);
    await hers.keyboard.press("Enter");
    await chatHeading(hers, "Night walk").waitFor();
    await dialog("Create group").waitFor({ state: "detached" });
    await chatRow(his, "Night walk").waitFor();

    await button(hers, "Group settings").click();
    await pickPhoto(hers, paint("walk"), "image/gif", /^Add photo$/);
    const cropper = dialog("Position your photo");
    await cropper.waitFor();
    expect(await button(hers, "Use whole GIF").count()).toBe(0);
    await button(hers, "Apply").click();
    await button(hers, "Change photo").waitFor();
    await chatRow(his, "Night walk").locator("img").waitFor();

    await chooseFor(chatRow(his, "Night walk"), "Group settings");
    const hisName = his.getByLabel("Group name");
    await hers.getByLabel("Group name").fill("Dawn walk");
    await button(hers, "Save").click();
    await expect.poll(() => hisName.inputValue()).toBe("Dawn walk");
    await hisName.fill("Noon walk");

    await button(hers, "Add people").click();
    await pick("Ash");
    await button(hers, "Add to group").click();
    await dialog("Group settings").getByText("4 members").waitFor();
    await his.getByText("@ash").waitFor();
    const sukiRow = dialog("Group settings").getByRole("listitem").filter({ hasText: "@suki" });
    await button(hers, "View Suki's profile").waitFor();
    await expectAccessibleDayAndNight(app);
    await sukiRow.getByRole("button", { name: "Remove" }).click();
    await hers.getByRole("alertdialog").getByRole("button", { name: "Remove" }).click();
    await sukiRow.waitFor({ state: "detached" });
    await his.getByText("@suki").waitFor({ state: "detached" });

    await button(hers, "Leave group").click();
    await hers.getByRole("alertdialog").getByRole("button", { name: "Leave group" }).click();
    await dialog("Group settings").waitFor({ state: "detached" });
    await chatRow(hers, "Dawn walk").waitFor({ state: "detached" });

    await his.getByText("You made this group, so you can remove people.").waitFor();
    await button(his, "Save").click();
    await chatHeading(hers, "Dawn walk").waitFor({ state: "detached" });
    await chatRow(his, "Noon walk").waitFor();
    await button(his, "Close").click();

    await button(his, "Groups").click();
    const groups = his.getByRole("list", { name: "Groups" }).getByRole("listitem");
    await groups.first().getByText("Noon walk").waitFor();
    await button(his, "More options for Noon walk").click();
    await menuItem(his, "Move down").click();
    await groups.first().getByText("Book club").waitFor();
  },
);
