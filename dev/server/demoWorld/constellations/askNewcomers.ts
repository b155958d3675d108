/*
 * Turns questions written with plain names into the onboarding of a constellation, where answers
 * point to roles and nebulas by id. Those must exist before the call, because the names are looked
 * up in the constellation as it is then.
 */
import type { Constellation } from "../../world/constellations/constellation";
import type { Telling } from "../storyteller";
import { idFor } from "./layOut";

export interface Asked {
  title: string;
  multi?: boolean;
  required?: boolean;
  /** With the names of the roles and of the nebulas that each brings. */
  answers: [emoji: string, label: string, description: string, brings?: string[]][];
}

/** The nebulas that an answer names are optional from then on. */
export function askNewcomers(
  { server }: Pick<Telling, "server">,
  constellation: Constellation,
  asked: Asked[],
): void {
  const { owner, roles, nebulas } = constellation;
  // A name that fits nothing is dropped without a word. The same names are tried on roles and on
  // nebulas, so one that fits both brings both.
  const named = (things: { id: string; name: string }[], names: string[]) =>
    things.filter(({ name }) => names.includes(name)).map(({ id }) => id);
  // Ids come from the titles and labels, so two questions need different titles.
  const questions = asked.map(({ title, multi = false, required = false, answers }) => ({
    ...{ id: idFor(title), title, multi, required },
    answers: answers.map(([emoji, label, description, brings = []]) => ({
      ...{ id: idFor(title, label), emoji, label, description },
      roleIds: named(roles, brings),
      nebulaIds: named(nebulas, brings),
    })),
  }));
  // A nebula that two answers bring is listed twice.
  const optionalNebulaIds = questions.flatMap(({ answers }) =>
    answers.flatMap(({ nebulaIds }) => nebulaIds),
  );
  server.setOnboarding(owner, constellation, { enabled: true, questions, optionalNebulaIds });
}
