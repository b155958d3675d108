import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { BanAppeal, MyBan } from "../../../../../bridge/records/constellations/NightWatch";
import { aConstellation } from "../../../../../tests/constellationRecords";
import { openIn, openSettingsAt } from "../../../../../tests/pages/constellation";
import { host, settle } from "../../../../../tests/pages/host";
import { ok } from "../../../../../tests/pages/mainScreen";
import { button, isShown, press, said, type } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../../../tests/records";
import { until } from "../../../../../tests/until";
import { AppealDialog } from "./AppealDialog";
import { BanDialog } from "./BanDialog";
import { YourBans } from "./YourBans";

beforeEach(() => void signIn());

const REFUSAL = { ok: false, error: "forbidden", message: "Not by you." } as const;
const pond = aConstellation();
const lastCall = () => host.calls("constellations.request").at(-1);

const anAppeal = (changes: Partial<BanAppeal> = {}): BanAppeal => ({
  id: "first",
  number: 1,
  user: aFriend(),
  body: "Sorry",
  status: "open",
  reply: null,
  decidedBy: null,
  ban: { createdAt: "2025-03-05T12:00:00.000Z", by: null, reason: null },
  history: { timeouts: 0, deleted: 0, held: 0 },
  ...changes,
});

test("a ban goes out with its choices, and a refusal keeps them", async () => {
  const [onBanned, onClose] = [vi.fn(), vi.fn()];
  await openIn(<BanDialog person={aFriend()} onBanned={onBanned} onClose={onClose} />);
  await type("REASON (THEY SEE THIS)", "  ");
  host.answers("constellations.request", REFUSAL);
  await press("Ban");
  expect(lastCall()).toEqual([
    "POST",
    `/constellations/${pond.id}/members/${aFriend().id}/ban`,
    { appeals: "later", deleteWindow: "24h" },
  ]);
  await press("Spam");
  const answer = host.holds("constellations.request");
  await press("Ban");
  await press("Ban");
  expect(lastCall()?.[2]).toMatchObject({ reason: "Spam" });
  expect([onBanned.mock.calls, onClose.mock.calls]).toEqual([[], []]);
  await answer(ok({ constellation: pond }));
  expect([onBanned.mock.calls, onClose.mock.calls]).toEqual([[[]], [[]]]);
  expect(host.calls("constellations.request").filter(([method]) => method === "POST")).toHaveLength(
    2,
  );
});

test("an appeal that I have decided is not opened again by an older answer", async () => {
  await openSettingsAt("appeals");
  host.answers("constellations.request", ok({ appeals: [anAppeal()] }));
  await host.sends({ type: "connection", connected: true });
  await settle();
  await until(() => expect(isShown("Sorry")).toBe(true));

  // Both tabs: what one of them shows stays until the other is there.
  const older = host.holds("constellations.request");
  await settle(() => screen.getByRole("tab", { name: "All" }).click());
  expect(isShown("Sorry")).toBe(true);
  const decided = host.holds("constellations.request");
  await press("Unban");
  await press("Keep the ban");
  const newer = host.holds("constellations.request");
  await decided(ok(null));
  await older(ok({ appeals: [anAppeal()] }));
  expect(isShown("No appeals waiting.")).toBe(true);
  await newer(ok({ appeals: [anAppeal({ status: "accepted" })] }));
  expect([isShown(/^Unbanned/), screen.queryByText("Keep the ban")]).toEqual([true, null]);
});

test("an appeal that somebody else has decided closes its dialog", async () => {
  const [onDone, onClose] = [vi.fn(), vi.fn()];
  await openIn(<AppealDialog appealId="gone" onDone={onDone} onClose={onClose} />);
  host.answers("constellations.request", ok({ appeals: [anAppeal()] }));
  await until(() => expect(onClose).toHaveBeenCalledOnce());
  expect(onDone).not.toHaveBeenCalled();
});

const aBan: MyBan = {
  constellation: { id: pond.id, name: pond.name },
  reason: "Spam",
  createdAt: "2025-03-05T12:00:00.000Z",
  appealFrom: "2025-03-05T12:00:00.000Z",
  appeal: null,
};

test("my bans are mine alone, and an appeal goes out as it was written", async () => {
  host.answers("constellations.request", ok({ bans: [aBan] }));
  await settle(() => render(<YourBans />));
  await press("Appeal");
  await type("YOUR APPEAL", "  ");
  expect(button("Send appeal").disabled).toBe(true);
  await type("YOUR APPEAL", " Sorry ");
  host.answers("constellations.request", REFUSAL);
  await press("Send appeal");
  expect([said("alert"), lastCall()?.[2]]).toEqual(["Not by you.", { body: " Sorry " }]);

  const answer = host.holds("constellations.request");
  await settle(() => signIn(aUser({ id: "next" })));
  await answer(ok({ bans: [aBan] }));
  expect(isShown("Your bans")).toBe(false);
});
