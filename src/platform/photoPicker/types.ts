/** A file of the device. */
export type Photo = {path: string; mime: string; filename?: string};

export type PhotoRequest = {
  from: 'library' | 'camera';
  /** Width and height of the square that is cut out, in pixels. */
  size: number;
};

export const SELECTION_CANCELED = 'User cancelled image selection';
export const PERMISSION_DENIED = 'The camera may not be used';

export interface PhotoPicker {
  /**
   * Rejects with the message `CANCELLED` when the player chose none, with `REFUSED` when the player doesn't let the
   * client use the camera, and with any other when the photo can't be had or used.
   */
  pick(request: PhotoRequest): Promise<Photo>;
  /** Deletes the files of all photos picked so far. */
  clean(): Promise<void>;
}
