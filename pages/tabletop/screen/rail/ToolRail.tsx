import { IconButton } from "../../../foundation/controls/IconButton";
import { type MapTool, useCf, useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import styles from "./ToolRail.module.css";

const TOOLS: readonly [id: MapTool, label: string][] = [
  ["select", "Select and move"],
  ["measure", "Measure"],
  ["ping", "Ping"],
];

/** What a press on the map does, and the ways to other maps. */
export function ToolRail() {
  const isGm = useCf((table) => table.isGm);
  return (
    <div
      role="toolbar"
      aria-label="Table tools"
      aria-orientation="vertical"
      className={styles.rail}
    >
      {TOOLS.map(([id, label]) => (
        <ToolButton key={id} id={id} label={label} />
      ))}
      {isGm && <ToolButton id="fog" label="Fog of war" />}
      {isGm && <BuilderButton icon="draw" label="Map builder" />}
      <ToolButton id="template" label="Spell templates" />
      {isGm && <BuilderButton icon="image" label="Maps and scenes" />}
      <MusicButton />
    </div>
  );
}

function ToolButton({ id, label }: { id: MapTool; label: string }) {
  const cf = useCfStore();
  const isOn = useCf(({ tool }) => tool === id);
  return (
    <IconButton
      label={label}
      aria-pressed={isOn}
      data-tour={id}
      onClick={() => cf.setState({ tool: id })}
    >
      <CfIcon name={id} size={22} />
    </IconButton>
  );
}

function BuilderButton({ icon, label }: { icon: "draw" | "image"; label: string }) {
  const openBuilder = useCf((table) => table.openBuilder);
  return (
    <IconButton label={label} data-tour={icon} onClick={() => openBuilder()}>
      <CfIcon name={icon} size={22} />
    </IconButton>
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
