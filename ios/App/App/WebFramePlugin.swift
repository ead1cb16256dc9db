import Capacitor
import WebKit

/// Foreign pages above the app's own, at the places that it gives. They can't reach the app and open no other one: they tell
/// what they want, and the app decides.
@objc(WebFramePlugin)
class WebFramePlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "WebFramePlugin"
    let jsName = "WebFrame"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "open", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "place", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "setVisible", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "back", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "close", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "forget", returnType: CAPPluginReturnPromise),
    ]

    private var frames: [String: WebFrame] = [:]
    /// What the sites keep of their visitor, in memory alone. Every call for one makes another.
    private lazy var visitor = WKWebsiteDataStore.nonPersistent()

    @objc func open(_ call: CAPPluginCall) {
        guard let id = call.getString("id"), let url = call.getUrl("url") else {
            call.reject("There is no such page")
            return
        }
        DispatchQueue.main.async {
            let frame = WebFrame { event, data in
                self.notifyListeners(event, data: data.merging(["id": id]) { $1 })
            }
            self.frames[id] = frame
            self.bridge?.viewController?.view.addSubview(frame.view)
            frame.place(call)
            frame.open(url, as: self.visitor, listens: call.getBool("listens", false))
            call.resolve()
        }
    }

    @objc func place(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.frame(of: call)?.place(call)
            call.resolve()
        }
    }

    @objc func setVisible(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.frame(of: call)?.setVisible(call.getBool("visible", true))
            call.resolve()
        }
    }

    @objc func back(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            call.resolve(["wentBack": self.frame(of: call)?.closeTopWindow() ?? false])
        }
    }

    @objc func close(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.frame(of: call)?.close()
            self.frames[call.getString("id", "")] = nil
            call.resolve()
        }
    }

    @objc func forget(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.visitor = .nonPersistent()
            try? FileManager.default.removeItem(at: WebFrame.downloads)
            // WebKit writes down which sites have asked for the position.
            let library = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
            try? FileManager.default.removeItem(at: library.appendingPathComponent("WebKit/GeolocationSitesV2.plist"))
            call.resolve()
        }
    }

    private func frame(of call: CAPPluginCall) -> WebFrame? {
        frames[call.getString("id", "")]
    }

    /// Called wherever the app's own page goes. When it loads anew, it no longer knows of its frames.
    override func shouldOverrideLoad(_ navigationAction: WKNavigationAction) -> NSNumber? {
        if navigationAction.targetFrame?.isMainFrame == true,
            navigationAction.request.url?.host == bridge?.config.serverURL.host
        {
            frames.values.forEach { $0.close() }
            frames = [:]
        }
        return nil
    }
}

/// A foreign page, with the windows that it opened over it.
private class WebFrame: NSObject {
    static let downloads = FileManager.default.urls(for: .cachesDirectory, in: .userDomainMask)[0]
        .appendingPathComponent("downloads")

    let view = UIView()
    private let tell: (String, [String: Any]) -> Void
    private var pages: [WebPage] = []
    private var files: [WKDownload: URL] = [:]

    init(tell: @escaping (String, [String: Any]) -> Void) {
        self.tell = tell
    }

    func open(_ url: URL, as visitor: WKWebsiteDataStore, listens: Bool) {
        let settings = WKWebViewConfiguration()
        settings.websiteDataStore = visitor
        settings.allowsInlineMediaPlayback = true
        settings.mediaTypesRequiringUserActionForPlayback = []
        if listens {
            // In a world of its own, where the page can change nothing of it.
            let relay = """
                addEventListener("message", ({ data, origin }) => {
                  if (origin === location.origin) webkit.messageHandlers.frame.postMessage(JSON.stringify(data));
                });
                """
            settings.userContentController.addUserScript(
                WKUserScript(source: relay, injectionTime: .atDocumentStart, forMainFrameOnly: true, in: .defaultClient))
            settings.userContentController.add(self, contentWorld: .defaultClient, name: "frame")
        }
        let page = add(settings)
        // Until there is something to see, the app shows that it loads.
        page.isHidden = true
        page.load(URLRequest(url: url))
    }

    private func add(_ settings: WKWebViewConfiguration) -> WebPage {
        let page = WebPage(frame: view.bounds, configuration: settings)
        page.autoresizingMask = [.flexibleWidth, .flexibleHeight]
        page.navigationDelegate = self
        page.uiDelegate = self
        view.addSubview(page)
        pages.append(page)
        pauseWhatIsHidden()
        return page
    }

