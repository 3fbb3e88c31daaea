/** One code in the picture. */
export interface QrReading {
  text: string
  /** The code's top left corner, in points of the view. */
  origin: {x: number; y: number}
}

/** `QrCamera` fills its parent with the camera's picture and reports every code in it, again and again. */
export interface QrCameraProps {
  /** The picture is frozen and nothing is read. */
  isPaused: boolean
  onRead: (reading: QrReading) => void
  /** There is no camera, or it does not start. */
  onFailure: () => void
}
