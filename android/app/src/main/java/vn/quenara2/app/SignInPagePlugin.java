package vn.quenara2.app;

import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.net.Uri;
import androidx.activity.result.ActivityResult;
import androidx.browser.customtabs.CustomTabsIntent;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * Shows the page of a service that people sign in with, and gives the address that it leads back to. Newer browsers hand it to
 * this app alone, as the page's result. With others it comes as a link, which another app could have claimed, too.
 */
@CapacitorPlugin(name = "SignInPage")
public class SignInPagePlugin extends Plugin {

    private PluginCall waiting;

    @PluginMethod
    public void open(PluginCall call) {
        // Where the browser can, the page forgets who has signed in: it may be somebody else the next time.
        Intent page = new CustomTabsIntent.Builder().setEphemeralBrowsingEnabled(true).build().intent;
        page.setData(Uri.parse(call.getString("url")));
        // What makes it an AuthTabIntent for browsers that know those
        page.putExtra("androidx.browser.auth.extra.LAUNCH_AUTH_TAB", true);
        page.putExtra("androidx.browser.auth.extra.REDIRECT_SCHEME", Uri.parse(call.getString("redirectUrl")).getScheme());
        waiting = call;
        try {
            startActivityForResult(call, page, "closed");
        } catch (ActivityNotFoundException failure) {
            waiting = null;
            call.reject("There is no browser", failure);
        }
    }

    @ActivityCallback
    private void closed(PluginCall call, ActivityResult result) {
        if (result.getData() != null) {
            receive(result.getData());
        }
    }

    @Override
    protected void handleOnNewIntent(Intent intent) {
        receive(intent);
    }

    private void receive(Intent intent) {
        Uri address = intent.getData();
        if (waiting != null && address != null && address.toString().startsWith(waiting.getString("redirectUrl"))) {
            answer(new JSObject().put("address", address.toString()));
        }
    }

    /** Comes after the address. Without one, the user has left the page. */
    @Override
    protected void handleOnResume() {
        if (waiting != null) {
            answer(new JSObject());
        }
    }

    private void answer(JSObject answer) {
        PluginCall call = waiting;
        waiting = null;
        call.resolve(answer);
    }
}
