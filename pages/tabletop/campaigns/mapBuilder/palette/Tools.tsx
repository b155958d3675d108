import { use } from "react";
import { IconButton } from "../../../../foundation/controls/IconButton";
import { CfIcon } from "../../../basics/icons";
import { useDesk, useDeskStore } from "../desk";
import { OpenSceneContext, redo, undo, useIfOpen } from "../openScene";
import styles from "./Tools.module.css";
import { TOOLS } from "./toolList";

/** What a press on the map does, where the table has its tools too. */
export function Tools() {
  const desk = useDeskStore();
  const tool = useDesk((now) => now.tool);
  return (
    <div role="toolbar" aria-label="Tools" aria-orientation="vertical" className={styles.tools}>
      {TOOLS.map(({ id, label, icon }) => (
        <IconButton
          key={id}
          label={label}
          aria-pressed={id === tool}
          onClick={() => desk.setState({ tool: id })}
        >
          <CfIcon name={icon} size={22} />
        </IconButton>
      ))}
      <hr />
      <Steps />
    </div>
  );
}

function Steps() {
  const open = use(OpenSceneContext);
  const canUndo = useIfOpen((scene) => Boolean(scene?.past.length));
  const canRedo = useIfOpen((scene) => Boolean(scene?.future.length));
  return (
    <>
      <IconButton
        label="Undo"
        title="Undo (Ctrl+Z)"
        disabled={!canUndo}
        onClick={() => open && undo(open)}
      >
        <CfIcon name="undo" size={22} />
      </IconButton>
      <IconButton
        label="Redo"
        title="Redo (Ctrl+Y)"
        disabled={!canRedo}
        onClick={() => open && redo(open)}
      >
        <CfIcon name="redo" size={22} />
      </IconButton>
    </>
  );
}
