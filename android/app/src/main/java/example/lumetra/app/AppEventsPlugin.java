package example.lumetra.app;

import android.os.Bundle;
import com.facebook.FacebookSdk;
import com.facebook.appevents.AppEventsLogger;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.Iterator;

/** Tells the social network which of its advertisements worked, from the visitor's consent on. */
@CapacitorPlugin(name = "AppEvents")
public class AppEventsPlugin extends Plugin {
    @PluginMethod
    public void setAdvertiserTracking(PluginCall call) {
        boolean isEnabled = call.getBoolean("isEnabled", false);
        // Without an account the kit has not started.
        if (FacebookSdk.isInitialized()) {
            FacebookSdk.setAutoInitEnabled(isEnabled);
            FacebookSdk.setAdvertiserIDCollectionEnabled(isEnabled);
        }
        call.resolve();
    }

    @PluginMethod
    public void logEvent(PluginCall call) {
        if (FacebookSdk.isInitialized()) {
            AppEventsLogger logger = AppEventsLogger.newLogger(getContext());
            Bundle parameters = toBundle(call.getObject("parameters", new JSObject()));
            Double valueToSum = call.getDouble("valueToSum");
            if (valueToSum == null) logger.logEvent(call.getString("event"), parameters);
            else logger.logEvent(call.getString("event"), valueToSum, parameters);
        }
        call.resolve();
    }

    private static Bundle toBundle(JSObject record) {
        Bundle bundle = new Bundle();
        for (Iterator<String> keys = record.keys(); keys.hasNext(); ) {
            String key = keys.next();
            Object value = record.opt(key);
            if (record.isNull(key)) continue;
            if (value instanceof Number) bundle.putDouble(key, ((Number) value).doubleValue());
            else bundle.putString(key, value.toString());
        }
        return bundle;
    }
}
