/*
 * Lists the constellation's rules and asks for consent to them. The tick is held by the caller,
 * with agreed coming in and changes going out through onAgree, so it survives when this step is
 * left and opened again.
 */
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useConstellation } from "../../basics/here";
import styles from "./HouseRules.module.css";
import { StepTitle } from "./StepTitle";

interface Props {
  agreed: boolean;
  onAgree: (agreed: boolean) => void;
}

export function HouseRules({ agreed, onAgree }: Props) {
  const rules = useConstellation((detail) => detail.rules);
  return (
    <>
      <StepTitle text="House rules" />
      <ol className={styles.rules}>
        {rules.map((rule) => (
          <li key={rule}>
            <EmojiText text={rule} />
          </li>
        ))}
      </ol>
      <Checkbox checked={agreed} onChange={onAgree}>
        I agree to the house rules
      </Checkbox>
    </>
  );
}
