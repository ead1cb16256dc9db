package vn.quenara2.app;

import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.google.firebase.messaging.FirebaseMessaging;

/** Takes back what the server reaches this phone by. The plugin for push messages answers before that is done. */
@CapacitorPlugin(name = "PushToken")
public class PushTokenPlugin extends Plugin {

    @PluginMethod
    public void delete(PluginCall call) {
        FirebaseMessaging.getInstance()
            .deleteToken()
            .addOnCompleteListener(deletion -> {
                if (deletion.isSuccessful()) {
                    call.resolve();
                } else {
                    call.reject("The token stays", deletion.getException());
                }
            });
    }
}
