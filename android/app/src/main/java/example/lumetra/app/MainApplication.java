package example.lumetra.app;

import android.app.Application;
import com.clevertap.android.sdk.ActivityLifecycleCallback;

public class MainApplication extends Application {
    @Override
    public void onCreate() {
        // The marketing service wants to see the first screen come up.
        if (!getString(R.string.clevertap_account_id).isEmpty()) ActivityLifecycleCallback.register(this);
        super.onCreate();
    }
}
