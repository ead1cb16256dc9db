// Lets unit tests wait longer than the one second of Vitest's own, which a busy machine may need for a single answer.
import { vi } from "vitest";

const LONGEST = 15_000;
const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options = LONGEST) => waitFor(check, options);
vi.waitUntil = (check, options = LONGEST) => waitUntil(check, options);
