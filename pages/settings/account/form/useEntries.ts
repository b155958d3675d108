import { useRef, useState } from "react";
import type { ApiFailure } from "../../../../bridge/records/ApiResult";
import { useDraft } from "../../../foundation/answers/drafts";

/** By the name of the text that is at fault; "form" for what none of them is to blame for. */
type Faults = Record<string, string | undefined>;

/** The texts of a form, and what is wrong with them. Each input bears the name of its text. */
export function useEntries<Name extends string>(blank: Record<Name, string>) {
  const { fields, change, forget } = useDraft(blank);
  const [faults, setFaults] = useState<Faults>({});
  const form = useRef<HTMLFormElement>(null);

  const focusOn = (name: Name) =>
    form.current?.querySelector<HTMLElement>(`[name="${name}"]`)?.focus();

  return {
    form,
    fields,
    fault: faults.form,
    forget,
    focusOn,

    /** What ties an input to its text. */
    bind: (name: Name) => ({
      name,
      value: fields[name],
      error: faults[name],
      onChange(text: string) {
        change({ [name]: text } as Partial<Record<Name, string>>);
        setFaults((old) => ({ ...old, [name]: undefined, form: undefined }));
      },
    }),

    /** What the form sees by itself. */
    objectTo(name: Name, fault: string): void {
      setFaults({ [name]: fault });
      focusOn(name);
    },

    /** For a request that judges all of them anew. */
    clearFaults: () => setFaults({}),

    /**
     * Shows why the server refused: at the texts that it names, else at `otherwise`. Gives the first
     * of `names` that it has named.
     */
    refuse(failure: ApiFailure, names: readonly Name[], otherwise: Name | "form") {
      const told: Faults = {};
      for (const name of names) if (failure.fields?.[name]) told[name] = failure.fields[name];
      const named = names.find((name) => told[name]);
      // What was changed since has lost its fault, and the server has judged the old text.
      setFaults((since) => (named ? { ...told, ...since } : { [otherwise]: failure.message }));
      return named;
    },
  };
}
