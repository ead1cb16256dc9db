package vn.quenara2.app;

import android.net.Uri;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.net.CookieHandler;
import java.nio.charset.StandardCharsets;
import java.util.HashMap;
import java.util.Iterator;
import java.util.Map;
import java.util.concurrent.ConcurrentHashMap;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;

/** Asks servers for the page. A web page may only read what they allow to its site, and stops with the app. */
@CapacitorPlugin(name = "Requests")
public class RequestsPlugin extends Plugin {

    /** All plugins share one thread, which mustn't wait for the network. */
    private final ExecutorService workers = Executors.newCachedThreadPool();
    private final Map<String, HttpRequest> underWay = new ConcurrentHashMap<>();
    /** Holds what is too large for the way between page and phone. */
    private File folder;

    @Override
    public void load() {
        // The shell lends the web view's cookies to every connection of the app. They would outlive a sign-out.
        CookieHandler.setDefault(null);
        // Nobody waits any more for what an earlier page has begun.
        folder = new File(getContext().getCacheDir(), "requests");
        File[] left = folder.listFiles();
        if (left != null) {
            for (File file : left) {
                file.delete();
            }
        }
    }

    @PluginMethod
    public void stayAwake(PluginCall call) {
        StayAwake.begin(getContext(), call.getString("id"), call.getString("notice"));
        call.resolve();
    }

    @PluginMethod
    public void send(PluginCall call) {
        String id = call.getString("id");
        HttpRequest request = new HttpRequest(call.getString("method"), call.getString("url"), headersOf(call), folder);
        request.text = call.getString("text", "").getBytes(StandardCharsets.UTF_8);
        request.file = fileOf(call);
        request.wantsFile = call.getBoolean("wantsFile", false);
        request.followsRedirects = call.getBoolean("follows", false);
        request.goesOn = call.getBoolean("goesOn", false);
        request.onProgress = sent -> notifyListeners("progress", new JSObject().put("id", id).put("sent", sent));
        request.answer.whenComplete((answer, failure) -> {
            if (answer != null) {
                call.resolve(describe(answer));
            } else {
                call.reject("There is no answer", failure.getMessage());
            }
            underWay.remove(id);
            StayAwake.end(id);
            if (request.file != null) {
                request.file.delete();
            }
        });
        underWay.put(id, request);
        // Not for what is only read, which may happen again and again.
        if (!request.method.equals("GET")) {
            StayAwake.prolong(id);
        }
        workers.execute(request::send);
    }

    @PluginMethod
    public void stop(PluginCall call) {
        String id = call.getString("id");
        HttpRequest request = underWay.get(id);
        if (request != null) {
            request.stop();
        }
        // It may have ended before it was sent.
        StayAwake.end(id);
        call.resolve();
    }

    @PluginMethod
    public void forget(PluginCall call) {
        fileOf(call).delete();
        call.resolve();
    }

    /** The page goes, too, and with it who waits for uploads. Shorter requests may still arrive. */
    @Override
    protected void handleOnDestroy() {
        for (HttpRequest request : underWay.values()) {
            if (request.goesOn) {
                request.stop();
            }
        }
    }

    private static Map<String, String> headersOf(PluginCall call) {
        JSObject given = call.getObject("headers");
        Map<String, String> headers = new HashMap<>();
        for (Iterator<String> names = given.keys(); names.hasNext(); ) {
            String name = names.next();
            headers.put(name, given.getString(name));
        }
        return headers;
    }

    /** Only the name counts, so that nothing outside the folder is ever sent or deleted. */
    private File fileOf(PluginCall call) {
        String address = call.getString("file");
        return address == null ? null : new File(folder, new File(Uri.parse(address).getPath()).getName());
    }

    private static JSObject describe(HttpRequest.Answer answer) {
        JSObject data = new JSObject().put("status", answer.status).put("type", answer.type);
        return answer.file == null ? data.put("text", answer.text) : data.put("file", Uri.fromFile(answer.file).toString());
    }
}
