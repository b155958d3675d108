import { fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { showStep } from "../../../../../tests/pages/builderStep";
import { host, settle } from "../../../../../tests/pages/host";
import { ok } from "../../../../../tests/pages/mainScreen";
import { button, field, press, type, wait } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import {
  aBackground,
  aClass,
  aSpell,
  aWizard,
  builderData,
} from "../../../../../tests/rulesReference";
import { AbilityStep } from "./AbilityStep";
import { NameStep } from "./NameStep";
import { SkillStep } from "./SkillStep";
import { SpellStep } from "./SpellStep";

test("another way to get scores begins anew, and the dice are kept", async () => {
  vi.spyOn(Math, "random").mockReturnValue(0.5);
  const { build } = showStep((props) => <AbilityStep {...props} />, { classId: "wizard" });
  await press("Suggest for a wizard");
  expect(build()?.assign.int).toBe(0);

  await settle(() => field("Roll 4d6").click());
  expect(build()?.assign).toEqual({});
  await press("Roll");
  // The second half of a double click would throw a good roll away.
  await settle(() => fireEvent.click(button("Roll again"), { detail: 2 }));
  await type("Strength score", "3");
  await settle(() => field("Standard array").click());
  expect([build()?.assign, build()?.rolled]).toEqual([{}, [12, 12, 12, 12, 12, 12]]);

  await press("Suggest for a wizard");
  await settle(() => field("Standard array").click());
  expect(build()?.assign).toEqual({});
});

test("each improvement is written into its own place", async () => {
  const { build } = showStep((props) => <AbilityStep {...props} />, {
    classId: "fighter",
    level: 8,
  });
  await type("Improvement 2", "alert");
  await type("STR", "2");
  expect(build()?.asi).toEqual([
    { kind: "asi", plus: { str: 2 } },
    { kind: "feat", featId: "alert" },
  ]);
});

test("a picked skill that others give as well can be taken back", async () => {
  const data = builderData({
    classes: [aClass()],
    backgrounds: [aBackground({ skills: ["athletics", "perception"] })],
  });
  const { build } = showStep(
    (props) => <SkillStep {...props} />,
    { classId: "fighter", backgroundId: "acolyte", skills: ["athletics", "acrobatics"] },
    data,
  );
  const canPress = () =>
    screen.getAllByRole<HTMLButtonElement>("button").map(({ disabled }) => !disabled);
  expect(canPress()).toEqual([true, true, false]);
  button("Athletics Already yours").focus();
  await press("Athletics Already yours");
  expect([build()?.skills, canPress()]).toEqual([["acrobatics"], [false, true, false]]);
  // The button rests now; the keyboard goes on from where it stands.
  expect(document.activeElement?.textContent).toBe("AthleticsAlready yours");
  expect(document.activeElement?.matches("button")).toBe(false);
});

const MISSILE = aSpell({ slug: "magic-missile", name: "Magic Missile", level: 1 });
const SHIELD = aSpell({ slug: "shield", name: "Shield", level: 1 });

async function findSpells(known = 2) {
  vi.useFakeTimers();
  signIn();
  host.answers("campfire.request", ok({ spells: [MISSILE, SHIELD, aSpell()] }));
  const levels = aWizard().levels.map((row) => ({ ...row, spells: known }));
  const data = builderData({ classes: [aClass(), aWizard({ levels })] });
  const step = showStep((props) => <SpellStep {...props} />, { classId: "wizard" }, data);
  await wait(150);
  return step;
}

const pick = (name: string) =>
  settle(() => screen.getByRole("button", { name: "Pick", description: name }).click());

test("spells that are picked quickly all count, as far as there is room", async () => {
  const { build } = await findSpells(1);
  // What is above the level of the slots is not on offer.
  expect(screen.getAllByRole("listitem").length).toBe(2);
  const answerMissile = host.holds("campfire.request");
  await pick("Magic Missile");
  const answerShield = host.holds("campfire.request");
  await pick("Shield");
  await answerShield(ok(SHIELD));
  await answerMissile(ok(MISSILE));
  expect(build()?.spells.map(({ name }) => name)).toEqual(["Shield"]);

  await press("Remove Shield");
  host.answers("campfire.request", ok(MISSILE));
  await pick("Magic Missile");
  expect(build()?.spells.map(({ name }) => name)).toEqual(["Magic Missile"]);
});

test("a spell of the class that was left never joins the next one", async () => {
  const { build, set } = await findSpells();
  const answer = host.holds("campfire.request");
  await pick("Shield");
  await set({ classId: "fighter" });
  await answer(ok(SHIELD));
  expect(build()?.spells).toEqual([]);
});

test("hit points are rolled for each level after the first, and again", async () => {
  const random = vi.spyOn(Math, "random").mockReturnValue(0.65);
  const { build, set } = showStep(
    ({ build, set }) => (
      <NameStep
        build={build}
        set={set}
        hitDie={10}
        portrait={null}
        isUploading={false}
        onPortrait={() => {}}
      />
    ),
    { level: 3 },
  );
  await settle(() => field("Roll 1d10 each level").click());
  expect(build()?.hp).toEqual([7, 7]);
  random.mockReturnValue(0);
  await settle(() => field("Rolled 7, 7").click());
  expect(build()?.hp).toEqual([1, 1]);
  await settle(() => field("Take the average (6 a level)").click());
  expect(build()?.hp).toBe("average");
  await set({ level: 1 });
  expect(screen.queryByRole("radiogroup")).toBe(null);
});
