import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ConstellationDetail } from "../../../../bridge/records/constellations/ConstellationDetail";
import type {
  OnboardingAnswer,
  OnboardingQuestion,
} from "../../../../bridge/records/constellations/Onboarding";
import { aConstellation, aMember, aNebula, aRole } from "../../../../tests/constellationRecords";
import { openIn, openSettingsAt, tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../../tests/pages/mainScreen";
import { button, field, flip, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { FIRST_PAUSE_MS } from "../../../foundation/answers/tryLater";
import { nimbro } from "../../../foundation/bridge";
import { isCovered } from "../../../foundation/layers/stack";
import { useToast } from "../../../foundation/toast";
import { YourAnswers } from "./answers/YourAnswers";
import { Onboarding } from "./Onboarding";

beforeEach(() => void signIn());

const { me } = aConstellation();

const anAnswer = (label: string, changes: Partial<OnboardingAnswer> = {}): OnboardingAnswer => ({
  ...{ id: label, emoji: "", label, description: "", roleIds: [], nebulaIds: [] },
  ...changes,
});

const aQuestion = (
  title: string,
  answers: OnboardingAnswer[],
  changes: Partial<OnboardingQuestion> = {},
): OnboardingQuestion => ({ id: title, title, multi: true, required: false, answers, ...changes });

const who = aQuestion("Who?", [anAnswer("Me"), anAnswer("You")], { multi: false, required: true });
const what = aQuestion("What?", [anAnswer("Frogs"), anAnswer("Newts")]);
const why = aQuestion("Why?", [anAnswer("Because")]);

const asking = (
  questions: OnboardingQuestion[],
  changes: Partial<ConstellationDetail> = {},
): ConstellationDetail =>
  aConstellation({
    onboarding: { enabled: true, questions },
    me: { ...me, onboarding: { answers: {}, onboardedAt: null } },
    ...changes,
  });

const title = () => screen.getByRole("heading", { level: 2 }).textContent;
const pick = (role: "radio" | "checkbox", name: string) =>
  settle(() => fireEvent.click(screen.getByRole(role, { name })));
const sent = (method: string) =>
  host
    .calls("constellations.request")
    .filter(([used]) => used === method)
    .map(([, , body]) => body);

const INSIDE = <Onboarding waits={false}>Inside</Onboarding>;

test.each<[string, Partial<ConstellationDetail>]>([
  ["with its questions off", { onboarding: { enabled: false, questions: [who] } }],
  ["without questions", { onboarding: { enabled: true, questions: [] } }],
  ["that I own", { me: { ...asking([]).me, owner: true } }],
  ["that tells nothing of me", { me }],
])("a constellation %s asks nothing", async (_, changes) => {
  await openIn(INSIDE, asking([who], changes));
  expect(screen.getByText("Inside")).toBeTruthy();
});

test("questions may change under whoever answers them, and nobody is stuck", async () => {
  const constellation = asking([who, what, why], {
    me: { ...me, onboarding: { answers: { "What?": ["Newts", "Toads"] }, onboardedAt: null } },
  });
  await openIn(INSIDE, constellation);
  expect(screen.queryByText("Inside")).toBeNull();
  // My chats stay in reach, and count as seen.
  expect(isCovered()).toBe(false);
  expect(button("Next").disabled).toBe(true);
  await pick("radio", "You");
  // Required, it stays picked.
  await pick("radio", "You");
  await press("Next");
  await pick("checkbox", "Frogs");
  await press("Next");
  expect(title()).toBe("Why?");

  // The question that is open goes, and so does the answer to the first. The second now takes only one.
  const left = [
    { ...who, answers: [anAnswer("Me")] },
    { ...what, multi: false },
  ];
  await tellConstellation({ ...constellation, onboarding: { enabled: true, questions: left } });
  expect(title()).toBe("What?");
  await press("Finish");
  expect(title()).toBe("Who?");
  await pick("radio", "Me");
  await press("Next");
  host.answers("constellations.request", NOT_REACHED);
  await press("Finish");
  expect([title(), useToast.getState().toast]).toEqual(["What?", "No line."]);

  const answers = { "Who?": ["Me"], "What?": ["Frogs"] };
  const done = { answers, onboardedAt: "2025-03-03T12:00:00Z" };
  const after = asking(left, { me: { ...me, onboarding: done } });
  host.answers("constellations.request", ok({ constellation: after }));
  await press("Finish");
  expect(sent("POST")).toEqual(Array(2).fill({ answers, done: true }));
  expect(title()).toBe("Your Pond Watch");
  await press("Open Pond Watch");
  expect(screen.getByText("Inside")).toBeTruthy();
});

const raid = aRole({ id: "raid", name: "Raid", kind: "custom", selfAssign: true });
const bard = aRole({ id: "bard", name: "Bard", kind: "custom", selfAssign: true });
const keeper = aRole({ id: "keeper", name: "Keeper", kind: "custom", permissions: ["ban"] });

const hidden = { id: "lab", name: "lab", kind: "text", categoryId: null } as const;

const mine = (question: OnboardingQuestion) =>
  asking([question], {
    me: { ...me, owner: true },
    roles: [raid, bard, keeper],
    nebulas: [aNebula()],
    browse: [{ ...hidden, visibility: "everyone", roleIds: [] }],
  });

test("what is saved keeps what I don't see, drops roles with rights, and loses no word", async () => {
  const constellation = mine(
    aQuestion("Who?", [anAnswer("Me", { roleIds: ["keeper", "raid"], nebulaIds: ["lab"] })]),
  );
  await openSettingsAt("onboarding", constellation);
  expect(screen.getByText("shows #lab")).toBeTruthy();
  expect(screen.queryByText("gives Keeper")).toBeNull();
  await type("Question", "Who are you?");
  const answer = host.holds("constellations.request");
  await press("Save");
  await type("Question", "Who are you, friend?");
  const [body] = sent("PUT") as [{ questions: OnboardingQuestion[]; optionalNebulaIds: string[] }];
  expect(body.optionalNebulaIds).toEqual(["lab"]);
  expect(body.questions[0]?.answers[0]).toMatchObject({ roleIds: ["raid"], nebulaIds: ["lab"] });

  const saved = { ...constellation, onboarding: { enabled: true, questions: body.questions } };
  await answer(ok({ constellation: saved }));
  expect(field("Question").value).toBe("Who are you, friend?");
  expect(screen.getByRole("status").textContent).toBe("");
  host.answers("constellations.request", ok({ constellation: saved }));
  await press("Save");
  expect(field("Question").value).toBe("Who are you?");
  expect(screen.getByRole("status").textContent).toBe("Saved");
});

test("what is not finished is not sent", async () => {
  await openSettingsAt("onboarding", { ...mine(who), onboarding: null });
  const told = async () => {
    await press("Save");
    return useToast.getState().toast;
  };
  await flip("Onboarding on");
  expect(await told()).toBe("Add a question before turning onboarding on.");
  await press("+ Add a question");
  expect(await told()).toBe("Every question needs words.");
  await type("Question", "Who?");
  expect(await told()).toBe("Every answer needs a name.");
  expect(sent("PUT")).toEqual([]);
});

test("my other roles stay when I open a nebula, also where no list tells them", async () => {
  const constellation = asking([who], {
    roles: [raid, bard, keeper],
    unlocks: { raid: ["#bosses"] },
    members: [aMember()],
  });
  const user = { ...aUser(), bot: false, tool: false };
  const found = aMember({ user, roleIds: ["bard", "keeper"] });
  await openIn(<YourAnswers onClose={() => {}} />, constellation);
  let isDown = true;
  vi.useFakeTimers();
  const request = vi.spyOn(nimbro.constellations, "request");
  request.mockImplementation(async (_, path) => {
    if (!path.includes("/members?")) return ok({ constellation });
    return isDown ? NOT_REACHED : ok({ members: [found], next: null });
  });
  await settle(() => screen.getByRole("tab", { name: "Browse nebulas" }).click());
  expect(screen.queryByRole("switch")).toBeNull();
  isDown = false;
  await pass(FIRST_PAUSE_MS);
  await flip("bosses");
  const [, , body] = request.mock.calls.find(([method]) => method === "PUT") ?? [];
  expect(body).toEqual({ roleIds: ["bard", "raid"] });
});
