package vn.quenara2.app;

import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.net.Uri;
import androidx.browser.customtabs.CustomTabsIntent;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Shows the page of a service that people sign in with, and gives the address that it leads back to. */
@CapacitorPlugin(name = "SignInPage")
public class SignInPagePlugin extends Plugin {

    private PluginCall waiting;

    @PluginMethod
    public void open(PluginCall call) {
        // Where the browser can, the page forgets who has signed in: it may be somebody else the next time.
        CustomTabsIntent page = new CustomTabsIntent.Builder().setEphemeralBrowsingEnabled(true).build();
        waiting = call;
        try {
            page.launchUrl(getActivity(), Uri.parse(call.getString("url")));
        } catch (ActivityNotFoundException failure) {
            waiting = null;
            call.reject("There is no browser", failure);
        }
    }

    @Override
    protected void handleOnNewIntent(Intent intent) {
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
