/** Whether words or pictures wait in a small chat that is in sight, over either dock. */
export const isWritingAside = (): boolean =>
  Array.from(document.querySelectorAll("[data-writing=true]")).some(
    (box) => !box.closest("[inert]"),
  );
