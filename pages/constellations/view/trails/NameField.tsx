import { type KeyboardEvent, use, useLayoutEffect } from "react";
import { Around } from "../../../foundation/layers/around";
import { useLayer } from "../../../foundation/layers/useLayer";
import styles from "./TrailHead.module.css";

const TITLE_MAX = 100;

interface Props {
  title: string;
  onName: (title: string) => void;
  onClose: () => void;
}

/** In the place of the title. Enter takes the new one; whoever goes elsewhere keeps the old one. */
export function NameField({ title, onName, onClose }: Props) {
  const field = useLayer<HTMLInputElement>({ onClose, around: use(Around) });
  useLayoutEffect(() => {
    field.current?.focus({ preventScroll: true });
    field.current?.select();
  }, [field]);

  function onKeyDown(event: KeyboardEvent<HTMLInputElement>): void {
    if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
    // The button that gets the focus back would take it for a press.
    event.preventDefault();
    const { value } = event.currentTarget;
    if (value.trim()) onName(value);
    onClose();
  }

  return (
    <input
      ref={field}
      className={styles.field}
      aria-label="Trail name"
      maxLength={TITLE_MAX}
      defaultValue={title}
      autoComplete="off"
      // Without a new place for the focus, the window has only lost it for now.
      onBlur={({ relatedTarget }) => relatedTarget && onClose()}
      onKeyDown={onKeyDown}
    />
  );
}
