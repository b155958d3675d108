import hints from "../../../basics/hint.module.css";
import { Amount, type FormProps, LongText, Row, Words } from "./fields";

export const MonsterForm = (form: FormProps) => (
  <>
    <Row columns={2}>
      <Amount label="Challenge" name="cr" min={0} max={30} step={0.125} {...form} />
      <Words label="Type" name="type" {...form} />
    </Row>
    <LongText label="Notes and tactics" name="text" rows={6} {...form} />
    <p className={hints.hint}>
      Make its stat block as an NPC at the table (Add → New NPC); this keeps the notes with it.
    </p>
  </>
);
