// A part of what the server keeps, such as my account: the page's one copy of that part.
import { useEffect } from "react";
import { createStore } from "zustand";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import { followChanges } from "./followChanges";
import type { Store } from "./myChanges";
import { reuse } from "./reuse";
import { serverCopy } from "./serverCopy";
import { perSession, sessionStore } from "./session";
import { mayPass, tryLater } from "./tryLater";

interface Kept<Data> {
  /** Null until the server has told it. */
  data: Data | null;
  /** Why the last load failed. */
  problem: string | null;
}

const NOTHING: Kept<never> = { data: null, problem: null };

interface Source<Data> {
  /** For trying again when a load fails. */
  name: string;
  ask: () => Promise<ApiResult<Data>>;
  /** The events after which it is loaded anew while it is shown. */
  concerns: (event: AppEvent) => boolean;
}

function copyIn<Data>(
  store: Store<Kept<Data>>,
  { name, ask }: Omit<Source<Data>, "concerns">,
  isWanted = () => true,
) {
  const keep = (part: Partial<Kept<Data>>) =>
    store.setState({ ...store.getState(), ...part }, true);
  const copy = serverCopy(
    { getState: () => store.getState().data, setState: (data: Data | null) => keep({ data }) },
    {
      ask,
      take: (old, data: Data): Data | null => reuse(old, data),
      onAnswer(answer) {
        keep({ problem: answer.ok ? null : answer.message });
        if (!answer.ok && mayPass(answer)) tryLater(name, () => isWanted() && copy.load());
      },
    },
  );
  return {
    ...copy,
    data: () => store.getState().data,
    problem: () => store.getState().problem,
    /** For whoever tells of the next failure, be it the same. */
    forgetProblem: () => keep({ problem: null }),
  };
}

export function keptCopy<Data>({ concerns, ...source }: Source<Data>) {
  const useKept = sessionStore<Kept<Data>>(() => NOTHING);
  return { useKept, concerns, ...copyIn(useKept, source) };
}

type KeptCopy<Data> = ReturnType<typeof keptCopy<Data>>;

/** Keeps it current while it is shown. */
export function useKeptCopy<Data>({ useKept, load, concerns }: KeptCopy<Data>): Data | null {
  useEffect(() => followChanges(load, concerns), [load, concerns]);
  return useKept(({ data }) => data);
}

/** For one screen: it begins with nothing, and ends with `follow`, which keeps it current. */
export function screenCopy<Data>({ concerns, ...source }: Source<Data>) {
  const store = createStore<Kept<Data>>(() => NOTHING);
  let isShown = false;
  const copy = copyIn(store, source, () => isShown);
  return {
    ...copy,
    store,
    follow(): () => void {
      isShown = true;
      const stop = followChanges(copy.load, concerns);
      return () => {
        isShown = false;
        stop();
      };
    },
  };
}

interface SourceById<Data> {
  name: string;
  ask: (id: string) => Promise<ApiResult<Data>>;
}

/** The same of each of many, such as constellations, by their ids. */
export function keptCopies<Data>({ name, ask }: SourceById<Data>) {
  const useAll = sessionStore((): ReadonlyMap<string, Kept<Data>> => new Map());
  const make = (id: string) =>
    copyIn<Data>(
      {
        getState: () => useAll.getState().get(id) ?? NOTHING,
        setState: (kept) => useAll.setState(new Map(useAll.getState()).set(id, kept), true),
      },
      { name: `${name} of ${id}`, ask: () => ask(id) },
    );
  const made = perSession(() => new Map<string, ReturnType<typeof make>>());
  return {
    of(id: string) {
      const copy = made().get(id) ?? make(id);
      made().set(id, copy);
      return copy;
    },
    useKept: (id: string) => useAll((all) => all.get(id) ?? (NOTHING as Kept<Data>)),
  };
}
