/** A life that is over when another is, or before. */
export function endingWith(other: AbortSignal): AbortController {
  const life = new AbortController();
  other.addEventListener("abort", () => life.abort());
  return life;
}
