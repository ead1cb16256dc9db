export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly code: string;
}

/** Sends the server's e-mails, which reach nobody: they are kept, and shown in the terminal when somebody watches it. */
export class PostOffice {
  readonly mails: Mail[] = [];
  showsMails = false;

  send(mail: Mail): void {
    this.mails.push(mail);
    if (this.showsMails) console.log(`\n  ✉  ${mail.to}: ${mail.subject}\n\n      \x1b[1;7m  ${mail.code}  \x1b[0m\n`);
  }
}
