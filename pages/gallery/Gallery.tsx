/*
 * Shows one section at a time, chosen by the hash in the address. The list of sections is built
 * once, as the module loads, from the files that match the glob. A link changes just the hash; the
 * `hashchange` event then renders the page again with the section found for it.
 */
import { type ComponentType, useSyncExternalStore } from "react";
import { Wordmark } from "../foundation/brand/Wordmark";
import styles from "./Gallery.module.css";
import { LookSwitches } from "./LookSwitches";

/** Each file in `sections/` exports a `Section`, and is shown under its own name. */
const SECTIONS = Object.entries(
  import.meta.glob<ComponentType>("./sections/*.tsx", { eager: true, import: "Section" }),
).map(([path, Section]) => {
  // `./sections/chatList.tsx` gives the name `chatList`, so the hash is `#chatList` and the title
  // "Chat list".
  const name = path.slice("./sections/".length, -".tsx".length);
  const words = name.replace(/[A-Z]/g, (capital) => ` ${capital.toLowerCase()}`);
  return { hash: `#${name}`, title: words.charAt(0).toUpperCase() + words.slice(1), Section };
});

function onHashChange(listener: () => void): () => void {
  window.addEventListener("hashchange", listener);
  return () => window.removeEventListener("hashchange", listener);
}

export function Gallery() {
  const hash = useSyncExternalStore(onHashChange, () => location.hash);
  // An unknown hash falls back to the first section. If the glob matched no file, this is
  // undefined and the main part is left out.
  const shown = SECTIONS.find((section) => section.hash === hash) ?? SECTIONS[0];

  return (
    <div className={styles.gallery}>
      <header className={styles.side}>
        <Wordmark height={22} />
        <nav aria-label="Sections">
          {SECTIONS.map((section) => (
            <a key={section.hash} href={section.hash} aria-current={section === shown && "page"}>
              {section.title}
            </a>
          ))}
        </nav>
        <LookSwitches />
      </header>
      {shown && (
        <main className={styles.section}>
          <h1>{shown.title}</h1>
          <shown.Section />
        </main>
      )}
    </div>
  );
}
