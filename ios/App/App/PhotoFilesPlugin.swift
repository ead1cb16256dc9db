import Capacitor
import Photos

/// Copies photos and videos as their owner has left them. The photo library's plugin gives what the camera took, also where
/// something has been cropped, covered or cut out since.
@objc(PhotoFilesPlugin)
class PhotoFilesPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "PhotoFilesPlugin"
    let jsName = "PhotoFiles"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "get", returnType: CAPPluginReturnPromise)
    ]

    @objc func get(_ call: CAPPluginCall) {
        let found = PHAsset.fetchAssets(withLocalIdentifiers: [call.getString("id") ?? ""], options: nil)
        guard let photo = found.firstObject, let content = newestContent(of: photo) else {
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
    private func newestContent(of photo: PHAsset) -> PHAssetResource? {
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
