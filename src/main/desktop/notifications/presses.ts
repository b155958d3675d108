// Presses on the toasts of Windows, those of earlier runs too.

/** Once, at the start. */
export function listenToNotificationPresses(): void {}
