/** The list with this one last, or without it: whichever it is not, unless `isIn` says so. */
export function toggled<Id extends string>(
  ids: readonly Id[],
  id: Id,
  isIn = !ids.includes(id),
): Id[] {
  const others = ids.filter((each) => each !== id);
  return isIn ? [...others, id] : others;
}
