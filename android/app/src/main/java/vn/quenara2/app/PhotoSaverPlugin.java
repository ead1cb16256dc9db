package vn.quenara2.app;

import android.Manifest;
import android.content.ContentResolver;
import android.content.ContentValues;
import android.graphics.BitmapFactory;
import android.media.MediaScannerConnection;
import android.net.Uri;
import android.os.Build;
import android.os.Environment;
import android.provider.MediaStore;
import android.webkit.MimeTypeMap;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;
import java.io.File;
import java.io.FileInputStream;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;

/** Puts a photo among the user's own, where it stays when the app goes. */
@CapacitorPlugin(
    name = "PhotoSaver",
    permissions = @Permission(alias = PhotoSaverPlugin.STORAGE, strings = Manifest.permission.WRITE_EXTERNAL_STORAGE)
)
public class PhotoSaverPlugin extends Plugin {

    static final String STORAGE = "storage";

    /** Up to Android 9, the user has to allow it. */
    @PluginMethod
    public void save(PluginCall call) {
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q || getPermissionState(STORAGE) == PermissionState.GRANTED) {
            write(call);
        } else {
            requestPermissionForAlias(STORAGE, call, "writeIfAllowed");
        }
    }

    @PermissionCallback
    private void writeIfAllowed(PluginCall call) {
        if (getPermissionState(STORAGE) == PermissionState.GRANTED) {
            // Away from the thread that draws
            getBridge().execute(() -> write(call));
        } else {
            call.reject("The user refuses", "accessDenied");
        }
    }

    private void write(PluginCall call) {
        File photo = new File(Uri.parse(call.getString("path")).getPath());
        BitmapFactory.Options found = new BitmapFactory.Options();
        found.inJustDecodeBounds = true;
        BitmapFactory.decodeFile(photo.getPath(), found);
        if (found.outMimeType == null) {
            call.reject("This is no photo");
            return;
        }
        // It has no ending, and may be taken: by the last card of thanks, for one.
        String name = call.getString("name", "quenara2_" + System.currentTimeMillis());
        try {
            if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
                insert(photo, name, found.outMimeType);
            } else {
                copyToFolder(photo, name, MimeTypeMap.getSingleton().getExtensionFromMimeType(found.outMimeType));
            }
            call.resolve();
        } catch (IOException | RuntimeException failure) {
            call.reject("The photo can't be saved", failure);
        }
    }

    private void insert(File photo, String name, String type) throws IOException {
        ContentResolver resolver = getContext().getContentResolver();
        ContentValues values = new ContentValues();
        values.put(MediaStore.MediaColumns.DISPLAY_NAME, name);
        values.put(MediaStore.MediaColumns.MIME_TYPE, type);
        values.put(MediaStore.MediaColumns.RELATIVE_PATH, Environment.DIRECTORY_DCIM);
        values.put(MediaStore.MediaColumns.IS_PENDING, 1);
        Uri place = resolver.insert(MediaStore.Images.Media.EXTERNAL_CONTENT_URI, values);
        if (place == null) {
            throw new IOException("No place for it");
        }
        try (OutputStream to = resolver.openOutputStream(place)) {
            copy(photo, to);
        } catch (IOException | RuntimeException failure) {
            resolver.delete(place, null, null);
            throw failure;
        }
        // Other apps see it from now on.
        values.clear();
        values.put(MediaStore.MediaColumns.IS_PENDING, 0);
        resolver.update(place, values, null, null);
    }

    /** Up to Android 9, where nothing else finds a name that is free. */
    private void copyToFolder(File photo, String name, String ending) throws IOException {
        File folder = Environment.getExternalStoragePublicDirectory(Environment.DIRECTORY_DCIM);
        folder.mkdirs();
        File copy = new File(folder, name + "." + ending);
        for (int number = 1; copy.exists(); number++) {
            copy = new File(folder, name + " (" + number + ")." + ending);
        }
        try (OutputStream to = new FileOutputStream(copy)) {
            copy(photo, to);
        } catch (IOException failure) {
            copy.delete();
            throw failure;
        }
        MediaScannerConnection.scanFile(getContext(), new String[] { copy.getPath() }, null, null);
    }

    private static void copy(File photo, OutputStream to) throws IOException {
        byte[] piece = new byte[1 << 16];
        try (InputStream from = new FileInputStream(photo)) {
            for (int length = from.read(piece); length >= 0; length = from.read(piece)) {
                to.write(piece, 0, length);
            }
        }
    }
}
