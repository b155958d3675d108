import { use } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { WorkButton } from "../../../../foundation/controls/WorkButton";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useCf, useCfStore } from "../../../basics/cf";
import { CfIcon } from "../../../basics/icons";
import { useDesk, useDeskStore } from "../desk";
import { addMapPicture } from "../mapPicture";
import { isAtRisk, OpenSceneContext, useIfOpen } from "../openScene";
import { saveScene } from "../saving";
import styles from "./BuilderHead.module.css";

interface Props {
  /** No scene is open, or another one is on its way. */
  isResting: boolean;
  onClose: () => void;
}

/** Which map this is, what is done with all of it, and the way back. It is the window's title bar too. */
export function BuilderHead({ isResting, onClose }: Props) {
  const sceneId = useIfOpen((open) => open?.scene.id);
  return (
    <header tabIndex={-1} data-autofocus className={`drag-area ${styles.head}`}>
      <span className={styles.icon}>
        <CfIcon name="draw" size={22} />
      </span>
      <div className={styles.words}>
        <h1 className={styles.name}>Map builder</h1>
        <WhichScene />
      </div>
      <div inert={isResting} className={styles.scene}>
        <PictureButton key={sceneId} />
        <PreviewButton />
        <SaveButton />
      </div>
      <Button look="quiet" small onClick={onClose}>
        <CfIcon name="leave" size={16} />
        Back to the table
      </Button>
    </header>
  );
}

function WhichScene() {
  const campaign = useCf(({ t }) => t.campaign.name);
  const scene = useIfOpen((open) => open?.draft.name ?? "…");
  return (
    <p className={styles.line}>
      <EmojiText text={`${campaign} · Scene: ${scene}`} />
      {" · only you can see this until you start the session"}
    </p>
  );
}

/** Made anew for each scene: a picture that comes late is for none but its own. */
function PictureButton() {
  const cf = useCfStore();
  const open = use(OpenSceneContext);
  return (
    <WorkButton
      look="quiet"
      small
      work={async (isWanted) => {
        if (open) await addMapPicture(cf, open, isWanted);
      }}
    >
      <CfIcon name="image" size={16} />
      Upload a map image
    </WorkButton>
  );
}

function PreviewButton() {
  const desk = useDeskStore();
  const isOn = useDesk(({ preview }) => preview);
  return (
    <Button
      look="quiet"
      small
      aria-pressed={isOn}
      onClick={() => desk.setState({ preview: !isOn })}
    >
      <CfIcon name="eye" size={16} />
      {isOn ? "Back to editing" : "Preview as a player"}
    </Button>
  );
}

function SaveButton() {
  const cf = useCfStore();
  const open = use(OpenSceneContext);
  const isUnsaved = useIfOpen((scene) => scene?.isUnsaved === true);
  const isSaving = useIfOpen((scene) => scene?.isSaving === true);
  const mayLose = useIfOpen(isAtRisk);
  const label = isUnsaved ? "Save scene" : "Saved";
  return (
    <Button
      small
      data-written={mayLose}
      disabled={!isUnsaved || isSaving}
      aria-busy={isSaving}
      onClick={() => open && void saveScene(cf, open)}
    >
      {isSaving ? "Saving…" : label}
    </Button>
  );
}
