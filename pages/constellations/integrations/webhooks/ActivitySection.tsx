import { Section } from "../../../foundation/rows/Section";

/** Every use of the keys and webhooks. */
export const ActivitySection = () => <Section title="Activity" />;
