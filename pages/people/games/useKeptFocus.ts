import { type KeyboardEvent, useLayoutEffect, useRef } from "react";

/**
 * For the element around the rows. A button that is pressed by key moves with its game, and keeps the
 * focus; when the game goes, the next one takes it.
 */
export function useKeptFocus() {
  const list = useRef<HTMLDivElement>(null);
  const pressed = useRef<{ game: string | undefined; button: string; place: number }>(null);
  const rows = () => [...(list.current?.querySelectorAll<HTMLElement>("[data-game]") ?? [])];

  useLayoutEffect(() => {
    if (!pressed.current || document.activeElement !== document.body) return;
    const { game, button, place } = pressed.current;
    const all = rows();
    const moved = all.find(({ dataset }) => dataset.game === game);
    const next =
      moved?.querySelector<HTMLElement>(`[name="${button}"]`) ??
      // Its first button, not the one that would remove it too.
      all[Math.min(place, all.length - 1)]?.querySelector<HTMLElement>("button");
    next?.focus();
  });

  return {
    ref: list,
    onKeyDown({ target }: KeyboardEvent): void {
      const row = target instanceof HTMLButtonElement && target.closest<HTMLElement>("[data-game]");
      if (!row) return;
      pressed.current = { game: row.dataset.game, button: target.name, place: rows().indexOf(row) };
    },
    onBlur(): void {
      pressed.current = null;
    },
  };
}
