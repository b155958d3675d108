/** Who belongs to the constellation, beside a nebula. */
export function MembersColumn() {
  return null;
}
