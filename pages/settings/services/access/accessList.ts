import { requestAs } from "../../../../bridge/answers";
import { ifList, listOf, nothing, type Reader, shape } from "../../../../bridge/shape";
import type { Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { accountCopy } from "../../../people/basics/account/accountCopy";

/**
 * Outside parties that may use my account, as the server lists them below a path, in the field
 * `name` of its answer.
 */
export function accessList<Party>(
  path: string,
  name: string,
  read: Reader<Party>,
  idOf: (party: Party) => string,
) {
  const listed: Reader<Record<string, Party[]>> = shape({ [name]: ifList(listOf(read)) });
  const copy = accountCopy(path, () => requestAs(listed, nimbro.apps.request, "GET", path));

  return {
    useList() {
      const { data, problem } = copy.useKept();
      return { parties: data?.[name] ?? null, problem };
    },
    load: copy.load,
    write: copy.write,
    /** Takes one's access away. */
    async end(party: Party, tell: Tell): Promise<void> {
      const id = idOf(party);
      const ended = requestAs(nothing, nimbro.apps.request, "DELETE", `${path}/${id}`);
      const answer = await copy.write(ended, tell);
      // Also when it was refused: it may have ended elsewhere, which no event tells.
      if (answer) void copy.load();
      if (!answer?.ok) return;
      copy.hear((old) => old && { [name]: old[name]?.filter((each) => idOf(each) !== id) ?? [] });
    },
  };
}

export type AccessList<Party> = ReturnType<typeof accessList<Party>>;
