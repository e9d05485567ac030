/** Where in a room a photo was taken. Lengths are those of the room's floor plan, whose y runs up the drawing. */
export interface TakenPlace {
  zoneId: string;
  zoneName: string;
  x: number;
  y: number;
  /** Where the camera looked, in degrees clockwise from straight up the drawing. */
  yaw: number;
  /** How wide it saw, in degrees. */
  fov: number;
  /** Otherwise it is a guess from the phone's GPS. */
  exact?: boolean;
}
