import { memo } from "react";
import type { EmojiSection } from "../data";
import { EmojiText } from "../EmojiText";
import { BLOCK_SIZE, Block } from "./Block";
import styles from "./Grid.module.css";
import { useRows } from "./useRows";

/** Only the part that holds the active item hears of it, so that no other is drawn again. */
const within = (active: number | undefined, start: number, count: number) =>
  active !== undefined && active >= start && active < start + count ? active : undefined;

interface SectionProps {
  section: EmojiSection;
  first: number;
  tone: number;
  active?: number;
}

/** While it is far away, its blocks cost a frame nothing. */
const Section = memo(function Section({ section, first, tone, active }: SectionProps) {
  const { length } = section.emoji;
  const { rowsProps } = useRows(first, length);

  const blocks = Array.from({ length: Math.ceil(length / BLOCK_SIZE) }, (_, block) => {
    const from = block * BLOCK_SIZE;
    const start = first + from;
    const own = within(active, start, BLOCK_SIZE);
    return <Block key={from} {...{ section, from, start, tone }} active={own} />;
  });

  return (
    <section className={styles.section} data-section={section.id} aria-label={section.label}>
      <h3 className={styles.heading}>
        <EmojiText text={section.label} />
      </h3>
      <fieldset aria-label={section.label}>
        <div className={styles.rows} {...rowsProps}>
          {blocks}
        </div>
      </fieldset>
    </section>
  );
});

/** Its first emoji are going to stand there. */
export const AwaitedGrid = () => (
  <div className={styles.section}>
    <p role="status" className={styles.heading}>
      Loading emoji…
    </p>
    <div className={styles.awaited} />
  </div>
);

interface GridProps {
  sections: EmojiSection[];
  starts: number[];
  tone: number;
  active: number;
}

/** Only draws: the scroller around it hears the events of all items, see `useGrid`. */
export function Grid({ sections, starts, tone, active }: GridProps) {
  return sections.map((section, number) => {
    const first = starts[number] ?? 0;
    const own = within(active, first, section.emoji.length);
    return <Section key={section.id} {...{ section, first, tone }} active={own} />;
  });
}
