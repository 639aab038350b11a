import SwiftUI
import Capacitor

public struct CapacitorView: UIViewControllerRepresentable {
    public func makeUIViewController(context: Context) -> CAPBridgeViewController {
        PageViewController()
    }

    public func updateUIViewController(_ vc: CAPBridgeViewController, context: Context) {}
}

class PageViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        NotificationCenter.default.addObserver(self, selector: #selector(scrollToTop), name: .capacitorStatusBarTapped, object: nil)
    }

    @objc private func scrollToTop() {
        bridge?.triggerWindowJSEvent(eventName: "statusTap")
    }
}
