/** A life that is over when another is, or before. */
export function lifeWithin(other: AbortSignal): AbortController {
  const life = new AbortController();
  other.addEventListener("abort", () => life.abort());
  return life;
}

/** Settles once a life that still goes on has ended. */
export const endOf = ({ signal }: AbortController) =>
  new Promise<unknown>((end) => signal.addEventListener("abort", end));
