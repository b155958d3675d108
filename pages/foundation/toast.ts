import { sessionStore } from "./answers/session";

const TOAST_MS = 6000;

interface Shown {
  toast: string | null;
}

/** One line at the bottom of the window. */
export const useToast = sessionStore<Shown>(() => ({ toast: null }));

export const dismissToast = () => useToast.setState({ toast: null });

export function showToast(toast: string): void {
  const shown: Shown = { toast };
  useToast.setState(shown, true);
  setTimeout(() => {
    if (useToast.getState() === shown) dismissToast();
  }, TOAST_MS);
}
