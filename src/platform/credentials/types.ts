/** Stores the player's session tokens as a single string that other apps can't read. */
export type CredentialStorage = {
  /** Returns null if nothing is stored. */
  read(): Promise<string | null>;
  write(text: string): Promise<void>;
};
