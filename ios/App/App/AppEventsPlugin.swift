import Capacitor
import FacebookCore

/// Tells the social network which of its advertisements worked, from the visitor's consent on.
@objc(AppEventsPlugin)
class AppEventsPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "AppEventsPlugin"
    let jsName = "AppEvents"
    let pluginMethods = [
        CAPPluginMethod(name: "setAdvertiserTracking", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "logEvent", returnType: CAPPluginReturnPromise)
    ]
    private var isStarted = false

    @objc func setAdvertiserTracking(_ call: CAPPluginCall) {
        let isEnabled = call.getBool("isEnabled") ?? false
        DispatchQueue.main.async {
            if isEnabled { self.start() }
            if self.isStarted {
                Settings.shared.isAdvertiserTrackingEnabled = isEnabled
                Settings.shared.isAdvertiserIDCollectionEnabled = isEnabled
            }
            call.resolve()
        }
    }

    @objc func logEvent(_ call: CAPPluginCall) {
        let name = AppEvents.Name(call.getString("event") ?? "")
        var parameters: [AppEvents.ParameterName: Any] = [:]
        for (key, value) in call.getObject("parameters") ?? [:] {
            // The kit takes texts and numbers.
            parameters[AppEvents.ParameterName(key)] = value is NSNumber ? value : "\(value)"
        }
        let valueToSum = call.getDouble("valueToSum")
        DispatchQueue.main.async {
            self.start()
            if self.isStarted, let valueToSum = valueToSum {
                AppEvents.shared.logEvent(name, valueToSum: valueToSum, parameters: parameters)
            } else if self.isStarted {
                AppEvents.shared.logEvent(name, parameters: parameters)
            }
            call.resolve()
        }
    }

    /// Without an account it stays away.
    private func start() {
        let account = Bundle.main.object(forInfoDictionaryKey: "FacebookAppID") as? String ?? ""
        if isStarted || account.isEmpty { return }
        ApplicationDelegate.shared.initializeSDK()
        isStarted = true
    }
}
