import { people, type Person } from "./people.ts";
import { Sessions } from "./sessions.ts";
import { Switches } from "./switches.ts";

export type { Person } from "./people.ts";

/** Everything that the stand-in server knows. Each server has a world of its own, which ends with it. */
export class World {
  readonly people: Person[] = people();
  readonly sessions = new Sessions();
  readonly switches = new Switches();
  /** The browsers that wait for push messages, by person. */
  readonly listeners = new Map<string, Set<(message: Record<string, string>) => void>>();

  person(idOrName: string): Person | undefined {
    return this.people.find((person) => person.id === idOrName || person.username === idOrName);
  }

  /** Pushes a message to every browser of a person. */
  notify(personId: string, message: Record<string, string>): void {
    for (const tell of this.listeners.get(personId) ?? []) tell(message);
  }
}

/** A time as the real server writes it: Vietnam's, without a zone. */
export function serverTime(date: Date | number): string {
  return new Date(new Date(date).getTime() + 7 * 3_600_000).toISOString().slice(0, 19);
}
