import Foundation

struct HttpRequest {
    let id: String
    let method: String
    let url: URL
    let headers: [String: String]
    let text: String?
    /// A larger body, from the folder of requests. It is deleted when the request has ended.
    let file: URL?
    /// A success comes as a file, unless it is a text.
    let wantsFile: Bool
    let followsRedirects: Bool
}

struct HttpAnswer {
    let status: Int
    let type: String
    let text: String?
    /// What was wanted so, or is too large to be handed to the page at once.
    let file: URL?
}

enum HttpFailure: String, Error {
    /// Nothing of it can have reached the server.
    case notSent = "NOT_SENT"
    case stoodStill = "STOOD_STILL"
    /// The server may have got it.
    case broken = "BROKEN"
    case stopped = "STOPPED"
}

/// Sends requests and gives the answers as they came, refusals too. Keeps no cookies and no old answers.
final class HttpRequests: NSObject, @unchecked Sendable {
    typealias Outcome = Result<HttpAnswer, HttpFailure>

    private struct Exchange {
        let request: HttpRequest
        let task: URLSessionTask
        let clock: DispatchSourceTimer
        let onProgress: (Double) -> Void
        let onEnd: (Outcome) -> Void
        var quietSeconds = 0
        var hasMoved = false
        var isSent = false
        var progressTold = Date.distantPast
        var received = Data()
    }

    /// How many seconds a request may stand still, unless there is a limit in all.
    private static let standstill = 30
    /// The system's own limit for standing still, which would begin long uploads anew.
    private static let never: TimeInterval = 86400
    private static let largestText = 64 * 1024

    private let configuration: URLSessionConfiguration
    private let folder: URL
    private let limitInAll: TimeInterval?
    /// Everything happens here, one thing after the other.
    private let queue = DispatchQueue(label: "requests")
    private lazy var session = newSession()
    private var exchanges: [String: Exchange] = [:]

    /// Large bodies and answers lie in the folder.
    init(_ configuration: URLSessionConfiguration, folder: URL, limitInAll: TimeInterval? = nil) {
        self.configuration = configuration
        self.folder = folder
        self.limitInAll = limitInAll
        configuration.httpCookieStorage = nil
        configuration.httpShouldSetCookies = false
        // Those that wait for a free connection would seem to stand still.
        configuration.httpMaximumConnectionsPerHost = 32
        configuration.timeoutIntervalForRequest = Self.never
        if let limitInAll { configuration.timeoutIntervalForResource = limitInAll }
    }

    func send(_ request: HttpRequest, onProgress: @escaping (Double) -> Void, onEnd: @escaping (Outcome) -> Void) {
        queue.async { [self] in
            guard let task = newTask(request) else {
                onEnd(.failure(.notSent))
                return
            }
            let clock = DispatchSource.makeTimerSource(queue: queue)
            clock.schedule(deadline: .now() + 1, repeating: 1)
            clock.setEventHandler { [self] in secondPassed(request.id) }
            clock.resume()
            exchanges[request.id] = Exchange(
                request: request, task: task, clock: clock, onProgress: onProgress, onEnd: onEnd)
            task.resume()
        }
    }

    func stop(_ id: String) {
        queue.async { [self] in end(id, .failure(.stopped)) }
    }

    /// Stops also what an earlier run of the app has left to the system.
    func stopAll() {
        queue.async { [self] in
            for id in exchanges.keys { end(id, .failure(.stopped)) }
            session.getAllTasks { [self] tasks in
                queue.async { [self] in
                    for task in tasks where exchange(of: task) == nil { task.cancel() }
                }
            }
        }
    }

    /// Takes new connections from here on. The system cuts those of an app that is left, and the next requests would fail.
    func reconnect() {
        queue.async { [self] in
            session.finishTasksAndInvalidate()
            session = newSession()
        }
    }

    /// Deletes a file in the folder.
    func forget(_ file: URL) {
        let file = file.standardizedFileURL
        if file.deletingLastPathComponent().path == folder.standardizedFileURL.path {
            try? FileManager.default.removeItem(at: file)
        }
    }

    private func newSession() -> URLSession {
        let messages = OperationQueue()
        messages.underlyingQueue = queue
        messages.maxConcurrentOperationCount = 1
        return URLSession(configuration: configuration, delegate: self, delegateQueue: messages)
    }

    private func newTask(_ request: HttpRequest) -> URLSessionTask? {
        var outgoing = URLRequest(url: request.url, cachePolicy: .reloadIgnoringLocalCacheData, timeoutInterval: Self.never)
        outgoing.httpMethod = request.method
        for (name, value) in request.headers { outgoing.setValue(value, forHTTPHeaderField: name) }
        let task: URLSessionTask
        if let file = request.file {
            // The system ends an app that sends a file which isn't there.
            guard FileManager.default.fileExists(atPath: file.path) else { return nil }
            task = session.uploadTask(with: outgoing, fromFile: file)
        } else if let text = request.text {
            task = session.uploadTask(with: outgoing, from: Data(text.utf8))
        } else {
            task = session.dataTask(with: outgoing)
        }
        task.taskDescription = request.id
        return task
    }

