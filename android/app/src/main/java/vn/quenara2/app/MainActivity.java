package vn.quenara2.app;

import android.content.Intent;
import android.os.Build;
import android.os.Bundle;
import android.view.WindowManager;
import android.webkit.RenderProcessGoneDetail;
import android.webkit.WebView;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.WebViewListener;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        // Opened from the list of recent apps, or after the system has closed it in the background, it would get the link or
        // message that once launched it again. A new one still comes, to onNewIntent.
        if (savedInstanceState != null || (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
            setIntent(new Intent(Intent.ACTION_MAIN));
        }
        registerPlugin(AppSettingsPlugin.class);
        registerPlugin(FacebookPlugin.class);
        registerPlugin(PhotoSaverPlugin.class);
        registerPlugin(PhotoThumbnailsPlugin.class);
        registerPlugin(ProvincePlugin.class);
        registerPlugin(PushTokenPlugin.class);
        registerPlugin(RequestsPlugin.class);
        registerPlugin(SignInPagePlugin.class);
        registerPlugin(WebFramePlugin.class);
        bridgeBuilder.addWebViewListener(new WebViewListener() {
            /** In older web views, a foreign page that crashes takes the app's own along, which then starts anew. */
            @Override
            public boolean onRenderProcessGone(WebView view, RenderProcessGoneDetail detail) {
                if (detail.didCrash()) {
                    recreate();
                }
                return detail.didCrash(); // else the phone needs the room, and ends the app as well
            }
        });
        super.onCreate(savedInstanceState);
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.O) {
            // Android 7 draws its buttons white, and the shell leaves white behind them. This makes it darker.
            getWindow().addFlags(WindowManager.LayoutParams.FLAG_TRANSLUCENT_NAVIGATION);
        }
        if (getBridge() != null) {
            // The app's texts keep their size, whatever the system's font size is.
            getBridge().getWebView().getSettings().setTextZoom(100);
        }
    }

    /** The shell hands the intent that launched the app over here, too. */
    @Override
    protected void onNewIntent(Intent intent) {
        // A web page can put anything beside a link that it opens in the app, and so pose as a tapped notification.
        if (intent.getData() != null) {
            intent.replaceExtras((Bundle) null);
        }
        super.onNewIntent(intent);
    }
}
