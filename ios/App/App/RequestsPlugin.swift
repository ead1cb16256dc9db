import Capacitor
import UIKit

/// Asks servers for the page. A web page may only read what they allow to its site, and stops with the app.
@objc(RequestsPlugin)
class RequestsPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "RequestsPlugin"
    let jsName = "Requests"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "stayAwake", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "send", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "stop", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "forget", returnType: CAPPluginReturnPromise),
    ]

    private static let folder = FileManager.default.urls(for: .cachesDirectory, in: .userDomainMask)[0]
        .appendingPathComponent("requests")
    private static let requests = HttpRequests(.ephemeral, folder: folder)
    /// The system itself sends these, also while the app is left. It allows one of the name, however often the page begins.
    private static let uploads: HttpRequests = {
        let configuration = URLSessionConfiguration.background(withIdentifier: "uploads")
        // The answer waits until somebody comes back to the app.
        configuration.sessionSendsLaunchEvents = false
        return HttpRequests(configuration, folder: folder, limitInAll: 600)
    }()

    /// What may end when the app is left, by the requests' ids. Only the main thread uses it.
    private var awake: [String: UIBackgroundTaskIdentifier] = [:]

    /// Nobody waits any more for what an earlier page or run of the app has begun.
    override func load() {
        try? FileManager.default.removeItem(at: Self.folder)
        Self.requests.stopAll()
        Self.uploads.stopAll()
        NotificationCenter.default.addObserver(
            self, selector: #selector(comeBack), name: UIApplication.willEnterForegroundNotification, object: nil)
    }

    @objc private func comeBack() {
        Self.requests.reconnect()
    }

    @objc func stayAwake(_ call: CAPPluginCall) {
        stayAwake(for: call.getString("id") ?? "")
        call.resolve()
    }

    @objc func send(_ call: CAPPluginCall) {
        guard let id = call.getString("id"), let url = call.getUrl("url") else {
            call.reject("There is no such address", HttpFailure.notSent.rawValue)
            return
        }
        let request = HttpRequest(
            id: id,
            method: call.getString("method", "GET"),
            url: url,
            headers: call.getObject("headers") as? [String: String] ?? [:],
            text: call.getString("text"),
            file: call.getUrl("file"),
            wantsFile: call.getBool("wantsFile", false),
            followsRedirects: call.getBool("follows", false)
        )
        let goesOn = call.getBool("goesOn", false) && request.file != nil
        stayAwake(for: id)
        (goesOn ? Self.uploads : Self.requests).send(request) { sent in
            self.notifyListeners("progress", data: ["id": id, "sent": sent])
        } onEnd: { outcome in
            switch outcome {
            case .success(let answer):
                var data: [String: Any] = ["status": answer.status, "type": answer.type]
                data["text"] = answer.text
                data["file"] = answer.file?.absoluteString
                call.resolve(data)
            case .failure(let failure):
                call.reject("The request has failed", failure.rawValue)
            }
            self.rest(from: id)
        }
    }

    @objc func stop(_ call: CAPPluginCall) {
        let id = call.getString("id") ?? ""
        Self.requests.stop(id)
        Self.uploads.stop(id)
        rest(from: id)
        call.resolve()
    }

    @objc func forget(_ call: CAPPluginCall) {
        if let file = call.getUrl("file") {
            Self.requests.forget(file)
        }
        call.resolve()
    }

    /// Lets a request that has begun also end when the app is left, for as long as the system allows: about half a minute.
    private func stayAwake(for id: String) {
        DispatchQueue.main.async { [self] in
            if awake[id] == nil {
                awake[id] = UIApplication.shared.beginBackgroundTask { [self] in giveBack(id) }
            }
        }
    }

    /// Not at once, or an app that was left would stop before its page has begun what follows on the answer.
    private func rest(from id: String) {
        DispatchQueue.main.asyncAfter(deadline: .now() + 5) { [self] in giveBack(id) }
    }

    private func giveBack(_ id: String) {
        if let task = awake.removeValue(forKey: id) {
            UIApplication.shared.endBackgroundTask(task)
        }
    }
}

extension CAPPluginCall {
    /// Before iOS 17, an address has to be free of letters such as "|", which browsers leave as they are.
    func getUrl(_ key: String) -> URL? {
        let address = getString(key)?.addingPercentEncoding(withAllowedCharacters: .urlQueryAllowed.union(["%", "#"]))
        return address.flatMap { URL(string: $0) }
    }
}
