const ADDRESSES = import.meta.glob<string>("./*.ogg", {
  base: "../../../resources/sounds",
  eager: true,
  import: "default",
});

/** The address of a file that `npm run sounds` has made, by its name without the ending. */
export function soundFile(name: string): string {
  const address = ADDRESSES[`./${name}.ogg`];
  if (!address) throw new Error(`No sound is called "${name}"`);
  return address;
}
