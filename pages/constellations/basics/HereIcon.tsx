import { ConstellationIcon } from "./ConstellationIcon";
import { useConstellation } from "./here";

/** Of the constellation that is open. */
export function HereIcon({ size }: { size: number }) {
  const id = useConstellation((detail) => detail.id);
  const name = useConstellation((detail) => detail.name);
  const color = useConstellation((detail) => detail.color);
  const iconVersion = useConstellation((detail) => detail.iconVersion);
  return <ConstellationIcon {...{ id, name, color, iconVersion }} size={size} />;
}
