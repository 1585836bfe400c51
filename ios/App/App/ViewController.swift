import Capacitor

/// The web view, with the plugins that no package brings, or none that keeps to the consent.
class ViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(AppEventsPlugin())
        bridge?.registerPluginInstance(CodeScannerPlugin())
        bridge?.registerPluginInstance(MarketingPlugin())
        bridge?.registerPluginInstance(TrackingPermissionPlugin())
        bridge?.registerPluginInstance(WalletPassPlugin())
    }
}
