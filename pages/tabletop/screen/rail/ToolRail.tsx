import { type MapTool, useCf, useCfStore } from "../../basics/cf";

const TOOLS: [id: MapTool, label: string, forGm?: true][] = [
  ["select", "Select and move"],
  ["measure", "Measure"],
  ["ping", "Ping"],
  ["fog", "Fog of war", true],
  ["template", "Spell templates"],
];

export function ToolRail() {
  const cf = useCfStore();
  const tool = useCf((table) => table.tool);
  const isGm = useCf((table) => table.isGm);
  return (
    <div role="toolbar" aria-label="Table tools" aria-orientation="vertical">
      {TOOLS.filter(([, , forGm]) => isGm || !forGm).map(([id, label]) => (
        <button
          key={id}
          type="button"
          aria-label={label}
          title={label}
          aria-pressed={tool === id}
          onClick={() => cf.setState({ tool: id })}
        >
          {label.charAt(0)}
        </button>
      ))}
    </div>
  );
}
