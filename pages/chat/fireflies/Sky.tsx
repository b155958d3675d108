import flame from "../../../resources/fireflies/flame.svg";
import heart from "../../../resources/fireflies/heart.svg";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./Sky.module.css";
import type { Swarm } from "./swarms";

const SENT = {
  "❤️": { picture: heart, what: "love" },
  "🔥": { picture: flame, what: "fire" },
};

export const Sky = ({ swarms }: { swarms: readonly Swarm[] }) => (
  <div className={styles.sky}>
    {swarms.map((swarm) => (
      <Flight key={swarm.id} swarm={swarm} />
    ))}
  </div>
);

function Flight({ swarm: { emoji, name, line, flies } }: { swarm: Swarm }) {
  const { picture, what } = SENT[emoji];
  return (
    <>
      {[0, 1].map((half) => (
        <div key={half}>
          {flies
            .filter((_, place) => place % 2 === half)
            .map(({ x, delay, drift, size }) => {
              const path = { "--size": size, "--drift": drift };
              return (
                <img
                  key={x}
                  src={picture}
                  alt=""
                  draggable={false}
                  style={{ ...path, left: `${x}%`, animationDelay: `${delay}ms` }}
                />
              );
            })}
        </div>
      ))}
      <p role="status" style={{ bottom: `calc(22% + ${line * 44}px)` }}>
        <strong>
          <EmojiText text={name} />
        </strong>
        {` sent ${what}`}
      </p>
    </>
  );
}
