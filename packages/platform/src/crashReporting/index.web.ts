export function initialize(): void {}

export function setLoggedScope(
  _userId: string | undefined,
  _ownerMemberId: string | null | undefined,
): void {}

export function setPageScope(_route: string): void {}

export function reportMessage(message: string): void {
  console.warn(message);
}

export function reportException(error: unknown): void {
  console.error(error);
}
