package example.lumetra.app;

import android.content.Intent;
import android.os.Bundle;
import com.clevertap.android.sdk.CleverTapAPI;
import com.clevertap.android.sdk.InAppNotificationListener;
import com.clevertap.android.sdk.inapp.CTInAppNotification;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.HashMap;
import java.util.Iterator;
import java.util.Map;

/** Tells the marketing service what the app says, and the app what visitors do with its messages. */
@CapacitorPlugin(name = "Marketing")
public class MarketingPlugin extends Plugin implements InAppNotificationListener {
    /** The service's own mark on a message that was tapped. */
    private static final String PUSH_MARK = "wzrk_pn";

    /** Missing without an account. */
    private CleverTapAPI service;

    @Override
    public void load() {
        if (getContext().getString(R.string.clevertap_account_id).isEmpty()) return;
        CleverTapAPI.setDebugLevel(0);
        service = CleverTapAPI.getDefaultInstance(getContext());
        if (service != null) service.setInAppNotificationListener(this);
    }

    /** Also brings the intent that has started the app. */
    @Override
    protected void handleOnNewIntent(Intent intent) {
        Bundle extras = intent.getExtras();
        if (extras == null || !extras.containsKey(PUSH_MARK)) return;
        JSObject push = new JSObject();
        for (String key : extras.keySet()) {
            Object value = extras.get(key);
            if (value != null) push.put(key, value.toString());
        }
        // An activity that comes back has the same intent.
        intent.removeExtra(PUSH_MARK);
        notifyListeners("push", push, true);
    }

    @PluginMethod
    public void notifyDeviceReady(PluginCall call) {
        if (service != null) {
            CleverTapAPI.setAppForeground(true);
            CleverTapAPI.onActivityResumed(getActivity());
        }
        call.resolve();
    }

    @PluginMethod
    public void createChannel(PluginCall call) {
        if (service != null) {
            CleverTapAPI.createNotificationChannel(
                getContext(),
                call.getString("id"),
                call.getString("name"),
                call.getString("description"),
                call.getInt("importance", 0),
                false
            );
        }
        call.resolve();
    }

    /** On Android the service registers the device by itself. */
    @PluginMethod
    public void registerPush(PluginCall call) {
        call.resolve();
    }

    @PluginMethod
    public void login(PluginCall call) {
        if (service != null) service.onUserLogin(toMap(call.getObject("profile", new JSObject())));
        call.resolve();
    }

    @PluginMethod
    public void setProfile(PluginCall call) {
        if (service != null) service.pushProfile(toMap(call.getObject("profile", new JSObject())));
        call.resolve();
    }

    @PluginMethod
    public void recordEvent(PluginCall call) {
        JSObject properties = call.getObject("properties");
        if (service != null && properties == null) service.pushEvent(call.getString("name"));
        if (service != null && properties != null) service.pushEvent(call.getString("name"), toMap(properties));
        call.resolve();
    }

    @PluginMethod
    public void setOptOut(PluginCall call) {
        if (service != null) service.setOptOut(call.getBoolean("isOut", false));
        call.resolve();
    }

    @PluginMethod
    public void goOnline(PluginCall call) {
        if (service != null) service.setOffline(false);
        call.resolve();
    }

    @Override
    public boolean beforeShow(Map<String, Object> extras) {
        return true;
    }

    @Override
    public void onShow(CTInAppNotification notification) {}

    @Override
    public void onDismissed(Map<String, Object> extras, Map<String, Object> actionExtras) {
        notifyListeners("inAppDismissed", new JSObject());
    }

    /** The service takes texts, numbers and truth values. */
    private static Map<String, Object> toMap(JSObject record) {
        Map<String, Object> map = new HashMap<>();
        for (Iterator<String> keys = record.keys(); keys.hasNext(); ) {
            String key = keys.next();
            Object value = record.opt(key);
            if (record.isNull(key)) continue;
            map.put(key, value instanceof Number || value instanceof Boolean ? value : value.toString());
        }
        return map;
    }
}
