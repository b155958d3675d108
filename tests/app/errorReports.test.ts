import type { Page } from "playwright-core";
import { expect } from "vitest";
import { crashAndReturn, crashAndStay, RELOAD_EVERY_MS } from "./support/crashes";
import { journey } from "./support/journey";
import { arrive, signInForm, startAsWren } from "./support/steps";

/** A development run reports only when it is told to. */
const env = { NIMBRO_REPORT_ERRORS: "1" };

const throwIn = (page: Page, message: string) =>
  page.evaluate((text) => {
    queueMicrotask(() => {
      throw new TypeError(text);
    });
  }, message);

journey("what breaks is reported without who it was about, and the app goes on", async (stage) => {
  const { errorReports } = stage.server;
  const { app, wren } = await startAsWren(stage, { env, platform: "win32" });
  const expectNewest = (where: string, message: string) =>
    expect.poll(() => errorReports.at(-1)).toMatchObject({ where, message });
  stage.allowError(/on purpose/);

  await throwIn(app.page, `on purpose, for ${wren.id} of wren@nimbro.example`);
  await expectNewest("window", "TypeError: on purpose, for <id> of <email>");

  await app.system.breakHost("throw", "on purpose, in C:\\Users\\wren\\notes.txt");
  await expectNewest("main", "on purpose, in C:\\Users\\<user>\\notes.txt");
  await app.system.breakHost("reject", "on purpose, at /reset?code=4711");
  await expectNewest("main (promise)", "on purpose, at /reset?<hidden>");

  await arrive(await crashAndReturn(app), wren);
  await expectNewest("main (window)", "Window crashed: crashed (exit code 1)");

  await crashAndStay(app);
  const [fresh] = await Promise.all([
    app.context.waitForEvent("page"),
    app.system.skipWait(RELOAD_EVERY_MS),
  ]);
  await arrive(fresh, wren);

  for (const { by, os, stack = "" } of errorReports) {
    expect([by, os]).toEqual(["wren", expect.stringMatching(/^Windows \d/)]);
    expect(stack).not.toMatch(/wren|4711/);
  }
});

journey("with reports switched off, neither page nor host sends one", async (stage) => {
  const app = await stage.start({ env });
  stage.allowError(/on purpose/);
  async function startPageWith(choice: "on" | "off"): Promise<void> {
    await app.page.evaluate((word) => localStorage.setItem("nimbro.errorReports", word), choice);
    await app.system.reloadPage();
    await signInForm(app.page).waitFor();
    await expect
      .poll(async () => (await app.system.calls("errors:enabled")).at(-1)?.args)
      .toEqual([choice === "on"]);
  }

  await startPageWith("off");
  await throwIn(app.page, "on purpose");
  await app.system.breakHost("throw", "on purpose");
  await expect.poll(app.output).toContain("Uncaught in main");

  await startPageWith("on");
  await app.system.breakHost("throw", "on purpose, again");
  await expect
    .poll(() => stage.server.errorReports)
    .toMatchObject([{ message: "on purpose, again" }]);
});
