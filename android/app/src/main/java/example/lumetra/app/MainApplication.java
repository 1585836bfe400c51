package example.lumetra.app;

import android.app.Application;
import com.clevertap.android.sdk.ActivityLifecycleCallback;
import com.clevertap.android.sdk.CleverTapAPI;

public class MainApplication extends Application {
    @Override
    public void onCreate() {
        if (!getString(R.string.clevertap_account_id).isEmpty()) startMarketing();
        super.onCreate();
    }

    private void startMarketing() {
        // Its server would get to know the device before anybody has agreed to anything.
        CleverTapAPI service = CleverTapAPI.getDefaultInstance(this);
        if (service != null) service.setOffline(true);
        // It wants to see the first screen come up.
        ActivityLifecycleCallback.register(this);
    }
}
