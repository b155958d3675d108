const ENDS = ["pointerup", "pointercancel"] as const;

/** The press that leaves a field is for what it meets: until this is done, that has to stay as it is. */
export async function pressEnds(): Promise<void> {
  if (!document.querySelector(":active")) return;
  await new Promise((done) => {
    for (const end of ENDS) window.addEventListener(end, () => setTimeout(done), { once: true });
  });
}
