// The server's rules reference: who somebody can be, what they can carry and cast. Each set of rules has
// its own.
import { useEffect, useState } from "react";
import { percentEncode } from "../../../bridge/percentEncode";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { keptCopies } from "../../foundation/answers/keptCopy";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf, perSession, type Tell } from "../../foundation/answers/session";
import { useAnswerTo } from "../../foundation/answers/useAnswerTo";
import type { SrdBuilderData, SrdItem, SrdSpell, SrdSpellName } from "../rules/reference";
import type { RulesSet } from "../rules/rulesSets";
import type { ItemKind } from "../rules/vocabulary";
import { api, inQuery } from "./client";
import { builderData, items, spell, spells } from "./shapes/reference";

const dataIn = <From, To>(answer: ApiResult<From>, pick: (data: From) => To): ApiResult<To> =>
  answer.ok ? { ok: true, data: pick(answer.data) } : answer;

const listIn = (answer: ApiResult<{ items: SrdItem[] }>) => dataIn(answer, (data) => data.items);

/** What stays as it is for as long as the page lives, and so is loaded once. */
function loadedOnce<Data>(name: string, ask: (rules: string) => Promise<ApiResult<Data>>) {
  const copies = keptCopies({ name, ask });
  const loading = perSession(() => new Map<RulesSet, Promise<void>>());

  /** Those who want it while it is loading share the one request. A later one asks anew after a failure. */
  async function load(rules: RulesSet): Promise<Data | null> {
    const copy = copies.of(rules);
    if (copy.data() === null) {
      const { load } = copy;
      const call = loading().get(rules) ?? load().finally(() => loading().delete(rules));
      loading().set(rules, call);
      await call;
    }
    return copy.data();
  }
  return { load, useKept: copies.useKept };
}

const builders = loadedOnce("rules reference", (rules) =>
  api.get(`/campfire/srd/builder?rules=${rules}`, builderData),
);
const mundane = loadedOnce("list of items", async (rules) =>
  listIn(await api.get(`/campfire/srd/items/mundane?rules=${rules}`, items)),
);

/** All that a character is built from. Null when it could not be loaded. */
export const loadBuilder = builders.load;
export function useBuilder(rules: RulesSet): SrdBuilderData | null {
  useEffect(() => void loadBuilder(rules), [rules]);
  return builders.useKept(rules).data;
}

/**
 * Items without magic, as shops have them. Null while they are loading, none when that has failed: those
 * that come later are for the next screen, since on this one somebody has begun to choose without them.
 */
export function useMundaneItems(rules: RulesSet): SrdItem[] | null {
  const [items, setItems] = useState<SrdItem[] | null>(null);
  useEffect(() => whileWanted(mundane.load(rules), (loaded) => setItems(loaded ?? [])), [rules]);
  return items;
}

/** A failed search is made up for; no event changes what it finds. */
const noEvent = () => false;

/** What the reference says to words as they are typed, or to filters as they are set. */
export const useFound = <Question extends object, Found>(
  question: Question | null,
  find: (question: Question) => Promise<ApiResult<Found>>,
  pauseMs: number,
) => useAnswerTo(question, find, pauseMs, noEvent);

/** So many letters of a search fit into one request, whatever they are. */
export const SEARCH_MAX = 100;

interface SpellQuestion {
  rules: RulesSet;
  words: string;
  level?: number;
  /** The name of a class. */
  cls?: string;
}

const optionally = (name: string, value: string | number | undefined): string =>
  value === undefined ? "" : `&${name}=${inQuery(String(value))}`;

/** For `useFound`, as is `findItems`. */
export const findSpells = async ({
  rules,
  words,
  level,
  cls,
}: SpellQuestion): Promise<ApiResult<SrdSpellName[]>> =>
  dataIn(
    await api.get(
      `/campfire/srd/spells?rules=${rules}&q=${inQuery(words)}${optionally("level", level)}${optionally("class", cls)}`,
      spells,
    ),
    (data) => data.spells,
  );

interface ItemQuestion {
  rules: RulesSet;
  words: string;
  kind?: ItemKind;
}

export const findItems = async ({ rules, words, kind }: ItemQuestion) =>
  listIn(
    await api.get(
      `/campfire/srd/items?rules=${rules}&q=${inQuery(words)}${optionally("kind", kind)}`,
      items,
    ),
  );

/** All of one spell. Null when it is not to be had. */
export async function spellDetails(
  rules: RulesSet,
  slug: string,
  tell?: Tell,
): Promise<SrdSpell | null> {
  const path = `/campfire/srd/spells/${percentEncode(slug)}?rules=${rules}`;
  const answer = await answerOf(api.get(path, spell), tell);
  return answer?.ok ? answer.data : null;
}
