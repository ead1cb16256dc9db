package vn.quenara2.app;

import android.content.ContentResolver;
import android.content.ContentUris;
import android.database.Cursor;
import android.graphics.Bitmap;
import android.graphics.Matrix;
import android.net.Uri;
import android.os.Build;
import android.provider.MediaStore;
import android.util.Base64;
import android.util.Size;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;

/** Small pictures of the phone's photos and videos, upright and in their own proportions. */
@CapacitorPlugin(name = "PhotoThumbnails")
public class PhotoThumbnailsPlugin extends Plugin {

    private static final int QUALITY = 85;

    /** The page asks for a few at a time. */
    private final ExecutorService workers = Executors.newCachedThreadPool();

    @PluginMethod
    public void get(PluginCall call) {
        // "image:12" or "video:12", as the photo library's plugin names them
        String[] id = call.getString("id", "").split(":");
        int size = call.getInt("size", 128);
        workers.execute(() -> {
            try {
                Bitmap picture = draw("video".equals(id[0]), Long.parseLong(id[1]), size);
                ByteArrayOutputStream bytes = new ByteArrayOutputStream();
                picture.compress(Bitmap.CompressFormat.JPEG, QUALITY, bytes);
                picture.recycle();
                JSObject answer = new JSObject();
                answer.put("url", "data:image/jpeg;base64," + Base64.encodeToString(bytes.toByteArray(), Base64.NO_WRAP));
                call.resolve(answer);
            } catch (IOException | RuntimeException failure) {
                call.reject("There is no such picture", failure);
            }
        });
    }

    private Bitmap draw(boolean isVideo, long id, int size) throws IOException {
        ContentResolver resolver = getContext().getContentResolver();
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
            Uri all = isVideo ? MediaStore.Video.Media.EXTERNAL_CONTENT_URI : MediaStore.Images.Media.EXTERNAL_CONTENT_URI;
            return resolver.loadThumbnail(ContentUris.withAppendedId(all, id), new Size(size, size), null);
        }
        if (isVideo) {
            return MediaStore.Video.Thumbnails.getThumbnail(resolver, id, MediaStore.Video.Thumbnails.MINI_KIND, null);
        }
        // Up to Android 9, photos come as the camera was held.
        Bitmap held = MediaStore.Images.Thumbnails.getThumbnail(resolver, id, MediaStore.Images.Thumbnails.MINI_KIND, null);
        Matrix turn = new Matrix();
        turn.setRotate(orientationOf(id));
        return Bitmap.createBitmap(held, 0, 0, held.getWidth(), held.getHeight(), turn, true);
    }

    private int orientationOf(long photo) {
        Uri address = ContentUris.withAppendedId(MediaStore.Images.Media.EXTERNAL_CONTENT_URI, photo);
        String[] column = { MediaStore.Images.ImageColumns.ORIENTATION };
        try (Cursor found = getContext().getContentResolver().query(address, column, null, null, null)) {
            return found != null && found.moveToFirst() ? found.getInt(0) : 0;
        }
    }
}
