/** The text after "--name=" on the command line; the last one counts. */
export function switchValue(name: string): string | undefined {
  const start = `--${name}=`;
  return process.argv.findLast((entry) => entry.startsWith(start))?.slice(start.length);
}
