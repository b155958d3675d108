// What somebody's answers have brought them, for the end of the questions.
import type {
  OnboardingProgress,
  OnboardingQuestion,
} from "../../../../bridge/records/constellations/Onboarding";
import type { Detail } from "../../basics/details";
import { forEveryone, opensFor } from "../../basics/nebulas/gates";
import { pickedOf } from "../../basics/onboarding";
import { type Room, roomsOf } from "./rooms";

export type Picks = OnboardingProgress["answers"];

export interface Outcome {
  /** The names of the roles, or the answers where none gives one. */
  words: string[];
  /** Those to read and write in. */
  nebulas: Pick<Room, "id" | "name">[];
  /** How many more there are to pick. */
  more: number;
}

/** Without one of these nobody goes on. A question that has lost all its answers keeps nobody. */
export const isUnanswered = (question: OnboardingQuestion, picks: Picks): boolean =>
  question.required && question.answers.length > 0 && pickedOf(question, picks).length === 0;

/** Only what can still be picked: the last of several, where one is the most by now. */
export const withoutGone = (questions: readonly OnboardingQuestion[], picks: Picks): Picks =>
  Object.fromEntries(
    questions.flatMap(({ id, multi, answers }) => {
      const there = picks[id]?.filter((pick) => answers.some((answer) => answer.id === pick));
      return there ? [[id, multi ? there : there.slice(-1)]] : [];
    }),
  );

function wordsOf(
  { roles }: Pick<Detail, "roles">,
  questions: readonly OnboardingQuestion[],
  picks: Picks,
): string[] {
  const answers = questions.flatMap((question) => pickedOf(question, picks));
  const given = new Set(answers.flatMap(({ roleIds }) => roleIds));
  const names = [...given].flatMap((id) => roles.find((role) => role.id === id)?.name ?? []);
  return [...new Set(names.length > 0 ? names : answers.map(({ label }) => label))];
}

const isRead = ({ kind }: Pick<Room, "kind">) => kind !== "voice";

/** Once the server has taken them. */
export function outcomeOf(detail: Detail): Outcome {
  const { nebulas, browse, unlocks, onboarding, me } = detail;
  const seen = new Set(nebulas.map(({ name }) => name));
  const unopened = new Set(
    Object.values(unlocks)
      .flat()
      .map((name) => name.replace(/^#/, ""))
      .filter((name) => !seen.has(name)),
  );
  return {
    words: wordsOf(detail, onboarding?.questions ?? [], me.onboarding?.answers ?? {}),
    nebulas: nebulas.filter(isRead),
    more: browse.length + unopened.size,
  };
}

/** What they would bring a newcomer. */
export function outcomeFor(
  detail: Detail,
  questions: readonly OnboardingQuestion[],
  picks: Picks,
): Outcome {
  const rooms = roomsOf(detail).filter(isRead);
  const answers = questions.flatMap((question) => pickedOf(question, picks));
  const roleIds = answers.flatMap((answer) => answer.roleIds);
  const nebulaIds = answers.flatMap((answer) => answer.nebulaIds);
  const seen = new Set([
    ...forEveryone(rooms, detail.categories).filter(({ optional }) => !optional),
    ...opensFor(rooms, roleIds),
    ...rooms.filter(({ id }) => nebulaIds.includes(id)),
  ]);
  return {
    words: wordsOf(detail, questions, picks),
    nebulas: [...seen],
    more: rooms.length - seen.size,
  };
}
