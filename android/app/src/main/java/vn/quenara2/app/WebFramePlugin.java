package vn.quenara2.app;

import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.graphics.Bitmap;
import android.graphics.Color;
import android.net.Uri;
import android.net.http.SslError;
import android.os.Message;
import android.view.View;
import android.view.ViewGroup;
import android.view.WindowInsets;
import android.webkit.ConsoleMessage;
import android.webkit.CookieManager;
import android.webkit.GeolocationPermissions;
import android.webkit.PermissionRequest;
import android.webkit.RenderProcessGoneDetail;
import android.webkit.SslErrorHandler;
import android.webkit.URLUtil;
import android.webkit.ValueCallback;
import android.webkit.WebChromeClient;
import android.webkit.WebResourceError;
import android.webkit.WebResourceRequest;
import android.webkit.WebSettings;
import android.webkit.WebStorage;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import android.widget.FrameLayout;
import androidx.activity.result.ActivityResultLauncher;
import androidx.activity.result.contract.ActivityResultContracts.GetMultipleContents;
import androidx.activity.result.contract.ActivityResultContracts.StartActivityForResult;
import androidx.webkit.Profile;
import androidx.webkit.ProfileStore;
import androidx.webkit.WebMessageCompat;
import androidx.webkit.WebViewCompat;
import androidx.webkit.WebViewFeature;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.URL;
import java.util.ArrayList;
import java.util.Arrays;
import java.util.Collections;
import java.util.HashMap;
import java.util.List;
import java.util.Map;
import java.util.function.Consumer;

/**
 * Foreign pages above the app's own, at the places that it gives. They can't reach the app and open no other one: they tell
 * what they want, and the app decides.
 */
@CapacitorPlugin(name = "WebFrame")
public class WebFramePlugin extends Plugin {

    /** Where sites keep what they know of their visitor. Older web views have one place for the whole app. */
    private static final String PROFILE = "frames";

    /** Older web views can't forget what sites keep by these two. Sites can do without, as they have to in many apps. */
    private static final String LEAVE_NO_WORKERS = "delete Navigator.prototype.serviceWorker; delete window.caches;";

    /** Tells what a page says to its own window, as it would to a page around it. */
    private static final String RELAY = """
    if (self === top) addEventListener("message", ({ data, origin }) => {
      if (origin === location.origin) appFrame.postMessage(JSON.stringify(data));
    });
    """;

    /** Addresses that are no page of the web, but lead nowhere else either. */
    private static final List<String> OWN_SCHEMES = Arrays.asList("about", "blob", "data", "javascript");

    private static final int LONGEST_WAIT = 30_000;

    private final Map<String, Frame> frames = new HashMap<>();
    private boolean isAppLeft;

    private ActivityResultLauncher<Intent> fileChooser;
    private ValueCallback<Uri[]> chosenFiles;

    @Override
    public void load() {
        fileChooser = getBridge().registerForActivityResult(new StartActivityForResult(), result -> {
            List<Uri> files = new GetMultipleContents().parseResult(result.getResultCode(), result.getData());
            giveFiles(files.isEmpty() ? null : files.toArray(new Uri[0]));
        });
    }

