package vn.quenara2.app;

import android.app.Service;
import android.content.Intent;
import android.os.IBinder;
import android.os.PowerManager;

/** Up to Android 13, see `StayAwake`. */
public class StayAwakeService extends Service {

    private PowerManager.WakeLock lock;

    @Override
    public void onCreate() {
        // Else a locked phone goes to sleep. For a job, Android sees to that.
        lock = getSystemService(PowerManager.class).newWakeLock(PowerManager.PARTIAL_WAKE_LOCK, "quenara2:uploads");
        lock.acquire();
    }

    @Override
    public int onStartCommand(Intent intent, int flags, int startId) {
        startForeground(StayAwake.ID, StayAwake.notification(this));
        // By its number: Android ends an app that stops what is just being started once more.
        StayAwake.runs(() -> stopSelf(startId));
        return START_NOT_STICKY;
    }

    @Override
    public void onDestroy() {
        lock.release();
    }

    @Override
    public IBinder onBind(Intent intent) {
        return null;
    }
}
