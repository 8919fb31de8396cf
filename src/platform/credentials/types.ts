/** One text that nobody but this client may read, such as the tokens of a session. */
export type CredentialStorage = {
  /** Null when nothing is stored. */
  read(): Promise<string | null>;
  write(text: string): Promise<void>;
};
