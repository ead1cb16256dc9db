package vn.quenara2.app;

import android.app.ActivityManager;
import android.content.Context;
import android.content.Intent;
import android.content.SharedPreferences;
import androidx.activity.result.ActivityResult;
import com.facebook.AccessToken;
import com.facebook.CallbackManager;
import com.facebook.FacebookCallback;
import com.facebook.FacebookException;
import com.facebook.FacebookSdk;
import com.facebook.login.LoginManager;
import com.facebook.login.LoginResult;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.Arrays;

/** Signs in with Facebook by its own library, which runs only for those who use it: from their first sign-in to the sign-out. */
@CapacitorPlugin(name = "Facebook")
public class FacebookPlugin extends Plugin {

    /** What the library knows the app by. Kept while somebody uses it. */
    private static SharedPreferences ids(Context context) {
        return context.getSharedPreferences("facebook", Context.MODE_PRIVATE);
    }

    private static void start(Context context, String appId, String clientToken, FacebookSdk.InitializeCallback then) {
        FacebookSdk.setApplicationId(appId);
        FacebookSdk.setClientToken(clientToken);
        FacebookSdk.sdkInitialize(context, then);
    }

    /** For those who use it, the library has to run before anything else: the system may restore its screens first. */
    static void startAgain(Context context) {
        SharedPreferences ids = ids(context);
        if (ids.contains("appId")) {
            start(context, ids.getString("appId", null), ids.getString("clientToken", null), null);
        }
    }

    /** Gives the token that Facebook has left here, or else asks for one. None when the user leaves its page. */
    @PluginMethod
    public void signIn(PluginCall call) {
        String appId = call.getString("appId");
        String clientToken = call.getString("clientToken");
        try {
            // The token that it has left is there only when this calls back.
            start(getContext(), appId, clientToken, () -> askUnlessKnown(call));
            ids(getContext()).edit().putString("appId", appId).putString("clientToken", clientToken).apply();
        } catch (RuntimeException failure) {
            call.reject("Facebook's library doesn't run", failure);
        }
    }

    private void askUnlessKnown(PluginCall call) {
        AccessToken known = AccessToken.getCurrentAccessToken();
        if (known != null && !known.isExpired()) {
            call.resolve(new JSObject().put("token", known.getToken()));
            return;
        }
        Intent page = LoginManager.getInstance()
            .createLogInActivityResultContract(null, null)
            .createIntent(getContext(), Arrays.asList("public_profile", "email"));
        startActivityForResult(call, page, "answered");
    }

    @ActivityCallback
    private void answered(PluginCall call, ActivityResult result) {
        CallbackManager answer = CallbackManager.Factory.create();
        LoginManager.getInstance()
            .registerCallback(
                answer,
                new FacebookCallback<LoginResult>() {
                    @Override
                    public void onSuccess(LoginResult login) {
                        call.resolve(new JSObject().put("token", login.getAccessToken().getToken()));
                    }

                    @Override
                    public void onCancel() {
                        call.resolve(new JSObject());
                    }

                    @Override
                    public void onError(FacebookException failure) {
                        call.reject("Facebook let nobody in", failure);
                    }
                }
            );
        answer.onActivityResult(FacebookSdk.getCallbackRequestCodeOffset(), result.getResultCode(), result.getData());
        if (AccessToken.getCurrentAccessToken() == null) {
            ids(getContext()).edit().clear().apply();
        }
        closeWayBack();
    }

    /**
     * Browsers lead back from Facebook's page by a screen of the library. As the app's task has no affinity, that one gets a
     * task of its own, which would stay among the recent apps as an empty one.
     */
    private void closeWayBack() {
        ActivityManager manager = (ActivityManager) getContext().getSystemService(Context.ACTIVITY_SERVICE);
        for (ActivityManager.AppTask task : manager.getAppTasks()) {
            if (task.getTaskInfo().baseIntent.getComponent().getClassName().startsWith("com.facebook.")) {
                task.finishAndRemoveTask();
            }
        }
    }

    @PluginMethod
    public void signOut(PluginCall call) {
        SharedPreferences ids = ids(getContext());
        if (ids.contains("appId")) {
            LoginManager.getInstance().logOut();
            ids.edit().clear().apply();
        }
        call.resolve();
    }
}
