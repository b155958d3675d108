// What newcomers are asked, and what their answers give them.
import type {
  OnboardingProgress,
  OnboardingSettings,
} from "../../../../bridge/records/constellations/Onboarding";
import {
  ONBOARDING_ANSWERS_MAX,
  ONBOARDING_QUESTIONS_MAX,
  pickedOf,
} from "../../../../pages/constellations/basics/onboarding";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { invalid, notFound, orNotFound } from "../refusal";
import type { World } from "../world";
import { type Constellation, membershipOf, tellChanged } from "./constellation";
import { reseat, takeRoles } from "./members";
import { note } from "./nightWatch/log";
import { checkCan, mayEnter, maySee } from "./rights";
import { isPickable } from "./roles";

/**
 * Asks newcomers questions and turns their answers into roles and optional nebulas. setOnboarding
 * checks and stores the questions and decides which nebulas are optional; awaitAnswers opens a
 * blank record for somebody about to join. answerOnboarding then checks the picks, works out what
 * the new answers give and the old ones no longer do, and updates the membership. The set of
 * picked nebulas in the membership is shared: setOnboarding and showNebula change it too.
 */
type Picks = OnboardingProgress["answers"];

const kept = perWorld(() => ({
  settings: new WeakMap<Constellation, OnboardingSettings>(),
  /** Of those who were asked, or have answered by themselves. */
  progress: new WeakMap<Constellation, Map<Person, OnboardingProgress>>(),
}));

export const onboardingFor = (
  world: World,
  constellation: Constellation,
): OnboardingSettings | null => kept(world).settings.get(constellation) ?? null;

/** How far somebody has come with it. Who was there before it is asked nothing. */
export const progressOf = (
  world: World,
  constellation: Constellation,
  person: Person,
): OnboardingProgress =>
  kept(world).progress.get(constellation)?.get(person) ?? {
    answers: {},
    onboardedAt: membershipOf(constellation, person).joinedAt,
  };

function keepProgress(
  world: World,
  constellation: Constellation,
  person: Person,
  progress: OnboardingProgress,
): void {
  const { progress: all } = kept(world);
  // Map.set returns the map itself, so a new map and a known one are stored in the same way.
  all.set(constellation, (all.get(constellation) ?? new Map()).set(person, progress));
}

/** Of somebody who is about to come in. */
export function awaitAnswers(world: World, constellation: Constellation, person: Person): void {
  const asks = onboardingFor(world, constellation);
  // While onboarding is off nothing is kept, and progressOf then takes the newcomer as done since
  // they joined. A null in onboardedAt marks somebody who has yet to finish.
  if (asks?.enabled) keepProgress(world, constellation, person, { answers: {}, onboardedAt: null });
}

const pickableIn = ({ roles }: Constellation) => roles.filter(isPickable).map(({ id }) => id);

const isBlank = (text: string) => text.trim() === "";
const hasTwice = (things: readonly { id: string }[]) =>
  new Set(things.map(({ id }) => id)).size < things.length;

function checkQuestions(
  constellation: Constellation,
  { enabled, questions }: OnboardingSettings,
  optionalIds: readonly string[],
): void {
  const pickable = pickableIn(constellation);
  const answers = questions.flatMap((question) => question.answers);
  // An empty draft may be saved as long as onboarding stays off.
  if (enabled && questions.length === 0)
    throw invalid("Add a question before turning onboarding on.");
  if (questions.length > ONBOARDING_QUESTIONS_MAX) throw invalid("Those are too many questions.");
  if (questions.some(({ title }) => isBlank(title))) throw invalid("Every question needs words.");
  for (const { answers } of questions) {
    if (answers.length === 0 || answers.some(({ label }) => isBlank(label)))
      throw invalid("Every answer needs a name.");
    if (answers.length > ONBOARDING_ANSWERS_MAX) throw invalid("Those are too many answers.");
  }
  // Answer ids must differ within their question; two questions may use the same one.
  if (hasTwice(questions) || questions.some((question) => hasTwice(question.answers)))
    throw invalid("Two of them have the same id.");
  if (!answers.every(({ roleIds }) => roleIds.every((id) => pickable.includes(id))))
    throw invalid("Answers can only give roles that members may pick themselves.");
  // Goes by the wished list and not by the present flags, so a nebula can become optional and be
  // given by an answer in one save.
  if (!answers.every(({ nebulaIds }) => nebulaIds.every((id) => optionalIds.includes(id))))
    throw invalid("Answers can only show nebulas that are optional.");
}

