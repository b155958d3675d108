/** A life that is over when another is, or before. */
export function lifeWithin(other: AbortSignal): AbortController {
  const life = new AbortController();
  other.addEventListener("abort", () => life.abort());
  return life;
}
