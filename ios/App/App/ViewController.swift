import Capacitor

/// The web view, with the two plugins that no package brings.
class ViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(TrackingPermissionPlugin())
        bridge?.registerPluginInstance(WalletPassPlugin())
    }
}
