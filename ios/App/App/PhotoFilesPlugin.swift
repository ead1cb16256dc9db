import Capacitor
import Photos

/// Copies photos and videos as their owner has left them. The photo library's plugin gives what the camera took, also where
/// something has been cropped, covered or cut out since.
@objc(PhotoFilesPlugin)
class PhotoFilesPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "PhotoFilesPlugin"
    let jsName = "PhotoFiles"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "getSize", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "get", returnType: CAPPluginReturnPromise),
    ]

    /// How many bytes there are to copy, or even to load from iCloud. Apple's documentation doesn't know this number, so it may
    /// be missing one day.
    @objc func getSize(_ call: CAPPluginCall) {
        guard let content = newestContent(call), content.responds(to: Selector(("fileSize"))),
            let size = content.value(forKey: "fileSize") as? Int
        else {
            call.resolve([:])
            return
        }
        call.resolve(["size": size])
    }

    @objc func get(_ call: CAPPluginCall) {
        guard let content = newestContent(call) else {
            call.reject("There is no such file")
            return
        }
        let ending = URL(fileURLWithPath: content.originalFilename).pathExtension
        let copy = FileManager.default.urls(for: .cachesDirectory, in: .userDomainMask)[0]
            .appendingPathComponent(UUID().uuidString)
            .appendingPathExtension(ending)
        let options = PHAssetResourceRequestOptions()
        options.isNetworkAccessAllowed = true
        PHAssetResourceManager.default().writeData(for: content, toFile: copy, options: options) { failure in
            if let failure {
                try? FileManager.default.removeItem(at: copy)
                call.reject("The file can't be copied", nil, failure)
            } else {
                call.resolve(["uri": copy.absoluteString])
            }
        }
    }

    /// What has been edited has its original beside it.
    private func newestContent(_ call: CAPPluginCall) -> PHAssetResource? {
        let found = PHAsset.fetchAssets(withLocalIdentifiers: [call.getString("id") ?? ""], options: nil)
        guard let photo = found.firstObject else { return nil }
        let all = PHAssetResource.assetResources(for: photo)
        let wanted: [PHAssetResourceType] = photo.mediaType == .video ? [.fullSizeVideo, .video] : [.fullSizePhoto, .photo]
        for type in wanted {
            if let content = all.first(where: { $0.type == type }) {
                return content
            }
        }
        return all.first
    }
}
