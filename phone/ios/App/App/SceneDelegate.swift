import Capacitor
import UIKit
import UserNotifications
import WebKit

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }
        window = UIWindow(windowScene: windowScene)
        let app = AppViewController()
        window?.rootViewController = app
        // The proxy passes on a link as soon as the page appears.
        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)
        window?.makeKeyAndVisible()
        // Capacitor starts too late to notice the tap on a notification that has started the app.
        if let response = connectionOptions.notificationResponse {
            app.bridge?.notificationRouter.userNotificationCenter(.current(), didReceive: response, withCompletionHandler: {})
        }
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
        // WeChat's answers come as links. Its plugin expects them under a name that Capacitor doesn't use.
        NotificationCenter.default.post(name: Notification.Name("capacitorContinueUserActivity"), object: ["userActivity": userActivity])
    }
}

/// Apple's answer to the request for this phone's push id. The system finds the methods only by their selectors.
extension AppDelegate {
    @objc(application:didRegisterForRemoteNotificationsWithDeviceToken:)
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    @objc(application:didFailToRegisterForRemoteNotificationsWithError:)
    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
}

class AppViewController: CAPBridgeViewController {
    /// A package of new pages isn't copied to another iPhone with the app. If it is missing, the app starts with its own pages.
    override func instanceDescriptor() -> InstanceDescriptor {
        keepFromCloud()
        let descriptor = super.instanceDescriptor()
        let start = descriptor.appLocation.appendingPathComponent("index.html")
        if !FileManager.default.fileExists(atPath: start.path) { descriptor.appLocation = InstanceDescriptor().appLocation }
        return descriptor
    }

    /// Keeps a folder out of iCloud: in it, the pages store a copy of their storage, which has the session.
    private func keepFromCloud() {
        guard var folder = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask).first?.appendingPathComponent("NoCloud", isDirectory: true) else { return }
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
        try? folder.setResourceValues(values)
    }

    override func capacitorDidLoad() {
        guard let handler = (bridge as? CapacitorBridge)?.webViewDelegationHandler else { fatalError("no bridge to guard") }
        let guarded = MainFrameOnly(handler)
        handler.contentController.removeScriptMessageHandler(forName: "bridge")
        handler.contentController.add(guarded, name: "bridge")
        webView?.uiDelegate = guarded
        let swipe = UIScreenEdgePanGestureRecognizer(target: self, action: #selector(swiped))
        swipe.edges = .left
        swipe.delegate = self
        webView?.addGestureRecognizer(swipe)
    }

    /// A swipe from the left edge is the back key of an iPhone. The web view's own gesture would move the whole page away where only a
    /// sheet closes or a form asks, and would also close the page below one that a notification has opened.
    @objc private func swiped(_ swipe: UIScreenEdgePanGestureRecognizer) {
        guard swipe.state == .ended, swipe.translation(in: view).x > 50 else { return }
        bridge?.plugin(withName: "App")?.notifyListeners("backButton", data: nil)
    }
}

extension AppViewController: UIGestureRecognizerDelegate {
    /// The web view has recognizers of its own for each touch. Without this, they would end the swipe.
    func gestureRecognizer(_ gestureRecognizer: UIGestureRecognizer, shouldRecognizeSimultaneouslyWith other: UIGestureRecognizer) -> Bool {
        true
    }
}

/// Capacitor accepts calls from every frame. But web pages of other sites are in frames, and must not call the phone.
/// So this class accepts only the main frame.
class MainFrameOnly: NSObject {
    private let handler: WebViewDelegationHandler

    init(_ handler: WebViewDelegationHandler) {
        self.handler = handler
    }

    // Capacitor's handler does all that the extension below doesn't.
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

    /// By the text of a prompt, a frame could also set cookies for any site. The web view finds this method only by its selector.
    @objc(webView:runJavaScriptTextInputPanelWithPrompt:defaultText:initiatedByFrame:completionHandler:)
    func webView(_ webView: WKWebView, runJavaScriptTextInputPanelWithPrompt prompt: String, defaultText: String?, initiatedByFrame frame: WKFrameInfo, completionHandler: @escaping @MainActor (String?) -> Void) {
        guard frame.isMainFrame else { return completionHandler(nil) }
        handler.webView(webView, runJavaScriptTextInputPanelWithPrompt: prompt, defaultText: defaultText, initiatedByFrame: frame, completionHandler: completionHandler)
    }
}
