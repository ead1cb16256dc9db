/** A point of the earth, in degrees. */
export interface Position {
  readonly lat: number;
  readonly lng: number;
}
