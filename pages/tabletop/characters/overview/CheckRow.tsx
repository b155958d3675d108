import type { ComponentProps, ReactNode } from "react";
import { signed } from "../../basics/signed";
import { InWords } from "../InWords";
import styles from "./CheckRow.module.css";
import { Dot, type Proficiency } from "./Dot";

interface Props extends Pick<ComponentProps<"button">, "aria-pressed" | "onClick"> {
  /** What a press does, for a screen reader. */
  name: string;
  level: Proficiency;
  bonus: number;
  children: ReactNode;
}

/** What is rolled for with a bonus, or, while that is being changed, how well somebody does it. */
export const CheckRow = ({ name, level, bonus, children, ...button }: Props) => (
  <li>
    <button type="button" className={styles.row} {...button}>
      <InWords name={name}>
        <Dot level={level} />
        <span>{children}</span>
        <b data-strong={level > 0}>{signed(bonus)}</b>
      </InWords>
    </button>
  </li>
);
