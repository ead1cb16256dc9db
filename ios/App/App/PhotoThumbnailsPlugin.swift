import Capacitor
import Photos
import UIKit

/// Small pictures of the phone's photos and videos, as they look now. The photo library's plugin keeps what it once made.
@objc(PhotoThumbnailsPlugin)
class PhotoThumbnailsPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "PhotoThumbnailsPlugin"
    let jsName = "PhotoThumbnails"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "get", returnType: CAPPluginReturnPromise)
    ]

    @objc func get(_ call: CAPPluginCall) {
        let found = PHAsset.fetchAssets(withLocalIdentifiers: [call.getString("id") ?? ""], options: nil)
        guard let photo = found.firstObject else {
            call.reject("There is no such picture")
            return
        }
        let size = call.getInt("size") ?? 128
        let options = PHImageRequestOptions()
        options.deliveryMode = .highQualityFormat
        options.resizeMode = .exact
        options.isNetworkAccessAllowed = true
        PHImageManager.default().requestImage(
            for: photo, targetSize: CGSize(width: size, height: size), contentMode: .aspectFill, options: options
        ) { picture, _ in
            if let bytes = picture?.jpegData(compressionQuality: 0.85) {
                call.resolve(["url": "data:image/jpeg;base64," + bytes.base64EncodedString()])
            } else {
                call.reject("There is no such picture")
            }
        }
    }
}
