import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { TokenBar } from "../../../../bridge/records/tabletop/Token";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aTable, aToken } from "../../../../tests/tabletopRecords";
import { useCf } from "../../basics/cf";
import { TokenCard } from "./TokenCard";

const bar = (value: number | null, max: number | null = 20): TokenBar => ({
  value,
  max,
  color: "#57c27a",
  show: "all",
});

function Card() {
  const token = useCf(({ t }) => t.tokens[0]);
  return token && <TokenCard token={token} />;
}

async function open(changes: Parameters<typeof aToken>[0], myRole: "gm" | "player" = "gm") {
  signIn();
  const token = aToken(changes);
  return { token, ...(await openAtTable(<Card />, aTable({ myRole, tokens: [token] }))) };
}

const sent = () =>
  host
    .calls("campfire.request")
    .filter(([method]) => method === "PATCH")
    .map(([, , body]) => body);

const controls = () =>
  [...document.querySelectorAll("button, input, select")].map(
    (control) => control.getAttribute("aria-label") ?? control.textContent,
  );

test("a player finds what is theirs to change, and what is hidden in a word", async () => {
  await open({ bars: [bar(null, null), null, bar(3)] }, "player");
  const heights = ["Ground", "10 ft", "20 ft", "30 ft", "Height in feet"];
  const numbers = ["Bar 3 value", "Bar 3 most"];
  expect(controls()).toEqual(["Target", "Close", ...numbers, "Conditions", ...heights]);
  screen.getByText("hidden");
  expect([field("Bar 3 value").disabled, field("Bar 3 most").disabled]).toEqual([false, true]);
});

test("quick changes add up with each other and with what the server tells meanwhile", async () => {
  const { token, cf, tells } = await open({ conditions: ["prone"], bars: [bar(12), null, null] });
  await press("Conditions (1)");
  const answer = host.holds("campfire.request");
  await press("Stunned");
  await press("Charmed");
  await type("Hit points most", "30");
  await settle(() => fireEvent.blur(field("Hit points most")));
  // Its turn has begun, and a blow came.
  const news = { ...token, conditions: [], bars: [bar(5), null, null] };
  await tells("campfire:token", { op: "upsert", token: news });
  const shown = () => {
    const [now] = cf.getState().t.tokens;
    return [now?.conditions, now?.bars[0]?.value, now?.bars[0]?.max];
  };
  expect(shown()).toEqual([["stunned", "charmed"], 5, 30]);
  await answer(NOT_REACHED);
  expect(sent()).toEqual([
    { conditions: ["prone", "stunned"] },
    { conditions: ["charmed"] },
    { bars: [bar(5, 30), null, null] },
  ]);
  expect(shown()).toEqual([[], 5, 20]);
  screen.getByText("Conditions");
});

test("a timer that counts down shows its rounds, and goes with its condition", async () => {
  const { token, tells } = await open({ conditions: ["prone"], conditionTimers: { prone: 7 } });
  await press("Conditions (1)");
  const rounds = screen.getByRole<HTMLSelectElement>("combobox", { name: "How long prone lasts" });
  expect(rounds.selectedOptions[0]?.textContent).toBe("7 rounds");
  await tells("campfire:token", { op: "upsert", token: { ...token, conditions: [] } });
  expect(rounds.isConnected).toBe(false);
});

test("an aura comes with either half of it, and goes with its radius", async () => {
  const { token } = await open({});
  host.answers("campfire.request", ok(token));
  await press("Token settings");
  const enter = async (label: string, value: string) => {
    await type(label, value);
    // A picker of colours closes, a number is left.
    await settle(() => field(label).dispatchEvent(new Event("change")));
    await settle(() => fireEvent.blur(field(label)));
  };
  await enter("Aura color", "#66ccff");
  await enter("Aura radius in feet", "20");
  expect(sent()).toEqual([
    { aura: { radiusFt: 10, color: "#66ccff" } },
    { aura: { radiusFt: 20, color: "#ffb347" } },
  ]);
});

test("a token that is being deleted is deleted once", async () => {
  const { cf } = await open({});
  await press("Token settings");
  const answer = host.holds("campfire.request");
  await press("Delete token");
  expect(button("Delete token").disabled).toBe(true);
  await answer(ok(undefined));
  expect(cf.getState().t.tokens).toEqual([]);
});
