import type { SrdClass } from "../../rules/reference";
import { Chip } from "../../table/Chip";
import { ChoiceCard } from "./ChoiceCard";
import styles from "./Subclass.module.css";

interface Props {
  cls: SrdClass;
  chosen: string | null;
  onChoose: (id: string) => void;
}

export const Subclass = ({ cls, chosen, onChoose }: Props) => (
  <ChoiceCard title={cls.subclassLabel} isDone={chosen !== null}>
    <fieldset aria-label={cls.subclassLabel} className={styles.chips}>
      {cls.subclasses.map(({ id, name }) => (
        <Chip key={id} isOn={id === chosen} onClick={() => onChoose(id)}>
          {name}
        </Chip>
      ))}
    </fieldset>
  </ChoiceCard>
);