    @PluginMethod
    public void open(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            Frame frame = new Frame(call.getString("id"));
            frames.put(frame.id, frame);
            ViewGroup around = (ViewGroup) getBridge().getWebView().getParent();
            around.addView(frame, ViewGroup.LayoutParams.MATCH_PARENT, ViewGroup.LayoutParams.MATCH_PARENT);
            frame.place(call);
            Page first = frame.addPage();
            if (call.getBoolean("listens", false)) {
                first.listen();
            }
            first.loadUrl(call.getString("url"));
            call.resolve();
        });
    }

    @PluginMethod
    public void place(PluginCall call) {
        with(call, frame -> frame.place(call));
    }

    @PluginMethod
    public void setVisible(PluginCall call) {
        with(call, frame -> {
            frame.setVisibility(call.getBoolean("visible", true) ? View.VISIBLE : View.INVISIBLE);
            frame.pauseWhatIsHidden();
        });
    }

    @PluginMethod
    public void back(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            Frame frame = frames.get(call.getString("id"));
            call.resolve(new JSObject().put("wentBack", frame != null && frame.closeWindow(frame.top())));
        });
    }

    @PluginMethod
    public void close(PluginCall call) {
        with(call, Frame::close);
    }

    @PluginMethod
    public void answer(PluginCall call) {
        with(call, frame -> {
            Consumer<Boolean> answer = frame.questions.remove(call.getString("question"));
            if (answer != null) {
                answer.accept(call.getBoolean("allowed", false));
            }
        });
    }

    @PluginMethod
    public void forget(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            File[] files = downloads().listFiles();
            for (File file : files == null ? new File[0] : files) {
                file.delete();
            }
            // Only a view can empty the cache, for all that share its profile.
            Page any = new Page(new Frame(null));
            any.clearCache(true);
            any.destroy();
            Profile profile = profile();
            (profile == null ? WebStorage.getInstance() : profile.getWebStorage()).deleteAllData();
            cookies().removeAllCookies(null);
            cookies().flush();
            call.resolve();
        });
    }

    /** All views belong to the main thread. What is asked of a frame that is gone is done. */
    private void with(PluginCall call, Consumer<Frame> work) {
        getBridge().executeOnMainThread(() -> {
            Frame frame = frames.get(call.getString("id"));
            if (frame != null) {
                work.accept(frame);
            }
            call.resolve();
        });
    }

    /** Called when the app's own page loads anew, which then no longer knows of its frames. */
    @Override
    public void removeAllListeners() {
        super.removeAllListeners();
        closeAll();
    }

    @Override
    protected void handleOnDestroy() {
        closeAll();
    }

    private void closeAll() {
        new ArrayList<>(frames.values()).forEach(Frame::close);
    }

    @Override
    protected void handleOnStop() {
        isAppLeft = true;
        frames.values().forEach(Frame::pauseWhatIsHidden);
    }

    @Override
    protected void handleOnStart() {
        isAppLeft = false;
        frames.values().forEach(Frame::pauseWhatIsHidden);
    }

    private static Profile profile() {
        boolean isThere = WebViewFeature.isFeatureSupported(WebViewFeature.MULTI_PROFILE);
        return isThere ? ProfileStore.getInstance().getOrCreateProfile(PROFILE) : null;
    }

    private static CookieManager cookies() {
        Profile profile = profile();
        return profile == null ? CookieManager.getInstance() : profile.getCookieManager();
    }

    private File downloads() {
        return new File(getContext().getCacheDir(), "downloads");
    }

    /** A page's field stays dead until it gets an answer, and takes only one. */
    private void giveFiles(Uri[] files) {
        ValueCallback<Uri[]> waiting = chosenFiles;
        chosenFiles = null;
        if (waiting != null) {
            waiting.onReceiveValue(files);
        }
    }

    /** A page, and over it the windows that it has opened. */
    private class Frame extends FrameLayout {

        final String id;
        final Map<String, Consumer<Boolean>> questions = new HashMap<>();
        private int nextQuestion;

        Frame(String id) {
            super(getActivity());
            this.id = id;
        }

        /** The shell makes room for the keyboard. Web views that hear of it would do so once more. */
        @Override
        public WindowInsets dispatchApplyWindowInsets(WindowInsets insets) {
            return insets;
        }

        void place(PluginCall call) {
            MarginLayoutParams place = (MarginLayoutParams) getLayoutParams();
            place.setMargins(pixels(call, "left"), pixels(call, "top"), pixels(call, "right"), pixels(call, "bottom"));
            setLayoutParams(place);
        }

        private int pixels(PluginCall call, String edge) {
            return Math.round(call.getFloat(edge, 0f) * getResources().getDisplayMetrics().density);
        }

        Page top() {
            return (Page) getChildAt(getChildCount() - 1);
        }

        Page addPage() {
            Page page = new Page(this);
            addView(page);
            pauseWhatIsHidden();
            return page;
        }

        /** False for the page that the app itself has opened. */
        boolean closeWindow(WebView window) {
            if (indexOfChild(window) < 1) {
                return false;
            }
            removeView(window);
            window.destroy();
            pauseWhatIsHidden();
            tellWhoseItIs();
            return true;
        }

        /** Some windows only lead to a file, or to another app. */
        void closeIfEmpty(Page window) {
            if (window.address == null) {
                closeWindow(window);
            }
        }

        void close() {
            frames.remove(id);
            ((ViewGroup) getParent()).removeView(this);
            while (getChildCount() > 0) {
                Page page = top();
                removeView(page);
                page.destroy();
            }
        }

        void pauseWhatIsHidden() {
            for (int i = 0; i < getChildCount(); i++) {
                WebView page = (WebView) getChildAt(i);
                page.setVisibility(page == top() ? VISIBLE : INVISIBLE);
                if (page == top() && getVisibility() == VISIBLE && !isAppLeft) {
                    page.onResume();
                } else {
                    page.onPause();
                }
            }
        }

        void tell(String event, JSObject data) {
            notifyListeners(event, data.put("id", id));
        }

        void tellWhoseItIs() {
            tell("shows", new JSObject().put("address", top().address));
        }

        void ask(String site, String what, Consumer<Boolean> answer) {
            String question = String.valueOf(nextQuestion++);
            questions.put(question, answer);
            tell("asks", new JSObject().put("question", question).put("site", site).put("what", what));
        }
    }

    private class Page extends WebView {

        private final Frame frame;
        /** Of what it shows; nothing while that has none. */
        private String address;

        Page(Frame frame) {
            super(getActivity());
            this.frame = frame;
            if (profile() != null) {
                WebViewCompat.setProfile(this, PROFILE); // before all else
            }
            WebSettings settings = getSettings();
            settings.setJavaScriptEnabled(true);
            settings.setDomStorageEnabled(true);
            settings.setMediaPlaybackRequiresUserGesture(false);
            settings.setSupportMultipleWindows(true);
            settings.setUseWideViewPort(true);
            settings.setLoadWithOverviewMode(true);
            settings.setBuiltInZoomControls(true);
            settings.setDisplayZoomControls(false);
            settings.setTextZoom(100);
            settings.setAllowFileAccess(false);
            settings.setAllowContentAccess(false);
            settings.setSaveFormData(false); // which Android 7 would offer to the next visitor
            WebViewCompat.addDocumentStartJavaScript(this, LEAVE_NO_WORKERS, Collections.singleton("*"));
            setWebViewClient(new Loading(frame));
            setWebChromeClient(new Wishes(frame));
            setDownloadListener((url, agent, disposition, type, size) -> fetch(url, agent, disposition, type));
            setBackgroundColor(Color.TRANSPARENT); // until there is something to see, the app shows that it loads
        }

        /** Only the phone's word for where a message comes from counts: any frame in the page can send one. */
        void listen() {
            WebViewCompat.addWebMessageListener(
                this,
                "appFrame",
                Collections.singleton("*"),
                (view, message, origin, isMainFrame, reply) -> {
                    if (isMainFrame && message.getType() == WebMessageCompat.TYPE_STRING) {
                        frame.tell("posted", new JSObject().put("data", message.getData()).put("origin", origin.toString()));
                    }
                }
            );
            WebViewCompat.addDocumentStartJavaScript(this, RELAY, Collections.singleton("*"));
        }

        private void fetch(String url, String agent, String disposition, String type) {
            frame.tell("downloads", new JSObject());
            // Android knows an ending for this type, which says nothing.
            String known = "application/octet-stream".equals(type) ? null : type;
            File file = new File(downloads(), URLUtil.guessFileName(url, disposition, known));
            String cookie = cookies().getCookie(url);
            new Thread(() -> {
                JSObject answer = new JSObject();
                try {
                    download(url, agent, cookie, file);
                    answer.put("path", file.getPath());
                } catch (IOException | RuntimeException failure) {
                    file.delete();
                }
                getBridge().executeOnMainThread(() -> frame.tell("downloaded", answer));
            }).start();
            frame.closeIfEmpty(this);
        }
    }

    private static void download(String url, String agent, String cookie, File file) throws IOException {
        HttpURLConnection connection = (HttpURLConnection) new URL(url).openConnection();
        connection.setConnectTimeout(LONGEST_WAIT);
        connection.setReadTimeout(LONGEST_WAIT);
        connection.setRequestProperty("User-Agent", agent);
        if (cookie != null) {
            connection.setRequestProperty("Cookie", cookie);
        }
        // The web view has followed them before. Now they would take the cookies along to other sites.
        connection.setInstanceFollowRedirects(false);
        if (connection.getResponseCode() != HttpURLConnection.HTTP_OK) {
            throw new IOException("This is no file");
        }
        file.getParentFile().mkdirs();
        file.delete(); // another app may still show the last one of this name
        byte[] piece = new byte[1 << 16];
        try (InputStream from = connection.getInputStream(); OutputStream to = new FileOutputStream(file)) {
            for (int length = from.read(piece); length >= 0; length = from.read(piece)) {
                to.write(piece, 0, length);
            }
        }
    }

    /** Follows what a page shows, and keeps it from leaving the web. */
    private class Loading extends WebViewClient {

        private final Frame frame;

        Loading(Frame frame) {
            this.frame = frame;
        }

        /** Isn't asked about forms that a page sends. */
        @Override
        public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
            String address = request.getUrl().toString();
            if (URLUtil.isNetworkUrl(address)) {
                frame.tell("starts", new JSObject().put("address", address));
                return false;
            }
            if (OWN_SCHEMES.contains(request.getUrl().getScheme())) {
                return false;
            }
            // Advertisements in a page would open other apps by themselves.
            if (request.isForMainFrame() || request.hasGesture()) {
                frame.tell("link", new JSObject().put("address", address));
            }
            if (request.isForMainFrame()) {
                getBridge().executeOnMainThread(() -> frame.closeIfEmpty((Page) view));
            }
            return true;
        }

        @Override
        public void onPageStarted(WebView view, String url, Bitmap icon) {
            if (URLUtil.isNetworkUrl(url)) {
                frame.tell("starts", new JSObject().put("address", url));
            }
        }

        /** The first to come once another page has taken the place of the last. */
        @Override
        public void doUpdateVisitedHistory(WebView view, String url, boolean isReload) {
            ((Page) view).address = "about:blank".equals(url) ? null : url;
            frame.tellWhoseItIs();
        }

        @Override
        public void onPageCommitVisible(WebView view, String url) {
            view.setBackgroundColor(Color.WHITE);
        }

        /** Also comes for a window that another page writes into. */
        @Override
        public void onPageFinished(WebView view, String url) {
            view.setBackgroundColor(Color.WHITE);
        }

        /** Also comes when a page's end is missing, which then shows all the same. */
        @Override
        public void onReceivedError(WebView view, WebResourceRequest request, WebResourceError error) {
            boolean hasNoPage = ((Page) view).address == null || error.getErrorCode() == ERROR_HOST_LOOKUP;
            if (request.isForMainFrame() && hasNoPage) {
                frame.tell("failed", new JSObject());
            }
        }

        /** What is cancelled is no error to the web view: a page without a valid certificate would just stay white. */
        @Override
        public void onReceivedSslError(WebView view, SslErrorHandler handler, SslError error) {
            handler.cancel();
            if (((Page) view).address == null) {
                frame.tell("failed", new JSObject());
            }
        }

        /** Unless it is handled, the app ends as well. */
        @Override
        public boolean onRenderProcessGone(WebView view, RenderProcessGoneDetail detail) {
            frame.tell("failed", new JSObject());
            if (frames.containsValue(frame)) {
                frame.close();
            }
            return true;
        }
    }

    /** Answers what a page wants besides pages. Dialogs of pages show by themselves, with the name of their site. */
    private class Wishes extends WebChromeClient {

        private final Frame frame;

        Wishes(Frame frame) {
            this.frame = frame;
        }

        @Override
        public boolean onCreateWindow(WebView view, boolean isDialog, boolean isUserGesture, Message wish) {
            Page window = frame.addPage();
            frame.tellWhoseItIs();
            ((WebView.WebViewTransport) wish.obj).setWebView(window);
            wish.sendToTarget();
            return true;
        }

        @Override
        public void onCloseWindow(WebView window) {
            frame.closeWindow(window);
        }

        @Override
        public void onGeolocationPermissionsShowPrompt(String site, GeolocationPermissions.Callback callback) {
            frame.ask(site, "position", isAllowed -> callback.invoke(site, isAllowed, false));
        }

        @Override
        public void onPermissionRequest(PermissionRequest request) {
            String[] wanted = request.getResources();
            if (!Arrays.equals(wanted, new String[] { PermissionRequest.RESOURCE_VIDEO_CAPTURE })) {
                request.deny();
                return;
            }
            frame.ask(request.getOrigin().toString(), "camera", isAllowed -> {
                if (isAllowed) {
                    request.grant(wanted);
                } else {
                    request.deny();
                }
            });
        }

        @Override
        public boolean onShowFileChooser(WebView view, ValueCallback<Uri[]> chosen, FileChooserParams params) {
            giveFiles(null);
            chosenFiles = chosen;
            Intent choice = params.createIntent();
            // Older web views take an ending such as ".pdf" for a type, and forget that there may be several.
            if (choice.getType() != null && !choice.getType().contains("/")) {
                choice.setType("*/*");
            }
            if (params.getMode() == FileChooserParams.MODE_OPEN_MULTIPLE) {
                choice.putExtra(Intent.EXTRA_ALLOW_MULTIPLE, true);
            }
            try {
                fileChooser.launch(choice);
            } catch (ActivityNotFoundException failure) {
                giveFiles(null);
            }
            return true;
        }

        /** What a page writes there may be a secret, which the phone would log. */
        @Override
        public boolean onConsoleMessage(ConsoleMessage message) {
            return true;
        }
    }
}
