/**
 * Tells whoever listens that something happened: only for what changes the order or membership of a list, or carries
 * a choice. Changed records need none, see `Records`.
 */
export class Broadcast<Message> {
  private readonly listeners = new Set<(message: Message) => void>();

  broadcast(message: Message): void {
    for (const listener of this.listeners) listener(message);
  }

  sub(listener: (message: Message) => void): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  }
}
