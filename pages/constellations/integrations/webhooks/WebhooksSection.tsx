import { Section } from "../../../foundation/rows/Section";

/** How outside servers write here, and are told of what happens. */
export const WebhooksSection = () => <Section title="Webhooks" />;
