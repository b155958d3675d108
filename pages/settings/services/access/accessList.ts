import { requestAs } from "../../../../bridge/answers";
import { ifList, listOf, nothing, type Reader, shape } from "../../../../bridge/shape";
import { nimbro } from "../../../foundation/bridge";
import { serverCopy } from "../../../foundation/serverCopy";
import { sessionStore } from "../../../foundation/session";
import { mayPass, tryLater } from "../../../foundation/tryLater";

interface State<Party> {
  /** Null until they have come. */
  parties: Party[] | null;
  /** Why the last load failed. */
  problem: string | null;
}

/**
 * Outside parties that may use my account, as the server lists them below a path, in the field
 * `name` of its answer.
 */
export function accessList<Party>(path: string, name: string, read: Reader<Party>) {
  const useList = sessionStore<State<Party>>(() => ({ parties: null, problem: null }));
  const answered: Reader<Record<string, Party[]>> = shape({ [name]: ifList(listOf(read)) });

  const copy = serverCopy(
    {
      getState: () => useList.getState().parties,
      setState: (parties) => useList.setState({ parties }),
    },
    {
      ask: () => requestAs(answered, nimbro.apps.request, "GET", path),
      take: (_, answer): Party[] | null => answer[name] ?? [],
      onAnswer(answer) {
        useList.setState({ problem: answer.ok ? null : answer.message });
        if (!answer.ok && mayPass(answer) && !useList.getState().parties) tryLater(path, copy.load);
      },
    },
  );

  return {
    useList,
    load: copy.load,
    /** Takes one's access away. `tell` hears why it was refused. */
    async end(id: string, tell: (message: string) => void): Promise<void> {
      const ended = requestAs(nothing, nimbro.apps.request, "DELETE", `${path}/${id}`);
      const answer = await copy.write(ended, tell);
      if (answer?.ok) await copy.load();
    },
  };
}

export type AccessList<Party> = ReturnType<typeof accessList<Party>>;
