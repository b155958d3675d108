import { useEffect } from "react";
import { useLoaded } from "../../foundation/useLoaded";
import { useHere } from "../basics/here";
import { closeSettings, useOpenSettings } from "../basics/settings";

const load = () => import("../administration/ConstellationSettings");

/** The settings of the constellation that is open, once somebody has asked for them. They end with it. */
export function Settings() {
  const { constellationId } = useHere();
  const open = useOpenSettings((settings) => settings.open);
  const isWanted = open?.constellationId === constellationId;
  const { ConstellationSettings } = useLoaded(load, isWanted);
  useEffect(() => closeSettings, []);
  return (
    isWanted &&
    ConstellationSettings && <ConstellationSettings page={open.page} onClose={closeSettings} />
  );
}
