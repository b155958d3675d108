// What outside servers do with the keys and webhooks of a constellation.

export const INTEGRATION_ACTS = {};
