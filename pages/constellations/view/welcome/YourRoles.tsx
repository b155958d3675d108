/** The roles that I may give myself. */
export function YourRoles(_: { onClose: () => void }) {
  return null;
}
