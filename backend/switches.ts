/** How the next answers of a path are spoilt. */
export interface Fault {
  /** The beginning of the path, after /api/frontend/ or with its leading slash. */
  readonly path: string;
  /** Other methods of the same path are answered as ever. */
  readonly method?: "GET" | "POST" | "PUT" | "DELETE";
  /** The server does what it is asked, and the connection breaks before its answer is there. */
  readonly losesAnswer?: boolean;
  /** The same happens before anything of the answer is there: browsers then send the request again by themselves. */
  readonly arrivesTwice?: boolean;
  readonly status?: number;
  /** Sent as JSON, or as it is when it has a type of its own. */
  readonly body?: unknown;
  readonly type?: string;
  /** Milliseconds before the answer. */
  readonly delay?: number;
  /** What the answer waits for, so that a test's order doesn't hang on how busy the machine is. */
  readonly until?: Promise<unknown>;
  /** How many answers it spoils; all of them without a number. */
  times?: number;
}

/** What the device lets the app do, once the user has been asked. */
type Permission = "granted" | "limited" | "denied" | "permanentlyDenied";

export interface Permissions {
  photos: Permission;
  camera: Permission;
}

/** What can be turned on and off while trying the app, to see each of its messages. */
export class Switches {
  faults: Fault[] = [];
  /** Parts of the configuration that differ from the usual ones. */
  config: Record<string, unknown> = {};
  /** Off: who sends a file isn't told what the server calls it. */
  namesFiles = true;
  /** For a browser that stands for a phone. */
  readonly permissions: Permissions = { photos: "granted", camera: "granted" };

  faultFor(method: string, path: string): Fault | undefined {
    const fault = this.faults.find(
      (each) =>
        (each.method ?? method) === method &&
        (path.startsWith(each.path) || path.startsWith(`/api/frontend/${each.path}`)),
    );
    if (fault?.times !== undefined && --fault.times <= 0) this.faults = this.faults.filter((each) => each !== fault);
    return fault;
  }
}
