/** Secure storage for the player's session tokens. */
export type CredentialStorage = {
  read(): Promise<string | null>;
  write(text: string): Promise<void>;
};
