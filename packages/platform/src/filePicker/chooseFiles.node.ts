import type { ChosenFile } from './types';

type Choice = readonly ChosenFile[] | Promise<readonly ChosenFile[]>;

let next: Choice = [];

/** Lets a test name the files that the user chooses next; without any, the user cancels. */
export function playChoice(files: Choice): void {
  next = files;
}

export async function chooseFiles(_accept: readonly string[]): Promise<readonly ChosenFile[]> {
  const files = next;
  next = [];
  return files;
}
