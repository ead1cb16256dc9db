import AuthenticationServices
import Capacitor

/// Signs in with the Apple account of the phone.
@objc(AppleSignInPlugin)
class AppleSignInPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "AppleSignInPlugin"
    let jsName = "AppleSignIn"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "signIn", returnType: CAPPluginReturnPromise)
    ]

    private var waiting: CAPPluginCall?

    @objc func signIn(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.waiting = call
            let request = ASAuthorizationAppleIDProvider().createRequest()
            request.requestedScopes = [.fullName, .email]
            let controller = ASAuthorizationController(authorizationRequests: [request])
            controller.delegate = self
            controller.presentationContextProvider = self
            controller.performRequests()
        }
    }
}

extension AppleSignInPlugin: ASAuthorizationControllerDelegate {
    func authorizationController(
        controller: ASAuthorizationController, didCompleteWithAuthorization authorization: ASAuthorization
    ) {
        guard let account = authorization.credential as? ASAuthorizationAppleIDCredential,
            let token = account.identityToken
        else {
            waiting?.reject("Apple gave no token")
            return
        }
        waiting?.resolve([
            "user": account.user,
            "token": String(decoding: token, as: UTF8.self),
            // Only the first time
            "familyName": account.fullName?.familyName ?? "",
            "givenName": account.fullName?.givenName ?? "",
        ])
    }

    func authorizationController(controller: ASAuthorizationController, didCompleteWithError error: Error) {
        switch (error as? ASAuthorizationError)?.code {
        // The second one comes when the phone has no account, which the system itself has told.
        case .canceled, .unknown: waiting?.resolve([:])
        default: waiting?.reject("Apple let nobody in", nil, error)
        }
    }
}

extension AppleSignInPlugin: ASAuthorizationControllerPresentationContextProviding {
    func presentationAnchor(for controller: ASAuthorizationController) -> ASPresentationAnchor {
        bridge?.viewController?.view.window ?? ASPresentationAnchor()
    }
}
