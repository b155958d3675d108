import type { ReactNode } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { initial } from "../../basics/initial";
import { signed } from "../../basics/signed";
import { withoutPrefix } from "../../rules/buildSheet";
import { abilityMod } from "../../rules/numbers";
import { ABILITIES } from "../../rules/vocabulary";
import type { BuildState } from "./buildState";
import styles from "./SoFar.module.css";
import { skillNames } from "./words";
import type { WorkedOut } from "./workOut";

interface Props extends Pick<BuildState, "name" | "level"> {
  worked: WorkedOut;
  /** The address of the picture. */
  portrait: string | null;
  /** The way on. */
  children: ReactNode;
}

/** What has come of the choices by now. */
export function SoFar({ name, level, worked, portrait, children }: Props) {
  const { cls, sheet, scores } = worked;
  const nobody = cls ? `Unnamed ${cls.name.toLowerCase()}` : "Your character";
  return (
    <aside aria-label="Your character so far" className={styles.side}>
      <div className={styles.character}>
        <header className={styles.head}>
          <span aria-hidden="true" className={styles.face}>
            {portrait ? <img src={portrait} alt="" /> : initial(name)}
          </span>
          <div className={styles.words}>
            <h3>
              <EmojiText text={name.trim() || nobody} />
            </h3>
            <p>
              <EmojiText text={lineOf(worked, level)} />
            </p>
          </div>
        </header>
        {sheet && (
          <ul className={styles.figures}>
            <Figure value={sheet.ac} name="Armor class" />
            <Figure value={sheet.hp.max} name="Hit points" />
            <Figure value={`${sheet.speed} ft`} name="Speed" />
          </ul>
        )}
        <ul aria-label="Ability scores" className={styles.scores}>
          {ABILITIES.map((ability) => (
            <li key={ability}>
              <span>{ability.toUpperCase()}</span> <b>{scores[ability]}</b>{" "}
              <span>{signed(abilityMod(scores[ability]))}</span>
            </li>
          ))}
        </ul>
        <Picked {...worked} />
      </div>
      {children}
    </aside>
  );
}

function lineOf({ species, sub, cls, bg }: WorkedOut, level: number): string {
  const lineage = sub ? ` (${withoutPrefix(sub.name)})` : "";
  const parts = [species && species.name + lineage, cls && `${cls.name} ${level}`, bg?.name];
  return parts.filter(Boolean).join(" · ") || "Nothing picked yet";
}

const nameOf = ({ name }: { name: string }) => name;

const Figure = ({ value, name }: { value: string | number; name: string }) => (
  <li>
    <b>{value}</b> <span>{name}</span>
  </li>
);

const Picked = ({ species, cls, bg }: WorkedOut) => (
  <ul className={styles.picked}>
    {species && <PickedOne name={species.name} gives={species.traits.slice(0, 3).map(nameOf)} />}
    {cls && (
      <PickedOne
        name={cls.name}
        gives={[`d${cls.hitDie} hit die`, ...cls.armor.map((each) => each.toLowerCase())]}
      />
    )}
    {bg && <PickedOne name={bg.name} gives={[skillNames(bg.skills), bg.feat?.name]} />}
  </ul>
);

interface PickedOneProps {
  name: string;
  gives: readonly (string | undefined)[];
}

function PickedOne({ name, gives }: PickedOneProps) {
  const line = gives.filter(Boolean).join(", ");
  return (
    <li>
      {"✓ "}
      <strong>
        <EmojiText text={name} />
      </strong>
      {line && " · "}
      <EmojiText text={line} />
    </li>
  );
}
