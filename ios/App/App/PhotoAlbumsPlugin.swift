import Capacitor
import Photos

/// Lists albums and what is in them, the newest first. The photo library's plugin asks each photo for its albums and files,
/// which takes a minute where there are thousands.
@objc(PhotoAlbumsPlugin)
class PhotoAlbumsPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "PhotoAlbumsPlugin"
    let jsName = "PhotoAlbums"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "list", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "open", returnType: CAPPluginReturnPromise),
    ]

    /// Those that hold something of the kind.
    @objc func list(_ call: CAPPluginCall) {
        let options = onlyOfType(call.getString("type"))
        var albums: [[String: Any]] = []
        PHAssetCollection.fetchAssetCollections(with: .album, subtype: .any, options: nil).enumerateObjects { album, _, _ in
            let media = PHAsset.fetchAssets(in: album, options: options)
            if let newest = media.firstObject {
                albums.append([
                    "id": album.localIdentifier,
                    "name": album.localizedTitle ?? "",
                    "count": media.count,
                    "newest": newest.localIdentifier,
                ])
            }
        }
        call.resolve(["albums": albums])
    }

    /// Some of an album's media, or of all when no album is named.
    @objc func open(_ call: CAPPluginCall) {
        let options = onlyOfType(call.getString("type"))
        let media: PHFetchResult<PHAsset>
        if let id = call.getString("id"), !id.isEmpty {
            guard let album = PHAssetCollection.fetchAssetCollections(withLocalIdentifiers: [id], options: nil).firstObject else {
                call.reject("There is no such album")
                return
            }
            media = PHAsset.fetchAssets(in: album, options: options)
        } else {
            media = PHAsset.fetchAssets(with: options)
        }
        let start = min(call.getInt("start") ?? 0, media.count)
        let end = min(start + (call.getInt("count") ?? 1), media.count)
        let shown = (start..<end).map { media.object(at: $0) }
        call.resolve([
            "ids": shown.map { $0.localIdentifier },
            "created": shown.map { ($0.creationDate?.timeIntervalSince1970 ?? 0) * 1000 },
            "total": media.count,
        ])
    }

    private func onlyOfType(_ type: String?) -> PHFetchOptions {
        let wanted: PHAssetMediaType = type == "video" ? .video : .image
        let options = PHFetchOptions()
        options.sortDescriptors = [NSSortDescriptor(key: "creationDate", ascending: false)]
        options.predicate = NSPredicate(format: "mediaType == %d", wanted.rawValue)
        return options
    }
}
