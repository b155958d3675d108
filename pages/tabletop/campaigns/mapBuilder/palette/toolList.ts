import type { ComponentProps } from "react";
import type { CfIcon } from "../../../basics/icons";
import type { BuilderTool } from "../desk";

interface Tool {
  id: BuilderTool;
  label: string;
  icon: ComponentProps<typeof CfIcon>["name"];
  hint: string;
}

export const TOOLS: readonly Tool[] = [
  {
    id: "select",
    label: "Select",
    icon: "select",
    hint: "Selecting: click a piece and drag it; corner handles resize. Shift-click or Shift-drag picks several",
  },
  {
    id: "room",
    label: "Draw a room",
    icon: "room",
    hint: "Drawing a room: drag from corner to corner",
  },
  {
    id: "wall",
    label: "Draw walls",
    icon: "wall",
    hint: "Drawing walls: drag along a wall (pick Door to draw a door)",
  },
  {
    id: "paint",
    label: "Paint floor",
    icon: "pen",
    hint: "Painting floors: click a room to give it the material",
  },
  {
    id: "terrain",
    label: "Difficult terrain and water",
    icon: "fog",
    hint: "Terrain: drag a box. Moving through it costs double (players see a soft hatch)",
  },
  {
    id: "note",
    label: "GM note",
    icon: "note",
    hint: "GM notes: click to pin a note only game masters see",
  },
  {
    id: "erase",
    label: "Erase",
    icon: "erase",
    hint: "Erasing: click a piece to remove it",
  },
];
