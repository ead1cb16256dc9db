package vn.quenara2.app;

import android.app.Application;

public class MainApplication extends Application {

    @Override
    public void onCreate() {
        super.onCreate();
        FacebookPlugin.startAgain(this);
    }
}
