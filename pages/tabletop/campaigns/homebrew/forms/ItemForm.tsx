import hints from "../../../basics/hint.module.css";
import { Section } from "../../../characters/Section";
import { Amount, type FormProps, LongText, OneOf, Row, Tick, Words } from "./fields";

const KINDS = [
  { value: "magic", label: "Wondrous / magic item" },
  { value: "weapon", label: "Weapon" },
  { value: "armor", label: "Armor" },
  { value: "shield", label: "Shield" },
  { value: "gear", label: "Gear" },
];

const RARITIES = [
  { value: "", label: "None" },
  ...["Common", "Uncommon", "Rare", "Very rare", "Legendary", "Artifact"].map((value) => ({
    value,
    label: value,
  })),
];

export const ItemForm = (form: FormProps) => (
  <>
    <Row columns={2}>
      <OneOf label="Kind" name="itemKind" options={KINDS} usual="magic" {...form} />
      <OneOf label="Rarity" name="rarity" options={RARITIES} usual="" {...form} />
    </Row>
    <LongText label="What it does" name="text" rows={4} {...form} />
    <Section plain title="What Campfire does with it">
      <Tick label="Needs attunement" name="attunement" {...form} />
      <Row columns={4}>
        <Amount label="AC bonus" name="acBonus" min={-5} max={10} {...form} />
        <Words label="Speed" name="speed" placeholder="swim 30 ft" {...form} />
        <Amount label="Charges" name="charges" min={0} max={99} {...form} />
        <Amount label="Weight (lb)" name="weight" min={0} {...form} />
      </Row>
      <p className={hints.hint}>
        Anything else stays as text on the sheet; you and the player keep track of it.
      </p>
    </Section>
  </>
);
