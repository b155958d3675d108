import { useState } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { useCf, useCfStore } from "../../../basics/cf";
import { DeleteQuestion } from "../../../table/DeleteQuestion";
import { type OpenSceneStore, useOpenScene, useOpenSceneStore } from "../openScene";
import { bringEveryone } from "../saving";

interface Props {
  onDelete: (open: OpenSceneStore) => Promise<void>;
}

/** What is done with the whole scene. */
export function SceneActions({ onDelete }: Props) {
  const id = useOpenScene(({ scene }) => scene.id);
  const isListed = useCf(({ t }) => t.scenes.some((scene) => scene.id === id));
  // A new one may be open before the list has it.
  const [wasListed, setWasListed] = useState(isListed);
  if (isListed && !wasListed) setWasListed(true);
  if (wasListed && !isListed) {
    return (
      <p role="status">
        Another game master has deleted this scene. Copy what you want to keep into another one.
      </p>
    );
  }
  return (
    <>
      <BringEveryone />
      <DeleteScene onDelete={onDelete} />
    </>
  );
}

function BringEveryone() {
  const cf = useCfStore();
  const open = useOpenSceneStore();
  const id = useOpenScene(({ scene }) => scene.id);
  const isSaving = useOpenScene((scene) => scene.isSaving);
  const isThere = useCf(({ t }) => t.campaign.activeSceneId === id);
  const [busy, run] = useBusy();
  if (isThere) return null;
  return (
    <Button
      look="quiet"
      small
      disabled={busy || isSaving}
      aria-busy={busy}
      onClick={({ currentTarget }) => {
        passFocusUp(currentTarget);
        void run((isHere) => bringEveryone(cf, open, isHere));
      }}
    >
      Move everyone to this scene
    </Button>
  );
}

function DeleteScene({ onDelete }: Props) {
  const open = useOpenSceneStore();
  const name = useOpenScene(({ scene }) => scene.name);
  const [isAsking, ask] = useState(false);
  return (
    <>
      <Button look="wary" small onClick={() => ask(true)}>
        Delete this scene
      </Button>
      {isAsking && (
        <DeleteQuestion
          title={`Delete the scene "${name}" and its tokens?`}
          message="Nobody can bring them back."
          onDelete={() => onDelete(open)}
          onClose={() => ask(false)}
        />
      )}
    </>
  );
}
