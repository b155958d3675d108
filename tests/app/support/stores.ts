import type { Page } from "playwright-core";

interface Store {
  getState(): unknown;
}

/** Runs in the page, on all its plain objects. */
function searchStores(this: object[], words: string[]) {
  const isSought = (text: string) => words.some((word) => text.includes(word));
  const isStore = (each: object): each is Store =>
    ["getState", "subscribe"].every(
      (name) => typeof Object.getOwnPropertyDescriptor(each, name)?.value === "function",
    );
  const found: string[] = [];
  const seen = new Set<unknown>();

  function search(value: unknown, place: string): void {
    if (typeof value === "string" && isSought(value)) found.push(`${place}: ${value}`);
    if (typeof value !== "object" || !value || value instanceof Node || seen.has(value)) return;
    seen.add(value);
    const isList = value instanceof Map || value instanceof Set;
    for (const [key, inner] of isList ? value.entries() : Object.entries(value)) {
      search(key, place);
      search(inner, `${place}.${key}`);
    }
  }

  for (const store of this.filter(isStore)) search(store.getState(), "store");
  return found;
}

/**
 * Every text that has one of the words, and its place, in any store that the page still holds. The
 * browser's heap has them all, whoever made them.
 */
export async function findInStores(page: Page, words: string[]): Promise<string[]> {
  const cdp = await page.context().newCDPSession(page);
  const plain = await cdp.send("Runtime.evaluate", { expression: "Object.prototype" });
  const { objects } = await cdp.send("Runtime.queryObjects", {
    prototypeObjectId: plain.result.objectId ?? "",
  });
  const { result } = await cdp.send("Runtime.callFunctionOn", {
    objectId: objects.objectId,
    functionDeclaration: `${searchStores}`,
    arguments: [{ value: words }],
    returnByValue: true,
  });
  await cdp.detach();
  return result.value;
}
