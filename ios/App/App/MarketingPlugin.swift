import Capacitor
import CleverTapSDK
import UIKit
import UserNotifications

/// Tells the marketing service what the app says, and the app what visitors do with its messages.
@objc(MarketingPlugin)
class MarketingPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "MarketingPlugin"
    let jsName = "Marketing"
    let pluginMethods = [
        CAPPluginMethod(name: "notifyDeviceReady", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "createChannel", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "registerPush", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "login", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "setProfile", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "recordEvent", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "setOptOut", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "goOnline", returnType: CAPPluginReturnPromise)
    ]

    /// Missing without an account.
    private var service: CleverTap?

    override func load() {
        // Otherwise the plugin that asks for the permission would hear of them.
        bridge?.notificationRouter.pushNotificationHandler = self
        guard let account = Bundle.main.object(forInfoDictionaryKey: "CleverTapAccountID") as? String,
              !account.isEmpty else { return }
        CleverTap.setDebugLevel(0)
        service = CleverTap.sharedInstance()
        // Its server would get to know the device before anybody has agreed to anything.
        service?.setOffline(true)
        service?.setInAppNotificationDelegate(self)
        NotificationCenter.default.addObserver(self, selector: #selector(takeToken),
                                               name: .capacitorDidRegisterForRemoteNotifications,
                                               object: nil)
    }

    /// The service has been there since the plugin was loaded.
    @objc func notifyDeviceReady(_ call: CAPPluginCall) {
        call.resolve()
    }

    /// iOS has no channels.
    @objc func createChannel(_ call: CAPPluginCall) {
        call.resolve()
    }

    @objc func registerPush(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            UIApplication.shared.registerForRemoteNotifications()
            call.resolve()
        }
    }

    @objc func login(_ call: CAPPluginCall) {
        service?.onUserLogin(call.getObject("profile") ?? [:])
        call.resolve()
    }

    @objc func setProfile(_ call: CAPPluginCall) {
        service?.profilePush(call.getObject("profile") ?? [:])
        call.resolve()
    }

    @objc func recordEvent(_ call: CAPPluginCall) {
        let name = call.getString("name") ?? ""
        if let properties = call.getObject("properties") {
            service?.recordEvent(name, withProps: properties)
        } else {
            service?.recordEvent(name)
        }
        call.resolve()
    }

    @objc func setOptOut(_ call: CAPPluginCall) {
        service?.setOptOut(call.getBool("isOut") ?? false)
        call.resolve()
    }

    @objc func goOnline(_ call: CAPPluginCall) {
        service?.setOffline(false)
        call.resolve()
    }

    @objc private func takeToken(_ notification: Notification) {
        if let token = notification.object as? Data { service?.setPushToken(token) }
    }
}

extension MarketingPlugin: NotificationHandlerProtocol {
    func willPresent(notification: UNNotification) -> UNNotificationPresentationOptions {
        return [.banner, .list, .sound]
    }

    func didReceive(response: UNNotificationResponse) {
        guard response.actionIdentifier != UNNotificationDismissActionIdentifier else { return }
        let push = response.notification.request.content.userInfo
        service?.recordNotificationClickedEvent(withData: push)
        notifyListeners("push", data: JSTypes.coerceDictionaryToJSObject(push) ?? [:], retainUntilConsumed: true)
    }
}

extension MarketingPlugin: CleverTapInAppNotificationDelegate {
    func inAppNotificationDismissed(withExtras extras: [AnyHashable: Any]!,
                                    andActionExtras actionExtras: [AnyHashable: Any]!) {
        notifyListeners("inAppDismissed", data: [:])
    }
}
