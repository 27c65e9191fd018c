import Capacitor
import UIKit
import WebKit

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }
        window = UIWindow(windowScene: windowScene)
        window?.rootViewController = AppViewController()
        window?.makeKeyAndVisible()
        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
        // WeChat's answers come as links; its plugin waits for them under a name that Capacitor doesn't use.
        NotificationCenter.default.post(name: Notification.Name("capacitorContinueUserActivity"), object: ["userActivity": userActivity])
    }
}

class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        guard let handler = (bridge as? CapacitorBridge)?.webViewDelegationHandler else { fatalError("no bridge to guard") }
        let guarded = MainFrameOnly(handler)
        handler.contentController.removeScriptMessageHandler(forName: "bridge")
        handler.contentController.add(guarded, name: "bridge")
        webView?.uiDelegate = guarded
    }
}

/// Outside web pages stand in frames and must not reach the phone, but Capacitor takes calls from every frame.
class MainFrameOnly: NSObject {
    private let handler: WebViewDelegationHandler

    init(_ handler: WebViewDelegationHandler) {
        self.handler = handler
    }

    // What the extension leaves out stays with Capacitor.
    override func responds(to selector: Selector!) -> Bool {
        super.responds(to: selector) || handler.responds(to: selector)
    }

    override func forwardingTarget(for selector: Selector!) -> Any? {
        handler
    }
}

extension MainFrameOnly: WKScriptMessageHandler, WKUIDelegate {
    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame { handler.userContentController(userContentController, didReceive: message) }
    }

    /// Capacitor also takes cookies for any site, as the text of a prompt.
    func webView(_ webView: WKWebView, runJavaScriptTextInputPanelWithPrompt prompt: String, defaultText: String?, initiatedByFrame frame: WKFrameInfo, completionHandler: @escaping (String?) -> Void) {
        guard frame.isMainFrame else { return completionHandler(nil) }
        handler.webView(webView, runJavaScriptTextInputPanelWithPrompt: prompt, defaultText: defaultText, initiatedByFrame: frame, completionHandler: completionHandler)
    }
}
