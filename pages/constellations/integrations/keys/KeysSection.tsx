import { Section } from "../../../foundation/rows/Section";

/** The bots that outside servers bring, and what they may do. */
export const KeysSection = () => <Section title="Bots & API keys" />;
