import { IconButton } from "../../../foundation/controls/IconButton";
import { type MapTool, useCf, useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { useMapUpload } from "../useMapUpload";
import styles from "./ToolRail.module.css";

const TOOLS: readonly [id: MapTool, label: string, forGm?: true][] = [
  ["select", "Select and move"],
  ["measure", "Measure"],
  ["ping", "Ping"],
  ["fog", "Fog of war", true],
  ["template", "Spell templates"],
];

/** What a press on the map does. */
export function ToolRail() {
  const cf = useCfStore();
  const tool = useCf((table) => table.tool);
  const isGm = useCf((table) => table.isGm);
  return (
    <div
      role="toolbar"
      aria-label="Table tools"
      aria-orientation="vertical"
      className={styles.rail}
    >
      {TOOLS.filter(([, , forGm]) => isGm || !forGm).map(([id, label]) => (
        <IconButton
          key={id}
          label={label}
          aria-pressed={tool === id}
          data-tour={id}
          onClick={() => cf.setState({ tool: id })}
        >
          <CfIcon name={id} size={22} />
        </IconButton>
      ))}
      <UploadButton />
      <MusicButton />
    </div>
  );
}

function MusicButton() {
  const isOpen = useCf(({ tab }) => tab === "music");
  const openTab = useCf((table) => table.openTab);
  return (
    <IconButton label="Music and ambience" aria-pressed={isOpen} onClick={() => openTab("music")}>
      <CfIcon name="music" size={22} />
    </IconButton>
  );
}

/** The first map has a screen of its own. */
function UploadButton() {
  const isWanted = useCf(({ t, isGm }) => isGm && t.scene !== null);
  const upload = useMapUpload();
  return (
    isWanted && (
      <IconButton label="Upload a map image" {...upload}>
        <CfIcon name="image" size={22} />
      </IconButton>
    )
  );
}
