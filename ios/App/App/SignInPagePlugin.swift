import AuthenticationServices
import Capacitor

/// Shows the page of a service that people sign in with, and gives the address that it leads back to.
@objc(SignInPagePlugin)
class SignInPagePlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "SignInPagePlugin"
    let jsName = "SignInPage"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "open", returnType: CAPPluginReturnPromise)
    ]

    private var page: ASWebAuthenticationSession?

    @objc func open(_ call: CAPPluginCall) {
        guard let url = URL(string: call.getString("url") ?? ""),
            let scheme = URL(string: call.getString("redirectUrl") ?? "")?.scheme
        else {
            call.reject("There is no such page")
            return
        }
        DispatchQueue.main.async {
            let page = ASWebAuthenticationSession(url: url, callbackURLScheme: scheme) { address, failure in
                if let address {
                    call.resolve(["address": address.absoluteString])
                } else if (failure as? ASWebAuthenticationSessionError)?.code == .canceledLogin {
                    call.resolve([:])
                } else {
                    call.reject("The page didn't open", nil, failure)
                }
            }
            page.presentationContextProvider = self
            // It may be somebody else the next time.
            page.prefersEphemeralWebBrowserSession = true
            self.page = page
            if !page.start() {
                call.reject("The page didn't open")
            }
        }
    }
}

extension SignInPagePlugin: ASWebAuthenticationPresentationContextProviding {
    func presentationAnchor(for session: ASWebAuthenticationSession) -> ASPresentationAnchor {
        bridge?.viewController?.view.window ?? ASPresentationAnchor()
    }
}
