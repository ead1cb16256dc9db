package vn.quenara2.app;

import android.app.job.JobParameters;
import android.app.job.JobService;
import android.os.Build;
import androidx.annotation.RequiresApi;

/** From Android 14 on, see `StayAwake`. */
@RequiresApi(Build.VERSION_CODES.UPSIDE_DOWN_CAKE)
public class StayAwakeJob extends JobService {

    @Override
    public boolean onStartJob(JobParameters job) {
        if (!StayAwake.isNeeded()) {
            return false; // The app had ended meanwhile, and its uploads with it.
        }
        setNotification(job, StayAwake.ID, StayAwake.notification(this), JOB_END_NOTIFICATION_POLICY_REMOVE);
        StayAwake.runs(() -> jobFinished(job, false));
        return true;
    }

    /** Mostly because there is no network. With one, it starts again. */
    @Override
    public boolean onStopJob(JobParameters job) {
        StayAwake.runs(null);
        return StayAwake.isNeeded();
    }

    /** Uploads notice it by themselves. */
    @Override
    public void onNetworkChanged(JobParameters job) {}
}
