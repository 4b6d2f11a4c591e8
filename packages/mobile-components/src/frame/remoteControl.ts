/** Only a browser has one. */
export function offerRemoteControl(): void {}
