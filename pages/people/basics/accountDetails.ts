// What the server keeps of my account, beside my profile and settings.
import { useEffect } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { nimbro } from "../../foundation/bridge";
import { followChanges } from "../../foundation/followChanges";
import { serverCopy } from "../../foundation/serverCopy";
import { sessionStore } from "../../foundation/session";
import { mayPass, tryLater } from "../../foundation/tryLater";

interface Kept<Data> {
  /** Null until the server has told it. */
  data: Data | null;
}

/** `name` is for trying again when the first load fails. */
export function accountCopy<Data>(name: string, ask: () => Promise<ApiResult<Data>>) {
  const useKept = sessionStore<Kept<Data>>(() => ({ data: null }));
  const { load, hear, change } = serverCopy(useKept, {
    ask,
    take: (_, data: Data): Kept<Data> => ({ data }),
    onAnswer(answer) {
      if (!answer.ok && mayPass(answer) && !useKept.getState().data) tryLater(name, load);
    },
  });
  return { useKept, load, hear, change };
}

type AccountCopy<Data> = ReturnType<typeof accountCopy<Data>>;

/** Keeps it current while it is shown. */
export function useAccountCopy<Data>({ useKept, load }: AccountCopy<Data>): Data | null {
  useEffect(() => followChanges(load, ({ type }) => type === "account:changed"), [load]);
  return useKept(({ data }) => data);
}

const details = accountCopy("account details", () => nimbro.account.get());

export const refreshAccountDetails = details.load;

export const useAccountDetails = () => useAccountCopy(details);
