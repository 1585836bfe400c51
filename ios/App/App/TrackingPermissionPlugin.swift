import AppTrackingTransparency
import Capacitor

/// What the visitor has told iOS about tracking. The numbers are the system's own.
@objc(TrackingPermissionPlugin)
class TrackingPermissionPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "TrackingPermissionPlugin"
    let jsName = "TrackingPermission"
    let pluginMethods = [
        CAPPluginMethod(name: "getPermission", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "requestPermission", returnType: CAPPluginReturnPromise)
    ]

    @objc func getPermission(_ call: CAPPluginCall) {
        answer(call, with: ATTrackingManager.trackingAuthorizationStatus)
    }

    @objc func requestPermission(_ call: CAPPluginCall) {
        ATTrackingManager.requestTrackingAuthorization { self.answer(call, with: $0) }
    }

    private func answer(_ call: CAPPluginCall, with status: ATTrackingManager.AuthorizationStatus) {
        call.resolve(["trackingPermission": Int(status.rawValue)])
    }
}
