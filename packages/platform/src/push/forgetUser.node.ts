/** No push reaches Node. */
export async function forgetUser(): Promise<void> {}
