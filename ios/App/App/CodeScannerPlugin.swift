import AVFoundation
import Capacitor

/// Reads QR codes with the camera, whose picture lies behind the web view. Its name, methods and events
/// are those of the package for Android, which iOS can't build.
@objc(CodeScannerPlugin)
class CodeScannerPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "CodeScannerPlugin"
    let jsName = "BarcodeScanner"
    let pluginMethods = [
        CAPPluginMethod(name: "checkPermissions", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "requestPermissions", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "startScan", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "stopScan", returnType: CAPPluginReturnPromise)
    ]

    /// The camera takes its time to start and to stop, in which the screen may not stand still.
    private let queue = DispatchQueue(label: "code-scanner")
    private var picture: CameraView?
    private var background: UIColor?

    override func load() {
        NotificationCenter.default.addObserver(self, selector: #selector(tellError),
                                               name: AVCaptureSession.runtimeErrorNotification, object: nil)
    }

    @objc override func checkPermissions(_ call: CAPPluginCall) {
        switch AVCaptureDevice.authorizationStatus(for: .video) {
        case .authorized: call.resolve(["camera": "granted"])
        case .notDetermined: call.resolve(["camera": "prompt"])
        default: call.resolve(["camera": "denied"])
        }
    }

    @objc override func requestPermissions(_ call: CAPPluginCall) {
        AVCaptureDevice.requestAccess(for: .video) { _ in self.checkPermissions(call) }
    }

    @objc func startScan(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.close()
            guard let webView = self.webView, let session = self.openCamera() else {
                call.reject("There is no camera")
                return
            }
            let picture = CameraView(frame: webView.frame)
            picture.autoresizingMask = [.flexibleWidth, .flexibleHeight]
            picture.preview?.session = session
            picture.preview?.videoGravity = .resizeAspectFill
            webView.superview?.insertSubview(picture, belowSubview: webView)
            self.picture = picture
            self.background = webView.backgroundColor
            self.paint(nil)
            self.queue.async {
                session.startRunning()
                call.resolve()
            }
        }
    }

    @objc func stopScan(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.close()
            call.resolve()
        }
    }

    private func openCamera() -> AVCaptureSession? {
        let session = AVCaptureSession()
        let codes = AVCaptureMetadataOutput()
        guard let camera = AVCaptureDevice.default(for: .video),
              let input = try? AVCaptureDeviceInput(device: camera),
              session.canAddInput(input), session.canAddOutput(codes) else { return nil }
        session.addInput(input)
        session.addOutput(codes)
        codes.setMetadataObjectsDelegate(self, queue: .main)
        // The output knows what it can read only once it has a camera.
        codes.metadataObjectTypes = [.qr]
        return session
    }

    private func close() {
        guard let picture = picture else { return }
        let session = picture.preview?.session
        queue.async { session?.stopRunning() }
        picture.removeFromSuperview()
        self.picture = nil
        paint(background)
    }

    /// Without a colour the web view shows what lies behind it.
    private func paint(_ background: UIColor?) {
        webView?.isOpaque = background != nil
        webView?.backgroundColor = background ?? .clear
        webView?.scrollView.backgroundColor = background ?? .clear
    }

    @objc private func tellError(_ notification: Notification) {
        let error = notification.userInfo?[AVCaptureSessionErrorKey] as? Error
        notifyListeners("scanError", data: ["message": error?.localizedDescription ?? ""])
    }
}

extension CodeScannerPlugin: AVCaptureMetadataOutputObjectsDelegate {
    func metadataOutput(_ output: AVCaptureMetadataOutput, didOutput metadataObjects: [AVMetadataObject],
                        from connection: AVCaptureConnection) {
        let texts = metadataObjects.compactMap { ($0 as? AVMetadataMachineReadableCodeObject)?.stringValue }
        if texts.isEmpty { return }
        notifyListeners("barcodesScanned", data: ["barcodes": texts.map { ["displayValue": $0] }])
    }
}

/// What the camera sees. It turns with the screen.
private class CameraView: UIView {
    override class var layerClass: AnyClass { return AVCaptureVideoPreviewLayer.self }

    var preview: AVCaptureVideoPreviewLayer? { return layer as? AVCaptureVideoPreviewLayer }

    override func layoutSubviews() {
        super.layoutSubviews()
        guard let side = window?.windowScene?.interfaceOrientation, side != .unknown else { return }
        // Both count the sides of the screen in the same way.
        preview?.connection?.videoOrientation = AVCaptureVideoOrientation(rawValue: side.rawValue) ?? .portrait
    }
}
