import type { Position } from "../../core/records/Position.ts";
import type { DrawnMap } from "./drawMap.ts";

/** What a map shows: its middle, and how near it is. Zooms needn't be whole. */
export interface Camera extends Position {
  readonly zoom: number;
}

export interface Area {
  readonly west: number;
  readonly south: number;
  readonly east: number;
  readonly north: number;
}

/** So many pixels are left free on each side of what is to be seen. */
export interface Room {
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly left: number;
}

/** Moves a map and tells what it shows, also before the map's own code is there and after its screen was left. */
export class MapController {
  /** Called once when fingers have moved the map and it has been at rest for a moment; never for a move of the app's. */
  readonly onRest: (() => void) | undefined;
  /** Called when the map has got another size, as by a turned phone or a keyboard, and kept it for a moment. */
  readonly onResize: (() => void) | undefined;
  private current: Camera;
  private map: DrawnMap | undefined;
  /** Shows an area that was asked for before there was a map to measure. */
  private fitLater: (() => void) | undefined;

  constructor(start: Camera, onRest?: () => void, onResize?: () => void) {
    this.current = start;
    this.onRest = onRest;
    this.onResize = onResize;
  }

  /** While the map is on its way somewhere, where it goes. */
  get camera(): Camera {
    return this.current;
  }

  /** The area in sight, or nothing before there is a map that has a size. */
  get bounds(): Area | undefined {
    return this.map?.boundsAt(this.current);
  }

  move({ lat, lng }: Position, zoom = this.current.zoom): void {
    this.fitLater = undefined;
    this.current = { lat, lng, zoom };
    this.map?.move(this.current);
  }

  /** Shows a whole area, as near as it fits. */
  fit(area: Area, room: Room): void {
    const camera = this.map?.cameraFor(area, room);
    if (camera) this.move(camera, camera.zoom);
    else this.fitLater = () => this.fit(area, room);
  }

  /** For the map alone, as `wasMoved`. */
  attach(map: DrawnMap | undefined): void {
    this.map = map;
    if (map) this.fitLater?.();
  }

  wasMoved(to: Camera): void {
    this.current = to;
  }
}