    /// In the whole window: the app's own page shrinks for the keyboard, while these pages make room for it by themselves.
    func place(_ call: CAPPluginCall) {
        // A camera over the whole screen takes the app out of its window. The page stays where it was.
        guard let window = view.window else { return }
        let edges = UIEdgeInsets(
            top: call.getDouble("top", 0), left: call.getDouble("left", 0),
            bottom: call.getDouble("bottom", 0), right: call.getDouble("right", 0))
        view.frame = window.bounds.inset(by: edges)
    }

    func setVisible(_ visible: Bool) {
        view.isHidden = !visible
        view.endEditing(true)
        pauseWhatIsHidden()
    }

    /// Hidden pages would go on playing.
    private func pauseWhatIsHidden() {
        pages.forEach { $0.isPaused = view.isHidden || $0 != pages.last }
    }

    func closeTopWindow() -> Bool {
        closeWindow(pages.last)
    }

    private func closeWindow(_ window: WKWebView?) -> Bool {
        guard let index = pages.firstIndex(where: { $0 == window }), index > 0 else { return false }
        pages.remove(at: index).removeFromSuperview()
        pauseWhatIsHidden()
        tellWhoseItIs()
        return true
    }

    /// Some windows only lead to a file, or to another app.
    private func closeIfEmpty(_ window: WKWebView) {
        if (window as? WebPage)?.address == nil {
            // Not within the call by which WebKit has told it.
            DispatchQueue.main.async { _ = self.closeWindow(window) }
        }
    }

    func close() {
        view.removeFromSuperview()
        // They would keep this object, which keeps the pages.
        pages.first?.configuration.userContentController.removeAllScriptMessageHandlers()
    }

    private func tellWhoseItIs() {
        tell("shows", pages.last?.address.map { ["address": $0.absoluteString] } ?? [:])
    }
}

private class WebPage: WKWebView {
    /// Of what it shows. Its `url` may already be that of a page that only loads.
    var address: URL?
    /// WebKit counts these calls: a page that was paused twice would need two to go on.
    var isPaused = false {
        didSet {
            if isPaused != oldValue {
                setAllMediaPlaybackSuspended(isPaused)
            }
        }
    }
}

extension WebFrame: WKNavigationDelegate {
    func webView(
        _ webView: WKWebView, decidePolicyFor navigationAction: WKNavigationAction,
        decisionHandler: @escaping @MainActor @Sendable (WKNavigationActionPolicy) -> Void
    ) {
        let address = navigationAction.request.url
        let isInFrame = navigationAction.targetFrame?.isMainFrame == false
        if !WKWebView.handlesURLScheme(address?.scheme ?? "") {
            // Advertisements in a page would open other apps by themselves.
            if !isInFrame || navigationAction.navigationType == .linkActivated {
                tell("link", ["address": address?.absoluteString ?? ""])
            }
            decisionHandler(.cancel)
            if navigationAction.targetFrame?.isMainFrame == true {
                closeIfEmpty(webView)
            }
        } else if navigationAction.shouldPerformDownload {
            decisionHandler(.download)
        } else {
            if navigationAction.targetFrame?.isMainFrame == true, let address, address.scheme?.hasPrefix("http") == true {
                tell("starts", ["address": address.absoluteString])
            }
            decisionHandler(.allowHere)
        }
    }

    func webView(
        _ webView: WKWebView, decidePolicyFor navigationResponse: WKNavigationResponse,
        decisionHandler: @escaping @MainActor @Sendable (WKNavigationResponsePolicy) -> Void
    ) {
        decisionHandler(navigationResponse.canShowMIMEType ? .allow : .download)
    }

    func webView(_ webView: WKWebView, didCommit navigation: WKNavigation!) {
        webView.isHidden = false
        (webView as? WebPage)?.address = webView.url?.scheme == "about" ? nil : webView.url
        tellWhoseItIs()
    }

    func webView(_ webView: WKWebView, didFailProvisionalNavigation navigation: WKNavigation!, withError error: any Error) {
        let code = (error as NSError).code
        // Given up for another page, or turned into a download or something for the app.
        let isCancelled = [NSURLErrorCancelled, 102].contains(code)
        // A page that shows stays, so that one can send its form again.
        let isOver = pages.last?.address == nil || [NSURLErrorNotConnectedToInternet, NSURLErrorCannotFindHost].contains(code)
        if webView == pages.last && !isCancelled && isOver {
            tell("failed", ["hasNoSite": code == NSURLErrorCannotFindHost])
        }
    }

    // Without `webViewWebContentProcessDidTerminate`, a page that crashed loads anew by itself.

    func webView(_ webView: WKWebView, navigationAction: WKNavigationAction, didBecome download: WKDownload) {
        follow(download, from: webView)
    }