/** Whoever sees a nebula goes on seeing it when it becomes optional. */
export function setOnboarding(
  world: World,
  me: Person,
  constellation: Constellation,
  wish: OnboardingSettings & { optionalNebulaIds: readonly string[] },
): void {
  checkCan(constellation, me, "manageConstellation");
  checkCan(constellation, me, "manageNebulas");
  const { optionalNebulaIds, ...settings } = wish;
  const { nebulas, categories, members } = constellation;
  // This and the loop below refuse before anything is changed, so a refused wish leaves the old
  // settings whole.
  checkQuestions(constellation, settings, optionalNebulaIds);
  const gated = new Set<string | null>(
    categories.filter(({ visibility }) => visibility === "roles").map(({ id }) => id),
  );
  for (const id of optionalNebulaIds) {
    const nebula = orNotFound(
      nebulas.find((each) => each.id === id),
      "One of those nebulas isn't there anymore.",
    );
    // A nebula can be closed by its own visibility or by its category's. Without a category the id
    // is null, which is never in the set.
    const isGated = nebula.visibility === "roles" || gated.has(nebula.categoryId);
    // One that is optional already may stay so, even if it has been limited to roles since.
    if (isGated && !nebula.optional)
      throw invalid("Only a nebula that everyone sees can become optional.");
  }
  for (const nebula of nebulas) {
    const isOptional = optionalNebulaIds.includes(nebula.id);
    if (isOptional && !nebula.optional) {
      // Has to run before the flag changes below: maySee must answer for the nebula as it was, or
      // the wrong members could be given it.
      for (const [person, { picked }] of members)
        if (maySee(constellation, nebula, person)) picked.add(nebula.id);
    }
    nebula.optional = isOptional;
  }
  kept(world).settings.set(constellation, settings);
  reseat(world, constellation);
  note(world, constellation, { action: "onboarding_changed", actor: me });
  tellChanged(world, constellation);
}

function giftsOf(constellation: Constellation, { questions }: OnboardingSettings, picks: Picks) {
  const pickable = pickableIn(constellation);
  const answers = questions.flatMap((question) => pickedOf(question, picks));
  // Whether a role is pickable is asked again, as it may have changed since the questions were
  // saved.
  return {
    roleIds: answers.flatMap(({ roleIds }) => roleIds).filter((id) => pickable.includes(id)),
    nebulaIds: answers.flatMap(({ nebulaIds }) => nebulaIds),
  };
}

/** What is answered anew takes back what only its old answer gave. */
export function answerOnboarding(
  world: World,
  me: Person,
  constellation: Constellation,
  picks: Picks,
  isDone: boolean,
): void {
  const settings = onboardingFor(world, constellation);
  if (!settings?.enabled) throw notFound("This constellation has no questions right now.");
  const before = progressOf(world, constellation, me);
  // Questions that aren't in the picks keep their earlier answers.
  const answers = { ...before.answers, ...picks };
  const { questions } = settings;
  for (const [id, picked] of Object.entries(picks)) {
    const question = questions.find((each) => each.id === id);
    // Fewer answers found than ids sent, say one for two, means that an id leads nowhere.
    if (!question || pickedOf(question, picks).length < picked.length)
      throw invalid("That answer isn't there anymore.");
    if (!question.multi && picked.length > 1) throw invalid("Pick one.");
  }
  const isOpen = (question: (typeof questions)[number]) =>
    question.required && pickedOf(question, answers).length === 0;
  // Saving on the way checks just the questions answered now, while finishing checks all that are
  // required, with earlier answers counted in.
  if (questions.some((each) => (isDone || each.id in picks) && isOpen(each)))
    throw invalid("One of the questions needs an answer.");

  // The earlier answers to the questions answered anew; what other questions gave stays out of it.
  const asked = Object.keys(picks).map((id) => [id, before.answers[id] ?? []]);
  const old = giftsOf(constellation, settings, Object.fromEntries(asked));
  // From the new picks alone. Adding everything from all answers instead would bring back a role
  // or nebula the member has since given up.
  const given = giftsOf(constellation, settings, picks);
  const all = giftsOf(constellation, settings, answers);
  // Keeps what the old answers didn't give, or what some current answer still gives, then adds the
  // new gifts. Somebody holds roles 1, 2 and 9; the old answer gave 1 and 2, the new one gives 2
  // and 3. Role 1 goes, 2 and 9 stay, 3 is added. If another question's answer also gives 1, it
  // stays.
  const renew = (held: Iterable<string>, gift: keyof typeof all) => [
    ...new Set([
      ...[...held].filter((id) => !old[gift].includes(id) || all[gift].includes(id)),
      ...given[gift],
    ]),
  ];
  const membership = membershipOf(constellation, me);
  membership.picked = new Set(renew(membership.picked, "nebulaIds"));
  // Without isDone the earlier value stays: null for somebody still being asked, the old time for
  // somebody who changes an answer later.
  const onboardedAt = isDone ? world.clock.stamp() : before.onboardedAt;
  keepProgress(world, constellation, me, { answers, onboardedAt });
  takeRoles(world, constellation, me, renew(membership.roleIds, "roleIds"));
}

/** One that is optional, for this member alone. */
export function showNebula(
  world: World,
  me: Person,
  constellation: Constellation,
  nebulaId: string,
  isShown: boolean,
): void {
  const nebula = constellation.nebulas.find(({ id }) => id === nebulaId.toLowerCase());
  // One that is hidden from the member gets the same refusal as one that doesn't exist, so its
  // existence isn't given away.
  if (!nebula || !mayEnter(constellation, nebula, me))
    throw notFound("That nebula isn't there anymore.");
  if (!nebula.optional) throw invalid("Everyone sees that nebula.");
  const { picked } = membershipOf(constellation, me);
  // Changes the member's own set in place, whereas answerOnboarding puts a new one there.
  if (isShown) picked.add(nebula.id);
  else picked.delete(nebula.id);
  // Limited to this member and this nebula, as nobody else's view has changed.
  reseat(world, constellation, [me], [nebula]);
}
