export const OnboardingSetup = () => null;
