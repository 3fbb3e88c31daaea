/** One code in the picture. */
export interface QrReading {
  text: string
  /** The code's top left corner, in points of the view. */
  origin: {x: number; y: number}
}

/** Exported as `QrCamera`: fills its parent with what the camera sees and tells every code in it, again and again. */
export interface QrCameraProps {
  /** The picture stands still and nothing is read. */
  isPaused: boolean
  onRead: (reading: QrReading) => void
  /** There is no camera, or it does not start. */
  onFailure: () => void
}
