import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { useCf } from "../../../basics/cf";
import { usePlaceHidden } from "../../../basics/placing/usePlaceHidden";
import { PanelPart } from "../../../table/PanelPart";
import { changeDraft, useOpenScene, useOpenSceneStore } from "../openScene";

/** How the evening finds the scene. */
export function GameNight() {
  const open = useOpenSceneStore();
  const startsFogged = useOpenScene((scene) => scene.startsFogged);
  const [isHidden, setHidden] = usePlaceHidden();
  return (
    <PanelPart title="Ready for game night">
      <Checkbox
        checked={startsFogged}
        onChange={(next) => open.setState({ startsFogged: next, isUnsaved: true })}
      >
        Start with everything fogged
      </Checkbox>
      <Checkbox checked={isHidden} onChange={setHidden}>
        Place monsters hidden
      </Checkbox>
      <Music />
    </PanelPart>
  );
}

function Music() {
  const open = useOpenSceneStore();
  const tracks = useCf(({ t }) => t.tracks);
  const trackId = useOpenScene(({ draft }) => draft.musicTrackId);
  // It may have been deleted since.
  const chosen = tracks.find(({ id }) => id === trackId);
  const options = tracks.map(({ id, title }) => ({ value: id, label: title }));
  return (
    <Labelled small label="Music when this scene opens">
      {(id) => (
        <Select
          id={id}
          options={[{ value: "", label: "None" }, ...options]}
          value={chosen?.id ?? ""}
          onChange={(next) => changeDraft(open, { musicTrackId: next || null })}
        />
      )}
    </Labelled>
  );
}
