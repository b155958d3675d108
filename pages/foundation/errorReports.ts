/** Reports a failure. `where` is a word for the part of the page that it happened in. */
export function sendErrorReport(failure: unknown, where: string): void {
  console.error(`[${where}]`, failure);
}
