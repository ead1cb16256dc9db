import type { Spot } from "../../../widgets/gestures/FingerWay.ts";
import { followFingers } from "../../../widgets/gestures/followFingers.ts";
import {
  DoubleTap,
  draw,
  FITTED,
  fromMiddle,
  limit,
  pinch,
  placeOf,
  resist,
  settle,
  zoom,
  type Place,
  type Room,
} from "../../../widgets/gestures/place.ts";
import type { CropArea } from "./drawPicture.ts";

/** What a key does to the picture: how many pixels it moves, and how many times as large it gets. */
const KEYS: Readonly<Record<string, readonly [x: number, y: number, growth: number]>> = {
  ArrowLeft: [-16, 0, 1],
  ArrowRight: [16, 0, 1],
  ArrowUp: [0, -16, 1],
  ArrowDown: [0, 16, 1],
  "+": [0, 0, 1.2],
  "=": [0, 0, 1.2], // the same key, on most keyboards
  "-": [0, 0, 1 / 1.2],
};

/** Moves a picture beneath a frame, which it always fills: one finger moves it, two or a double tap enlarge it. Keys do both. */
export class CropGestures {
  private readonly frame: HTMLElement;
  private readonly picture: HTMLImageElement;
  private readonly onCrop: (area: CropArea) => void;
  /** Where the picture is, from where all of it fills the frame. */
  private place = FITTED;
  /** The part that is kept, as long as no finger moves the picture. */
  private part: CropArea;
  private start = FITTED;
  private held: Spot = { x: 0, y: 0 };
  private readonly doubleTap = new DoubleTap();

  constructor(frame: HTMLElement, picture: HTMLImageElement, onCrop: (area: CropArea) => void) {
    this.frame = frame;
    this.picture = picture;
    this.onCrop = onCrop;
    const { width, height } = this.sizeIn(1);
    Object.assign(picture.style, {
      width: `${width * 100}%`,
      height: `${height * 100}%`,
      left: `${(1 - width) * 50}%`,
      top: `${(1 - height) * 50}%`,
    });
    this.part = this.area();
  }

  /** Shows a part of the picture in the frame. */
  show(area: CropArea): void {
    this.part = area;
    const { clientWidth, clientHeight } = this.frame;
    const scale = 1 / area.width / this.sizeIn(1).width;
    const { width, height } = this.sizeIn(scale);
    const x = (0.5 - area.x - area.width / 2) * width * clientWidth;
    const y = (0.5 - area.y - area.height / 2) * height * clientHeight;
    this.place = { x, y, scale };
    draw(this.picture, this.place);
  }

  /** Listens until the returned function is called. */
  listen(): () => void {
    const stop = followFingers(this.frame, {
      most: 2,
      hold: ({ at }) => {
        this.place = this.start = placeOf(this.picture);
        this.held = fromMiddle(this.frame, at);
        draw(this.picture, this.place);
        this.frame.dataset.held = "";
      },
      move: (hand) => {
        this.held = fromMiddle(this.frame, hand.at);
        this.place = hand.fingers === 2 ? pinch(this.start, this.held, hand) : this.moved(hand.moved);
        draw(this.picture, this.place);
      },
      end: ({ pace }) => this.rest(pace),
      tap: (at, time) => {
        const spot = fromMiddle(this.frame, at);
        if (this.doubleTap.endsWith(spot, time)) this.place = zoom(this.place, spot);
        this.rest();
      },
    });
    const pressing = new AbortController();
    this.frame.addEventListener("keydown", (event) => this.press(event), { signal: pressing.signal });
    // The same part stays in a frame that gets wider.
    const resizing = new ResizeObserver(() => this.show(this.part));
    resizing.observe(this.frame);
    return () => {
      stop();
      pressing.abort();
      resizing.disconnect();
    };
  }

  /** How large the picture is, as shares of the frame's width and height. */
  private sizeIn(scale: number): { readonly width: number; readonly height: number } {
    const { naturalWidth, naturalHeight } = this.picture;
    const ratio = naturalWidth / naturalHeight / (this.frame.clientWidth / this.frame.clientHeight);
    return { width: Math.max(1, ratio) * scale, height: Math.max(1, 1 / ratio) * scale };
  }

  private room(scale: number): Room {
    const { width, height } = this.sizeIn(scale);
    const x = ((width - 1) / 2) * this.frame.clientWidth;
    const y = ((height - 1) / 2) * this.frame.clientHeight;
    return { x: [-x, x], y: [-y, y] };
  }

  private area(): CropArea {
    const { place, frame } = this;
    const size = this.sizeIn(place.scale);
    const part = { width: 1 / size.width, height: 1 / size.height };
    const x = 0.5 - part.width / 2 - place.x / frame.clientWidth / size.width;
    const y = 0.5 - part.height / 2 - place.y / frame.clientHeight / size.height;
    return { ...part, x: limit(x, [0, 1 - part.width]), y: limit(y, [0, 1 - part.height]) };
  }

  private moved({ x, y }: Spot): Place {
    const { start } = this;
    const room = this.room(start.scale);
    return { x: resist(start.x, x, room.x), y: resist(start.y, y, room.y), scale: start.scale };
  }

  private press(event: KeyboardEvent): void {
    const change = KEYS[event.key];
    if (!change || event.ctrlKey || event.metaKey || event.altKey) return; // the browser's own
    event.preventDefault();
    const [x, y, growth] = change;
    const { place } = this;
    this.held = { x: 0, y: 0 };
    this.place = { x: (place.x + x) * growth, y: (place.y + y) * growth, scale: place.scale * growth };
    this.rest();
  }

  private rest(pace: Spot = { x: 0, y: 0 }): void {
    delete this.frame.dataset.held;
    this.place = settle(this.place, this.held, pace, (scale) => this.room(scale));
    draw(this.picture, this.place, true);
    this.part = this.area();
    this.onCrop(this.part);
  }
}
