import { useState } from "react";
import type { OnboardingQuestion } from "../../../../../bridge/records/constellations/Onboarding";
import { useDraft, withoutSent } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { showToast } from "../../../../foundation/toast";
import { sendChange } from "../../../basics/detailChanges";
import { useConstellation, useHere } from "../../../basics/here";
import { adminApi } from "../../basics/adminApi";
import { roomsOf } from "../rooms";
import { type Choices, problemOf, toSend, withFitRoles } from "./setup";

/** All that is edited on the page. It is sent as a whole; what is changed meanwhile stays. */
export function useSetup() {
  const here = useHere();
  const onboarding = useConstellation((detail) => detail.onboarding);
  const roles = useConstellation((detail) => detail.roles);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const browse = useConstellation((detail) => detail.browse);
  const { fields, change, forget } = useDraft({
    enabled: onboarding?.enabled ?? false,
    questions: withFitRoles({ roles }, onboarding?.questions ?? []),
  });
  const { enabled, questions } = fields;
  const [choices, setChoices] = useState<Choices>({});
  const [state, setState] = useState<"as it was" | "edited" | "sent" | "saved">("as it was");
  const [busy, run] = useBusy();

  function edit(changes: Partial<typeof fields>): void {
    change(changes);
    setState("edited");
  }

  function save(): void {
    const problem = problemOf(enabled, questions);
    if (problem) {
      showToast(problem);
      return;
    }
    void run(async () => {
      setState("sent");
      const answer = await sendChange(here.constellationId, ({ detail }) =>
        adminApi.saveOnboarding(
          here.constellationId,
          toSend(detail ?? here.opened, enabled, questions, choices),
        ),
      );
      if (answer?.ok) {
        // An answer without questions would take away those that it has just kept.
        if (answer.data.constellation.onboarding) forget(fields);
        setChoices((now) => withoutSent(now, choices));
      }
      setState((now) => (now === "sent" && answer?.ok ? "saved" : "edited"));
    });
  }

  return {
    enabled,
    questions,
    rooms: roomsOf({ nebulas, browse }).map((room) => ({
      ...room,
      optional: choices[room.id] ?? room.optional,
    })),
    turn: (enabled: boolean) => edit({ enabled }),
    write: (questions: OnboardingQuestion[]) => edit({ questions }),
    makeOptional(nebulaId: string, isOptional: boolean): void {
      setChoices((old) => ({ ...old, [nebulaId]: isOptional }));
      setState("edited");
    },
    save,
    busy,
    isSaved: state === "saved",
    isWritten: state === "edited" || state === "sent",
  };
}
