import Capacitor
import PassKit

/// Offers a ticket to the wallet.
@objc(WalletPassPlugin)
class WalletPassPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "WalletPassPlugin"
    let jsName = "WalletPass"
    let pluginMethods = [CAPPluginMethod(name: "add", returnType: CAPPluginReturnPromise)]

    @objc func add(_ call: CAPPluginCall) {
        guard let address = call.getString("url"), let url = URL(string: address) else {
            call.reject("The pass has no address")
            return
        }
        URLSession.shared.dataTask(with: url) { data, _, error in
            // Its sheet may be made on the main thread only.
            DispatchQueue.main.async {
                guard let data = data, let pass = try? PKPass(data: data),
                      let sheet = PKAddPassesViewController(pass: pass),
                      let page = self.bridge?.viewController else {
                    call.reject("The pass could not be read", nil, error)
                    return
                }
                page.present(sheet, animated: true) { call.resolve() }
            }
        }.resume()
    }
}
