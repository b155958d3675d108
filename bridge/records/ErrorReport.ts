export const ERROR_MESSAGE_MAX = 300;
export const ERROR_STACK_MAX = 4_000;
export const ERROR_WHERE_MAX = 60;
export const ERROR_OS_MAX = 80;

/** Something that broke, as a page or a part of the host hands it over. */
export interface ErrorReport {
  message: string;
  stack?: string;
  /** A short label of the place, such as "main" or "call". */
  where?: string;
  /** The system's name, from a sender that knows it better than the host. */
  os?: string;
}

/** Anything can be thrown. What has no text form gives empty texts. */
export function readFailure(failure: unknown): Required<Pick<Error, "name" | "message" | "stack">> {
  try {
    const { name, message, stack }: Record<string, unknown> = Object(failure);
    return {
      name: String(name ?? ""),
      message: String(message ?? failure ?? ""),
      stack: String(stack ?? ""),
    };
  } catch {
    return { name: "", message: "", stack: "" };
  }
}
