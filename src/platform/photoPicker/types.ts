export type Photo = {path: string; mime: string; filename?: string};

export type PhotoRequest = {
  from: 'library' | 'camera';
  /** Width and height of the cropped square, in pixels. */
  size: number;
};

export const SELECTION_CANCELED = 'User cancelled image selection';
export const PERMISSION_DENIED = 'The player has denied access to the camera';

export interface PhotoPicker {
  /**
   * Rejects with the message `SELECTION_CANCELED` if the player closes the picker, and with `PERMISSION_DENIED` if the
   * app can't use the camera. Other errors mean that the photo can't be loaded or cropped.
   */
  pick(request: PhotoRequest): Promise<Photo>;
  /** Deletes the temporary files of all picked photos. */
  clean(): Promise<void>;
}
