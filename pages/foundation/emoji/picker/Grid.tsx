import { memo } from "react";
import type { EmojiSection } from "../data";
import { BLOCK_SIZE, Block } from "./Block";
import styles from "./Grid.module.css";

interface GridProps {
  sections: EmojiSection[];
  starts: number[];
  tone: number;
  active: number;
}

/** Only draws: the scroller around it hears the events of all items, see `useGrid`. */
export const Grid = memo(function Grid({ sections, starts, tone, active }: GridProps) {
  function blocksOf(section: EmojiSection, first: number) {
    const count = Math.ceil(section.emoji.length / BLOCK_SIZE);
    return Array.from({ length: count }, (_, block) => block * BLOCK_SIZE).map((from) => {
      const start = first + from;
      const end = first + Math.min(from + BLOCK_SIZE, section.emoji.length);
      const own = active >= start && active < end ? active : undefined;
      return <Block key={from} {...{ section, from, start, tone }} active={own} />;
    });
  }

  return sections.map((section, number) => (
    <section
      key={section.id}
      className={styles.section}
      data-section={section.id}
      aria-label={section.label}
    >
      <h3>{section.label}</h3>
      <fieldset aria-label={section.label}>{blocksOf(section, starts[number] ?? 0)}</fieldset>
    </section>
  ));
});
