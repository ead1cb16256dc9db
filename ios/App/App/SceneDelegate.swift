import Capacitor
import UIKit
import UserNotifications

/// The app's page, with what the phone does for it beside the plugins.
class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(AppleSignInPlugin())
        bridge?.registerPluginInstance(PhotoAlbumsPlugin())
        bridge?.registerPluginInstance(PhotoFilesPlugin())
        bridge?.registerPluginInstance(PhotoThumbnailsPlugin())
        bridge?.registerPluginInstance(RequestsPlugin())
        bridge?.registerPluginInstance(SignInPagePlugin())
        bridge?.registerPluginInstance(WebFramePlugin())
    }
}

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }

        let page = AppViewController()
        window = UIWindow(windowScene: windowScene)
        window?.rootViewController = page
        window?.makeKeyAndVisible()

        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)

        // The system tells of the tapped notification that launches the app only whoever listened before the launch had
        // ended, which is too early for the plugins. If it tells them after all, the page knows the tap again.
        if let response = connectionOptions.notificationResponse {
            page.loadViewIfNeeded()
            page.bridge?.notificationRouter.userNotificationCenter(.current(), didReceive: response) {}
        }
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
    }
}
