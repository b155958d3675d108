import { sessionStore } from "./session";

const TOAST_MS = 6000;

/** One line at the bottom of the window. */
export const useToast = sessionStore<{ toast: string | null }>(() => ({ toast: null }));

let timer: ReturnType<typeof setTimeout> | undefined;

export function dismissToast(): void {
  clearTimeout(timer);
  useToast.setState({ toast: null });
}

export function showToast(toast: string): void {
  clearTimeout(timer);
  timer = setTimeout(dismissToast, TOAST_MS);
  useToast.setState({ toast });
}
