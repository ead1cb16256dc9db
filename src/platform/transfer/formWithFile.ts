/** A name as browsers write it into a form. */
const written = (name: string) => name.replace(/[\r\n"]/g, encodeURIComponent);

/** The bytes of a form that holds one file, and as their type what the server needs to read them. */
export function formWithFile(field: string, file: File): Blob {
  const border = crypto.randomUUID();
  const head = [
    `--${border}`,
    `Content-Disposition: form-data; name="${written(field)}"; filename="${written(file.name)}"`,
    `Content-Type: ${file.type || "application/octet-stream"}`,
    "\r\n",
  ];
  // A blob only refers to the file, so that a large video isn't read for it.
  return new Blob([head.join("\r\n"), file, `\r\n--${border}--\r\n`], {
    type: `multipart/form-data; boundary=${border}`,
  });
}
