import { expect } from "vitest";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import {
  alert,
  arrive,
  button,
  expectFocusOn,
  heading,
  menuItem,
  nameField,
  openGear,
  passwordField,
  sendDetails,
  signInForm,
  signOut,
  status,
} from "./support/steps";
import { holdNext } from "./support/waits";

journey("after three failed tries, the keyboard alone signs in", async ({ server, start }) => {
  const wren = server.addPerson({ username: "wren", displayName: "Wren Alder" });
  const app = await start();
  const { page } = app;
  await signInForm(page).waitFor();
  await expectAccessibleDayAndNight(app);

  // Each failure empties the password field and leaves the focus in it.
  async function tryPassword(password: string) {
    await expectFocusOn(passwordField(page));
    await page.keyboard.type(`${password}\n`);
  }

  await page.keyboard.type(` ${wren.email} \n`);
  await tryPassword("a wrong guess");
  await alert(page, "That username or password isn't right.").waitFor();
  await expectAccessibleDayAndNight(app);

  server.cutOff();
  await tryPassword(wren.password);
  await alert(page, "Can't reach Nimbro right now. Check your connection and try again.").waitFor();

  server.putBack();
  server.answerOnce("POST /auth/login", 500, { message: "The database is on fire." });
  await tryPassword(wren.password);
  await alert(page, "Something went wrong on our end. Try again in a moment.").waitFor();
  expect(server.handshakes).toEqual([]);

  const land = await holdNext(page, "takeoff");
  const typedIn = await nameField(page).elementHandle();
  await tryPassword(wren.password);
  await status(page, "Welcome back, Wren Alder").getByText("Loading your chats").waitFor();
  expect(await typedIn?.isVisible(), "the form under the takeoff").toBe(true);
  await expectAccessibleDayAndNight(app);

  // The line is up before there is a main screen to hear of it.
  await expect.poll(() => server.socketCount(wren)).toBe(1);
  const motion = await page.context().newCDPSession(page);
  await motion.send("Animation.enable");
  await motion.send("Animation.setPlaybackRate", { playbackRate: 0 });
  await land();
  await arrive(page, wren);

  // The firefly is still on its way, and in nobody's.
  const flight = page.locator("body > [inert] h1");
  await openGear(page);
  await menuItem(page, "Log out").waitFor();
  await page.keyboard.press("Escape");
  expect(await flight.count()).toBe(1);
  await motion.send("Animation.setPlaybackRate", { playbackRate: 1 });
  await flight.waitFor({ state: "detached" });
  await expectAccessibleDayAndNight(app);
});

journey("two steps: a wrong code, then the one that was texted instead", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", twoStep: { methods: ["email", "sms"] } });
  const app = await stage.start();
  const { page } = app;
  const code = page.getByLabel("Code", { exact: true });

  await sendDetails(page, wren);
  await heading(page, "Check your email").waitFor();
  await code.fill(server.codeSentTo(wren).replace(/^./, (digit) => (digit === "0" ? "1" : "0")));
  await alert(page, "That code isn't right.").waitFor();
  await expectAccessibleDayAndNight(app);

  await button(page, "Text it instead").click();
  await heading(page, "Check your texts").waitFor();
  await status(page, "New code sent to •••• 0142.").waitFor();
  await expectAccessibleDayAndNight(app);
  expect(server.mailTo(wren).map(({ by }) => by)).toEqual(["email", "sms"]);

  await code.pressSequentially(server.codeSentTo(wren));
  await arrive(page, wren);

  // The choice to stay was made a step before the token came.
  await arrive((await stage.restart(app)).page, wren);
});

journey("two steps: the code runs out, and a backup code helps", async ({ server, start }) => {
  const wren = server.addPerson({
    username: "wren",
    twoStep: { methods: ["sms"], backupCodes: ["moss-7342"] },
  });
  const app = await start();
  const { page } = app;

  await sendDetails(page, wren);
  await heading(page, "Check your texts").waitFor();
  server.expireCodes();
  await page.getByLabel("Code", { exact: true }).fill(server.codeSentTo(wren));
  await alert(page, "That took too long. Sign in again.").waitFor();

  await sendDetails(page, wren);
  await button(page, "Use a backup code").click();
  await page.getByLabel("Backup code").fill("MOSS 7342");
  await expectAccessibleDayAndNight(app);
  await button(page, "Sign in").click();
  await arrive(page, wren);

  await signOut(page);
  expect(await nameField(page).inputValue(), "the form for whoever comes next").toBe("");
});

journey("an account that is set to be deleted comes back only when asked to", async (stage) => {
  const deleteAfter = "2099-03-14T12:00:00.000Z";
  const wren = stage.server.addPerson({ username: "wren", deleteAfter });
  const app = await stage.start();
  const { page } = app;
  const offer = alert(page, "This account is set to be deleted on");

  await sendDetails(page, wren);
  expect(await offer.textContent()).toContain("2099");
  await expectAccessibleDayAndNight(app);
  await button(page, "Not now").click();
  await offer.waitFor({ state: "detached" });
  expect(wren.deleteAfter).toBe(deleteAfter);

  await sendDetails(page, wren);
  await button(page, "Restore my account").click();
  await arrive(page, wren);
  expect(wren.deleteAfter).toBeNull();
});

journey("by phone: one code runs out, one is declined, the next signs in", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren Alder" });
  const app = await stage.start();
  const { page } = app;
  const code = page.getByRole("img", { name: "QR code to sign in with your phone" });

  await page.getByRole("checkbox", { name: "Keep me signed in" }).uncheck();
  await button(page, "Sign in with your phone").click();
  const first = await code.innerHTML();
  await expectAccessibleDayAndNight(app);
  server.expireQrCodes();
  await expect.poll(() => code.innerHTML()).not.toBe(first);

  server.scanQrCode(wren).decline();
  await button(page, "Show a new code").click();
  await code.waitFor();
  const phone = server.scanQrCode(wren);
  await page.getByText("Wren Alder Approve on your phone").waitFor();
  await expectAccessibleDayAndNight(app);
  phone.approve();
  await arrive(page, wren);

  await signInForm((await stage.restart(app)).page).waitFor();
});

journey("a forgotten password brings a mail, and the way back", async ({ server, start }) => {
  const wren = server.addPerson({ username: "wren" });
  const app = await start();
  const { page } = app;

  await nameField(page).fill("wern");
  await button(page, "Forgot password?").click();
  await button(page, "Email me a link").click();
  await page.getByText("If wern belongs to a Nimbro account").waitFor();
  await expectAccessibleDayAndNight(app);

  await button(page, "Send another link").click();
  server.answerOnce("POST /auth/forgot-password", 429, {});
  await nameField(page).fill("wren");
  await page.keyboard.press("Enter");
  await alert(page, "Too many tries. Wait a few minutes and try again.").waitFor();
  await page.keyboard.press("Enter");
  await heading(page, "Check your email").waitFor();
  expect(server.mailTo(wren)).toMatchObject([{ kind: "password-reset" }]);

  await page.keyboard.press("Enter");
  await signInForm(page).waitFor();
  expect(await nameField(page).inputValue()).toBe("wren");
});