    func webView(_ webView: WKWebView, navigationResponse: WKNavigationResponse, didBecome download: WKDownload) {
        follow(download, from: webView)
    }
}

extension WKNavigationActionPolicy {
    /// Lets a page load without looking for an installed app that would rather show it. WebKit keeps its name for this number
    /// to itself, but browsers for iPhones use it as well.
    fileprivate static let allowHere = WKNavigationActionPolicy(rawValue: allow.rawValue + 2) ?? .allow
}

extension WebFrame: WKDownloadDelegate {
    private func follow(_ download: WKDownload, from webView: WKWebView) {
        download.delegate = self
        tell("downloads", [:])
        closeIfEmpty(webView)
    }

    func download(
        _ download: WKDownload, decideDestinationUsing response: URLResponse, suggestedFilename: String,
        completionHandler: @escaping @MainActor @Sendable (URL?) -> Void
    ) {
        // Nothing may be there yet.
        let folder = Self.downloads.appendingPathComponent(UUID().uuidString)
        try? FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
        let file = folder.appendingPathComponent((suggestedFilename as NSString).lastPathComponent)
        files[download] = file
        completionHandler(file)
    }

    func downloadDidFinish(_ download: WKDownload) {
        tell("downloaded", files.removeValue(forKey: download).map { ["path": $0.absoluteString] } ?? [:])
    }

    func download(_ download: WKDownload, didFailWithError error: any Error, resumeData: Data?) {
        files[download] = nil
        tell("downloaded", [:])
    }
}

extension WebFrame: WKScriptMessageHandler {
    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        guard let data = message.body as? String else { return }
        let site = message.frameInfo.securityOrigin
        let port = site.port == 0 ? "" : ":\(site.port)"
        tell("posted", ["data": data, "origin": "\(site.protocol)://\(site.host)\(port)"])
    }
}

extension WebFrame: WKUIDelegate {
    func webView(
        _ webView: WKWebView, createWebViewWith configuration: WKWebViewConfiguration, for navigationAction: WKNavigationAction,
        windowFeatures: WKWindowFeatures
    ) -> WKWebView? {
        // Only the first page is listened to.
        configuration.userContentController = WKUserContentController()
        let window = add(configuration)
        tellWhoseItIs()
        return window
    }

    func webViewDidClose(_ webView: WKWebView) {
        _ = closeWindow(webView)
    }

    func webView(
        _ webView: WKWebView, runJavaScriptAlertPanelWithMessage message: String, initiatedByFrame frame: WKFrameInfo,
        completionHandler: @escaping @MainActor @Sendable () -> Void
    ) {
        ask(message, for: frame, isQuestion: false) { _ in completionHandler() }
    }

    func webView(
        _ webView: WKWebView, runJavaScriptConfirmPanelWithMessage message: String, initiatedByFrame frame: WKFrameInfo,
        completionHandler: @escaping @MainActor @Sendable (Bool) -> Void
    ) {
        ask(message, for: frame) { completionHandler($0 != nil) }
    }

    func webView(
        _ webView: WKWebView, runJavaScriptTextInputPanelWithPrompt prompt: String, defaultText: String?,
        initiatedByFrame frame: WKFrameInfo, completionHandler: @escaping @MainActor @Sendable (String?) -> Void
    ) {
        ask(prompt, for: frame, text: defaultText ?? "") { completionHandler($0) }
    }

    private func ask(
        _ message: String, for site: WKFrameInfo, isQuestion: Bool = true, text: String? = nil,
        answer: @escaping (String?) -> Void
    ) {
        let question = Question(answer)
        if view.isHidden { return }
        let dialog = UIAlertController(title: site.securityOrigin.host, message: message, preferredStyle: .alert)
        if let text {
            dialog.addTextField { $0.text = text }
        }
        if isQuestion {
            dialog.addAction(UIAlertAction(title: "Hủy", style: .cancel) { _ in question.end(nil) })
        }
        dialog.addAction(
            UIAlertAction(title: "OK", style: .default) { [weak dialog] _ in
                question.end(dialog?.textFields?.first?.text ?? "")
            })
        view.window?.rootViewController?.present(dialog, animated: true)
    }
}

/// What a page waits for. The app ends when a page never gets its answer, so it is "no" when the dialog can't show or goes by
/// itself.
private class Question {
    private var answer: ((String?) -> Void)?

    init(_ answer: @escaping (String?) -> Void) {
        self.answer = answer
    }

    func end(_ text: String?) {
        answer?(text)
        answer = nil
    }

    deinit {
        answer?(nil)
    }
}
