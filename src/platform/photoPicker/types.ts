/** A file of the device. */
export type Photo = {path: string; mime: string; filename?: string};

export type PhotoRequest = {
  from: 'library' | 'camera';
  /** Width and height of the square that is cut out, in pixels. */
  size: number;
};

export const CANCELLED = 'User cancelled image selection';

export interface PhotoPicker {
  /**
   * Rejects with the message `CANCELLED` when the player chose none, with any other when the device gave none. An
   * error in place of the photo: it was chosen, but can't be used.
   */
  pick(request: PhotoRequest): Promise<Photo | Error>;
  /** Deletes the files of all photos picked so far. */
  clean(): Promise<void>;
}
