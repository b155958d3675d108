/*
 * Draws each export whose name ends in Icon, in one specimen per icon file, with that ending cut
 * from the caption.
 */
import type { ComponentType } from "react";
import { Captioned, Specimen } from "../Specimen";

type Icons = Record<string, ComponentType<{ size?: number }>>;

/**
 * With eager the modules themselves are here, not functions that load them, so Section can render
 * them at once.
 */
const FAMILIES = import.meta.glob<Icons>(
  ["../../foundation/icons/*.tsx", "!**/IconFrame.tsx", "!**/*.test.tsx"],
  { eager: true },
);

export function Section() {
  return Object.entries(FAMILIES).map(([path, icons]) => (
    <Specimen key={path} title={path.slice(path.lastIndexOf("/") + 1)}>
      {Object.entries(icons)
        .filter(([name]) => name.endsWith("Icon"))
        .map(([name, Icon]) => (
          <Captioned key={name} caption={name.slice(0, -"Icon".length)}>
            <Icon size={32} />
          </Captioned>
        ))}
    </Specimen>
  ));
}
