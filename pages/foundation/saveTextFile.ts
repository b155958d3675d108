const ADDRESS_LIFE_MS = 5000;

/** Hands the text to the system as a download, which asks where it goes. */
export function saveTextFile(name: string, text: string, type = "text/plain"): void {
  const href = URL.createObjectURL(new Blob([text], { type }));
  Object.assign(document.createElement("a"), { href, download: name }).click();
  setTimeout(() => URL.revokeObjectURL(href), ADDRESS_LIFE_MS);
}
