import { useEffect, useEffectEvent, useRef, useState } from "react";
import styles from "./ColorBox.module.css";

interface Props {
  label: string;
  value: string;
  onChange: (value: string) => void;
}

/** Its picker tells each colour on the way. Only the one that is there when it closes counts. */
export function ColorBox({ label, value, onChange }: Props) {
  const ref = useRef<HTMLInputElement>(null);
  const [picked, setPicked] = useState<string>();
  const settle = useEffectEvent(() => {
    setPicked(undefined);
    if (picked !== undefined && picked !== value) onChange(picked);
  });
  useEffect(() => {
    const input = ref.current;
    const close = () => settle();
    // What React calls a change is each step of it.
    input?.addEventListener("change", close);
    return () => {
      input?.removeEventListener("change", close);
      close();
    };
  }, []);
  return (
    <input
      ref={ref}
      type="color"
      aria-label={label}
      className={styles.color}
      // Without what lets it shine through.
      value={(picked ?? value).slice(0, 7)}
      onChange={({ target }) => setPicked(target.value)}
    />
  );
}
