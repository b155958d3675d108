/** Short sounds for the whole table, whispers, and the glow of who speaks. */
export function SoundsPanel() {
  return null;
}
