export const ONBOARDING_ACTS = {};