    private func exchange(of task: URLSessionTask) -> Exchange? {
        exchanges[task.taskDescription ?? ""]
    }

    private func moved(_ task: URLSessionTask) {
        guard let id = task.taskDescription else { return }
        exchanges[id]?.hasMoved = true
        exchanges[id]?.quietSeconds = 0
    }

    /// No second passes while the app is left, so that what has come meanwhile is read before anything counts as quiet.
    private func secondPassed(_ id: String) {
        exchanges[id]?.quietSeconds += 1
        if exchanges[id]?.quietSeconds == Self.standstill && limitInAll == nil {
            // Perhaps it never left. But the system doesn't tell of each small body that it has sent.
            end(id, .failure(.stoodStill))
        }
    }

    private func end(_ id: String, _ outcome: Outcome) {
        guard let exchange = exchanges.removeValue(forKey: id) else { return }
        exchange.clock.cancel()
        exchange.task.cancel()
        if let file = exchange.request.file { forget(file) }
        exchange.onEnd(outcome)
    }

    private func answer(_ response: HTTPURLResponse, to exchange: Exchange) -> Outcome {
        let status = response.statusCode
        let type = response.value(forHTTPHeaderField: "Content-Type") ?? ""
        let isWantedFile = exchange.request.wantsFile && 200..<300 ~= status && !type.lowercased().hasPrefix("text/")
        guard isWantedFile || exchange.received.count > Self.largestText else {
            let mark = Data("\u{FEFF}".utf8)
            let text = exchange.received.starts(with: mark) ? exchange.received.dropFirst(mark.count) : exchange.received
            return .success(HttpAnswer(status: status, type: type, text: String(decoding: text, as: UTF8.self), file: nil))
        }
        // The phone would serve the page a name that ends as a video's in another way.
        let file = folder.appendingPathComponent(UUID().uuidString)
        do {
            try FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
            try exchange.received.write(to: file)
            return .success(HttpAnswer(status: status, type: type, text: nil, file: file))
        } catch {
            return .failure(.broken)
        }
    }

    private func kind(of failure: Error?, _ exchange: Exchange) -> HttpFailure {
        let code = (failure as? URLError)?.code
        if code == .timedOut { return .stoodStill }
        // While the app is left, nobody tells it what has moved.
        if exchange.hasMoved || limitInAll != nil { return .broken }
        switch code {
        case .cannotFindHost, .dnsLookupFailed, .cannotConnectToHost, .secureConnectionFailed, .serverCertificateUntrusted,
            .serverCertificateHasBadDate, .serverCertificateNotYetValid, .serverCertificateHasUnknownRoot:
            return .notSent
        case .notConnectedToInternet, .dataNotAllowed, .internationalRoamingOff:
            // A connection that goes may end a request with the same. Only at once does it mean that there was none.
            return exchange.quietSeconds == 0 ? .notSent : .broken
        default:
            return .broken
        }
    }
}

extension HttpRequests: URLSessionDataDelegate {
    func urlSession(
        _ session: URLSession, task: URLSessionTask, willPerformHTTPRedirection response: HTTPURLResponse,
        newRequest request: URLRequest, completionHandler: @escaping (URLRequest?) -> Void
    ) {
        completionHandler(exchange(of: task)?.request.followsRedirects == true ? request : nil)
    }

    func urlSession(
        _ session: URLSession, task: URLSessionTask, didSendBodyData bytesSent: Int64, totalBytesSent: Int64,
        totalBytesExpectedToSend: Int64
    ) {
        moved(task)
        guard let exchange = exchange(of: task), totalBytesExpectedToSend > 0 else { return }
        let id = exchange.request.id
        let isSent = totalBytesSent >= totalBytesExpectedToSend
        if exchange.isSent && !isSent {
            // The connection broke and the system begins anew, but the server may have got it all.
            end(id, .failure(.broken))
            return
        }
        exchanges[id]?.isSent = isSent
        let now = Date()
        if isSent || now.timeIntervalSince(exchange.progressTold) > 0.3 {
            exchanges[id]?.progressTold = now
            exchange.onProgress(Double(totalBytesSent) / Double(totalBytesExpectedToSend))
        }
    }

    func urlSession(
        _ session: URLSession, dataTask: URLSessionDataTask, didReceive response: URLResponse,
        completionHandler: @escaping (URLSession.ResponseDisposition) -> Void
    ) {
        moved(dataTask)
        completionHandler(.allow)
    }

    func urlSession(_ session: URLSession, dataTask: URLSessionDataTask, didReceive data: Data) {
        moved(dataTask)
        exchanges[dataTask.taskDescription ?? ""]?.received.append(data)
    }

    func urlSession(_ session: URLSession, task: URLSessionTask, didCompleteWithError error: Error?) {
        guard let exchange = exchange(of: task) else { return }
        // A server that refuses a large body may close the connection while it is still being sent.
        if let response = task.response as? HTTPURLResponse, error == nil || response.statusCode >= 400 {
            end(exchange.request.id, answer(response, to: exchange))
        } else {
            end(exchange.request.id, .failure(kind(of: error, exchange)))
        }
    }
}
