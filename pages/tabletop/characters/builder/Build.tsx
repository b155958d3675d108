import { useRef, useState } from "react";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { createCharacter } from "../../basics/actions/characters";
import { useCfStore } from "../../basics/cf";
import { useMundaneItems } from "../../basics/reference";
import type { SrdBuilderData } from "../../rules/reference";
import type { CharacterSheet } from "../../rules/sheet";
import styles from "./Build.module.css";
import { newBuild } from "./buildState";
import { CurrentStep } from "./CurrentStep";
import { SoFar } from "./SoFar";
import { StepList } from "./StepList";
import { usePortrait } from "./usePortrait";
import { WayOn } from "./WayOn";
import { STEPS, workOut } from "./workOut";

interface Props {
  data: SrdBuilderData;
  /** What comes to be known of it later changes nothing here. */
  partyLevel: number;
  onMade: (character: Character) => void;
}

/** A character, step by step. Nothing reaches the server before the end, but for the portrait. */
export function Build({ data, partyLevel, onMade }: Props) {
  const cf = useCfStore();
  const items = useMundaneItems(data.rules);
  const [blank] = useState(() => newBuild(partyLevel));
  const about = `${cf.getState().ctl.campaignId} ${data.rules}`;
  const form = useDraft(blank, `character ${about}`);
  const { fields: build, change: set } = form;
  const place = useDraft({ step: 0 }, `character step ${about}`);
  const { step } = place.fields;
  const setStep = (next: number) => place.change({ step: next });
  const portrait = usePortrait(about);
  const [busy, run] = useBusy();
  const isSaving = busy || form.isSending;
  const worked = workOut(data, build, items);
  const screen = useRef<HTMLDivElement>(null);
  useAfterChange(step, (isFirst) => !isFirst && screen.current?.focus());

  async function create(sheet: CharacterSheet): Promise<Character | null> {
    const portraitFileId = await portrait.fileId();
    return createCharacter(cf, {
      kind: "pc",
      name: build.name.trim(),
      sheet,
      ...(portraitFileId && { portraitFileId }),
    });
  }

  async function finish(): Promise<void> {
    const { sheet, firstOpen } = worked;
    if (!sheet || firstOpen !== null) return;
    const made = await form.whileSending(portrait.whileSending(create(sheet)));
    if (!made) return;
    portrait.forget();
    // Also when the builder has been closed meanwhile.
    onMade(made);
  }

  // A portrait that is on its way is waited for, also when the builder is closed by then.
  const isWritten = form.isWritten || (portrait.isWritten && !isSaving);
  return (
    <div className={styles.build} data-written={isWritten}>
      <div className={styles.main}>
        <StepList {...worked} step={step} onStep={setStep} />
        <section
          key={step}
          ref={screen}
          aria-label={`Step ${step + 1} of ${STEPS.length}`}
          tabIndex={-1}
          data-autofocus
          className={styles.screen}
        >
          <CurrentStep
            name={STEPS[step]}
            data={data}
            build={build}
            set={set}
            worked={worked}
            items={items}
            portrait={portrait}
          />
        </section>
      </div>
      <SoFar name={build.name} level={build.level} worked={worked} portrait={portrait.address}>
        <WayOn
          {...worked}
          step={step}
          isSaving={isSaving}
          credit={data.credit}
          onStep={setStep}
          onCreate={() => void run(finish)}
        />
      </SoFar>
    </div>
  );
}
