import { memo } from "react";
import { IconButton } from "../../../../foundation/controls/IconButton";
import { CloseIcon } from "../../../../foundation/icons/editing";
import { takesOut } from "../../../../foundation/rows/passFocus";
import { CfIcon } from "../../../basics/icons";
import { CAMPFIRE_LIMITS } from "../../../rules/builtMap";
import { useDeskStore } from "../desk";
import { useOpenSceneStore } from "../openScene";
import { deleteLayer, drawOn, hideLayer, nameOfLayer, pickLayer, renameLayer } from "./layers";
import styles from "./MapLayers.module.css";

interface LayerProps {
  id: string;
  name: string;
  isHidden: boolean;
}

interface Props extends LayerProps {
  /** What is drawn next goes there. */
  isDrawnOn: boolean;
  /** Of pieces that lie on it. */
  count: number;
  /** The name that the radio buttons of all rows share. */
  group: string;
}

/** A layer, or the base map, whose id is empty. */
export const LayerRow = memo(function LayerRow({ isDrawnOn, count, group, ...layer }: Props) {
  const open = useOpenSceneStore();
  const desk = useDeskStore();
  const { id } = layer;
  const name = nameOfLayer(layer);
  return (
    <li data-drawn={isDrawnOn}>
      <input
        type="radio"
        name={group}
        aria-label={`Draw on ${name}`}
        title="Draw on this layer"
        checked={isDrawnOn}
        onChange={() => drawOn(open, id)}
      />
      {id ? <LayerName {...layer} /> : <span className={styles.name}>{name}</span>}
      <button
        type="button"
        className={styles.count}
        aria-label={`${count}: select everything on ${name}`}
        title="Select everything on this layer"
        onClick={() => pickLayer(open, desk, id)}
      >
        {count}
      </button>
      {id ? (
        <LayerButtons {...layer} name={name} />
      ) : (
        <span
          role="img"
          className={styles.eye}
          aria-label="Players see the base map"
          title="Players see the base map"
        >
          <CfIcon name="eye" size={16} />
        </span>
      )}
    </li>
  );
});

function LayerName({ id, name }: LayerProps) {
  const open = useOpenSceneStore();
  return (
    <input
      className={styles.name}
      aria-label="Layer name"
      title={name}
      autoComplete="off"
      maxLength={CAMPFIRE_LIMITS.mapLayerName}
      value={name}
      onChange={({ target }) => renameLayer(open, id, target.value)}
      onBlur={() => name.trim() || renameLayer(open, id, nameOfLayer({ name }))}
    />
  );
}

function LayerButtons({ id, name, isHidden }: LayerProps) {
  const open = useOpenSceneStore();
  return (
    <>
      <IconButton
        label={
          isHidden ? `${name}: hidden from players. Show it` : `${name}: players see it. Hide it`
        }
        title={isHidden ? "Hidden from players" : "Players see it"}
        aria-pressed={!isHidden}
        onClick={({ detail }) => detail < 2 && hideLayer(open, id, !isHidden)}
      >
        <CfIcon name={isHidden ? "eyeOff" : "eye"} size={16} />
      </IconButton>
      <IconButton
        label={`Delete the layer ${name} (its pieces move to the base map)`}
        title="Delete the layer (its pieces stay, on the base map)"
        {...takesOut(() => deleteLayer(open, id))}
      >
        <CloseIcon size={12} />
      </IconButton>
    </>
  );
}
