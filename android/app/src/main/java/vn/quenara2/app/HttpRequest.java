package vn.quenara2.app;

import java.io.ByteArrayInputStream;
import java.io.File;
import java.io.FileInputStream;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.URL;
import java.nio.charset.StandardCharsets;
import java.util.Map;
import java.util.concurrent.CompletableFuture;
import java.util.concurrent.Executors;
import java.util.concurrent.ScheduledExecutorService;
import java.util.concurrent.ScheduledFuture;
import java.util.concurrent.TimeUnit;
import java.util.concurrent.atomic.AtomicInteger;
import java.util.function.DoubleConsumer;

/** One request to a server, sent once. It needs nothing of Android, so any computer can try it. */
class HttpRequest {

    /** Why there is no answer, by the names that the page knows. */
    enum Failure {
        /** Nothing can have reached the server. */
        NOT_SENT,
        STOOD_STILL,
        BROKEN,
        STOPPED,
    }

    static class NoAnswer extends Exception {

        final Failure why;

        NoAnswer(Failure why, Exception cause) {
            super(why.name(), cause);
            this.why = why;
        }
    }

    static class Answer {

        final int status;
        final String type;
        final String text;
        /** In place of the text, when that is large or a file was wanted. */
        final File file;

        Answer(int status, String type, String text, File file) {
            this.status = status;
            this.type = type;
            this.text = text;
            this.file = file;
        }
    }

    private static final ScheduledExecutorService CLOCK = Executors.newSingleThreadScheduledExecutor();
    /** Counted instead of read from a clock, which goes on while Android holds up an app that was left. */
    private static final int TICKS_PER_SECOND = 4;
    private static final int STANDSTILL = 30 * TICKS_PER_SECOND;
    private static final int LIMIT_IN_ALL = 600 * TICKS_PER_SECOND;

    private static final int PIECE = 1 << 14;
    private static final int LARGE = 1 << 16;

    /** The body is one of these, or empty. */
    byte[] text = {};
    File file;

    boolean wantsFile;
    boolean followsRedirects;
    /** May stand still for longer, but has a limit in all. */
    boolean goesOn;
    /** Hears how much of the body is sent, from 0 to 1. */
    DoubleConsumer onProgress = sent -> {};

    /** Every status is an answer. Without one, it ends with `NoAnswer`. */
    final CompletableFuture<Answer> answer = new CompletableFuture<>();

    final String method;
    private final String url;
    private final Map<String, String> headers;
    private final File folder;

    private volatile HttpURLConnection connection;
    private volatile boolean isConnected;
    private int ticks;
    private final AtomicInteger ticksStill = new AtomicInteger();
    private long size;
    private volatile long sent;
    private long told;

    /** Answers that are files go into the folder. */
    HttpRequest(String method, String url, Map<String, String> headers, File folder) {
        this.method = method;
        this.url = url;
        this.headers = headers;
        this.folder = folder;
    }

    /** Takes as long as the network does. The answer may be given up before this returns. */
    void send() {
        long pause = 1000 / TICKS_PER_SECOND;
        ScheduledFuture<?> ticking = CLOCK.scheduleWithFixedDelay(this::tick, pause, pause, TimeUnit.MILLISECONDS);
        answer.whenComplete((received, failure) -> ticking.cancel(false));
        try (InputStream body = file == null ? new ByteArrayInputStream(text) : new FileInputStream(file)) {
            size = file == null ? text.length : file.length();
            connect();
            if (connection.getDoOutput()) {
                write(body);
            }
            Answer received = read();
            if (!answer.complete(received) && received.file != null) {
                received.file.delete();
            }
        } catch (IOException | RuntimeException failure) {
            end(Failure.BROKEN, failure);
        }
    }

    /** May come at any time, from any thread. */
    void stop() {
        end(Failure.STOPPED, null);
    }

    private synchronized void end(Failure why, Exception cause) {
        Failure known = isConnected || why == Failure.STOPPED ? why : Failure.NOT_SENT;
        answer.completeExceptionally(new NoAnswer(known, cause));
        if (connection != null) {
            // Nothing else ends what is being sent. It may have to wait itself.
            new Thread(connection::disconnect).start();
        }
    }

    private void tick() {
        if (sent > told) {
            told = sent;
            onProgress.accept((double) told / size);
        }
        ticks++;
        int still = ticksStill.incrementAndGet();
        if (goesOn && isConnected ? ticks > LIMIT_IN_ALL : still > STANDSTILL) {
            end(Failure.STOOD_STILL, null);
        }
    }

    private void connect() throws IOException {
        connection = (HttpURLConnection) new URL(url).openConnection();
        connection.setRequestMethod(method);
        connection.setUseCaches(false);
        connection.setInstanceFollowRedirects(followsRedirects);
        // Leaves time for a second address, as the first may be of a kind that the network doesn't carry.
        connection.setConnectTimeout(15_000);
        for (Map.Entry<String, String> header : headers.entrySet()) {
            connection.setRequestProperty(header.getKey(), header.getValue());
        }
        if (!method.equals("GET")) {
            connection.setDoOutput(true);
            // Also for an empty one: when a kept connection breaks, Android sends once more what has no fixed length.
            connection.setFixedLengthStreamingMode(size);
        }
        connection.connect();
        synchronized (this) {
            // Who was told that nothing is sent relies on it.
            if (answer.isDone()) {
                throw new IOException("Given up");
            }
            isConnected = true;
        }
        ticksStill.set(0);
    }

    private void write(InputStream body) throws IOException {
        byte[] piece = new byte[PIECE];
        try (OutputStream to = connection.getOutputStream()) {
            for (int length = body.read(piece); length >= 0; length = body.read(piece)) {
                to.write(piece, 0, length);
                sent += length;
                ticksStill.set(0);
            }
        }
        // Up to half a megabyte of it is still in the phone, and a poor network takes 16 kB a second.
        int secondsMore = (int) (Math.min(size, 1 << 19) / (1 << 14));
        ticksStill.set(-secondsMore * TICKS_PER_SECOND);
    }

    private Answer read() throws IOException {
        int status = connection.getResponseCode();
        if (status < 0) {
            throw new IOException("This isn't HTTP");
        }
        ticksStill.set(0);
        String type = connection.getContentType() == null ? "" : connection.getContentType();
        boolean isFile = wantsFile && status / 100 == 2 && !type.startsWith("text/");
        try (InputStream body = status < 400 ? connection.getInputStream() : connection.getErrorStream()) {
            byte[] start = new byte[LARGE];
            int length = 0;
            int more;
            // A refusal may have no body.
            while (body != null && length < LARGE && (more = body.read(start, length, LARGE - length)) >= 0) {
                length += more;
                ticksStill.set(0);
            }
            if (isFile || length == LARGE) {
                return new Answer(status, type, "", writeFile(start, length, body));
            }
            String text = new String(start, 0, length, StandardCharsets.UTF_8);
            return new Answer(status, type, text.startsWith("\uFEFF") ? text.substring(1) : text, null);
        }
    }

    private File writeFile(byte[] start, int length, InputStream rest) throws IOException {
        folder.mkdirs();
        File file = File.createTempFile("answer", "", folder);
        try (OutputStream to = new FileOutputStream(file)) {
            for (byte[] piece = start; length >= 0; length = rest.read(piece)) {
                to.write(piece, 0, length);
                ticksStill.set(0);
            }
            return file;
        } catch (IOException failure) {
            file.delete();
            throw failure;
        }
    }
}
