// A part of what the server keeps, such as my account: the page's one copy of that part.
import { useEffect } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import { followChanges } from "./followChanges";
import { reuse } from "./reuse";
import { serverCopy } from "./serverCopy";
import { sessionStore } from "./session";
import { mayPass, tryLater } from "./tryLater";

interface Kept<Data> {
  /** Null until the server has told it. */
  data: Data | null;
  /** Why the last load failed. */
  problem: string | null;
}

interface Source<Data> {
  /** For trying again when a load fails. */
  name: string;
  ask: () => Promise<ApiResult<Data>>;
  /** The events after which it is loaded anew while it is shown. */
  concerns: (event: AppEvent) => boolean;
}

export function keptCopy<Data>({ name, ask, concerns }: Source<Data>) {
  const useKept = sessionStore<Kept<Data>>(() => ({ data: null, problem: null }));
  const copy = serverCopy(
    {
      getState: () => useKept.getState().data,
      setState: (data: Data | null) => useKept.setState({ data }),
    },
    {
      ask,
      take: (old, data: Data): Data | null => reuse(old, data),
      onAnswer(answer) {
        useKept.setState({ problem: answer.ok ? null : answer.message });
        if (!answer.ok && mayPass(answer)) tryLater(name, copy.load);
      },
    },
  );
  return { useKept, concerns, ...copy };
}

type KeptCopy<Data> = ReturnType<typeof keptCopy<Data>>;

/** Keeps it current while it is shown. */
export function useKeptCopy<Data>({ useKept, load, concerns }: KeptCopy<Data>): Data | null {
  useEffect(() => followChanges(load, concerns), [load, concerns]);
  return useKept(({ data }) => data);
}
