import { capital } from "../../../foundation/text/capital";
import type { CharacterSheet } from "../../rules/sheet";

/** What somebody senses, and how far: the distance is empty where there is none. */
type SenseChip = [label: string, value: string];

const WITH_DISTANCE = /^(.*\D)(\d+\s*(?:ft\.?|feet))$/i;

export const senseChips = ({ senses = "" }: Pick<CharacterSheet, "senses">): SenseChip[] =>
  senses
    .split(/[,;]/)
    .map((part) => part.trim())
    .filter(Boolean)
    .map((part) => {
      const [, label = part, distance = ""] = WITH_DISTANCE.exec(part) ?? [];
      return [capital(label.trim()), distance.replace(/feet|ft\./i, "ft")];
    });
