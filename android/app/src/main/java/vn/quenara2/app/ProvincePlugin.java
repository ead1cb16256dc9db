package vn.quenara2.app;

import android.location.Address;
import android.location.Geocoder;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.IOException;
import java.util.List;
import java.util.Locale;

/** Names the province that a place is in. It may have to wait for the network, and all plugins share one thread. */
@CapacitorPlugin(name = "Province")
public class ProvincePlugin extends Plugin {

    @PluginMethod
    public void find(PluginCall call) {
        double latitude = call.getDouble("lat", 0.0);
        double longitude = call.getDouble("lng", 0.0);
        new Thread(() -> {
            try {
                List<Address> found = new Geocoder(getContext(), Locale.forLanguageTag("vi")).getFromLocation(latitude, longitude, 1);
                String name = found == null || found.isEmpty() ? null : found.get(0).getAdminArea();
                call.resolve(new JSObject().put("name", name));
            } catch (IOException | RuntimeException failure) {
                call.reject("The province isn't known", failure);
            }
        })
            .start();
    }
}
