import { Section } from "../../../foundation/rows/Section";

/** What the constellation does by itself. */
export const ToolsSection = () => <Section title="Nimbro tools" />;
