import { use, useLayoutEffect } from "react";
import { Covered } from "../../foundation/layers/Coverable";
import { accentStyle, hasAccent } from "../basics/colors";
import { useConstellation } from "../basics/here";

/** What an open constellation glows in, for its own columns. What lies over them, such as a menu, does as well. */
export function useAccent() {
  const accent = useConstellation((detail) => detail.accent);
  const covered = use(Covered);
  const isAccented = hasAccent({ accent });

  useLayoutEffect(() => {
    if (covered || !isAccented) return;
    const { classList, style } = document.body;
    const properties = Object.entries(accentStyle({ accent }));
    classList.add("accented");
    for (const [name, value] of properties) style.setProperty(name, value);
    return () => {
      classList.remove("accented");
      for (const [name] of properties) style.removeProperty(name);
    };
  }, [accent, covered, isAccented]);

  return isAccented ? { className: "accented", style: accentStyle({ accent }) } : {};
}
