package vn.quenara2.app;

import android.app.Notification;
import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.app.job.JobInfo;
import android.app.job.JobScheduler;
import android.content.ComponentName;
import android.content.Context;
import android.content.Intent;
import android.os.Build;
import android.os.Handler;
import android.os.Looper;
import androidx.core.app.NotificationCompat;
import androidx.core.content.ContextCompat;
import java.util.HashSet;
import java.util.Set;

/**
 * Lets the app run on, with its network, when it is left while uploads are under way. Android wants a notification for that,
 * and a job that the user has begun or, up to Android 13, a service. These do nothing else: the uploads run beside them.
 */
final class StayAwake {

    /** Of the job and its notification. Libraries number theirs from 0 or 1 on. */
    static final int ID = 420_000;

    private static final String CHANNEL = "uploads";
    private static final long LONGEST = 10 * 60_000;
    /** What comes next, such as another photo, begins in this time. For an app that was left, Android wouldn't start anew. */
    private static final long PAUSE = 5_000;

    private static final Handler MAIN = new Handler(Looper.getMainLooper());
    private static final Set<String> requests = new HashSet<>();
    private static String notice;
    /** Ends the job or service that runs, if one does. */
    private static Runnable finish;

    private StayAwake() {}

    static synchronized void begin(Context context, String request, String words) {
        notice = words;
        requests.add(request);
        // The page may be gone before it sends it.
        MAIN.postDelayed(() -> end(request), LONGEST);
        if (finish != null) {
            return;
        }
        try {
            if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.UPSIDE_DOWN_CAKE) {
                JobInfo.Builder job = new JobInfo.Builder(ID, new ComponentName(context, StayAwakeJob.class));
                job.setUserInitiated(true).setRequiredNetworkType(JobInfo.NETWORK_TYPE_ANY);
                context.getSystemService(JobScheduler.class).schedule(job.build());
            } else {
                ContextCompat.startForegroundService(context, new Intent(context, StayAwakeService.class));
            }
        } catch (IllegalStateException refused) {
            // The app has been left before. Then the upload goes on for as long as Android lets it.
        }
    }

    /** Also waits for a request that follows an upload, such as the post that shows it. */
    static synchronized void prolong(String request) {
        if (finish != null) {
            requests.add(request);
        }
    }

    static synchronized void end(String request) {
        if (requests.remove(request)) {
            MAIN.postDelayed(StayAwake::rest, PAUSE);
        }
    }

    private static synchronized void rest() {
        if (finish != null && requests.isEmpty()) {
            finish.run();
            finish = null;
        }
    }

    static synchronized boolean isNeeded() {
        return !requests.isEmpty();
    }

    /** The job or service runs and can be ended by this, or, with null, runs no more. */
    static synchronized void runs(Runnable toFinish) {
        finish = toFinish;
    }

    static synchronized Notification notification(Context context) {
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
            NotificationChannel channel = new NotificationChannel(CHANNEL, notice, NotificationManager.IMPORTANCE_LOW);
            context.getSystemService(NotificationManager.class).createNotificationChannel(channel);
        }
        Intent app = context.getPackageManager().getLaunchIntentForPackage(context.getPackageName());
        return new NotificationCompat.Builder(context, CHANNEL)
            .setContentTitle(notice)
            .setContentIntent(PendingIntent.getActivity(context, 0, app, PendingIntent.FLAG_IMMUTABLE))
            .setSmallIcon(R.drawable.app_icon)
            .setColor(ContextCompat.getColor(context, R.color.primary))
            .setProgress(0, 0, true)
            .build();
    }
}
