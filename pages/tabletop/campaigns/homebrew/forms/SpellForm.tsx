import { Labelled } from "../../../../foundation/controls/Labelled";
import { LineBox } from "../../../table/LineBox";
import { picksOf } from "../data";
import { commaSeparated } from "../lines";
import { type FormProps, LongText, OneOf, Row, Tick, Words } from "./fields";
import styles from "./fields.module.css";
import { useWritten } from "./useWritten";

const LEVELS = Array.from({ length: 10 }, (_, value) => ({
  value,
  label: value === 0 ? "Cantrip" : String(value),
}));

export const SpellForm = (form: FormProps) => (
  <>
    <Row columns={3}>
      <OneOf label="Level" name="level" options={LEVELS} usual={0} {...form} />
      <Words label="School" name="school" {...form} />
      <Words label="Casting time" name="castingTime" {...form} />
      <Words label="Range" name="range" {...form} />
      <Words label="Duration" name="duration" {...form} />
      <Tick label="Concentration" name="concentration" {...form} />
      <Words label="Roll" name="roll" placeholder="2d8" {...form} />
      <div className={styles.wide}>
        <Classes {...form} />
      </div>
    </Row>
    <LongText label="What it does" name="text" rows={6} {...form} />
  </>
);

const CLASSES = "Classes (comma separated)";

function Classes({ data, onChange }: FormProps) {
  const written = useWritten(picksOf(data.classes), commaSeparated, (classes) =>
    onChange({ classes }),
  );
  return (
    <Labelled small label={CLASSES}>
      {(id) => <LineBox id={id} label={CLASSES} {...written} />}
    </Labelled>
  );
}
