// A part of my account as the server keeps it: the page's one copy of that part.
import { useEffect } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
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

/** `name` is for trying again when a load fails. */
export function accountCopy<Data>(name: string, ask: () => Promise<ApiResult<Data>>) {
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
  return { useKept, ...copy };
}

type AccountCopy<Data> = ReturnType<typeof accountCopy<Data>>;

/** Keeps it current while it is shown. */
export function useAccountCopy<Data>({ useKept, load }: AccountCopy<Data>): Data | null {
  useEffect(() => followChanges(load, ({ type }) => type === "account:changed"), [load]);
  return useKept(({ data }) => data);
}
