/*
 * Fetches pictures over HTTP, decodes them and answers the callers, keeping copies on disk and an
 * index from address to file as JSON in the settings. A request is served from disk if the indexed
 * file still exists; otherwise it starts a transfer or joins the one running for that address.
 * When a transfer ends, the picture is stored first and the waiting callers are told afterwards. A
 * copy on disk that no longer decodes is dropped and downloaded again. start() has to load the
 * index first, or pictures from earlier runs count as absent.
 */
#include "common/util/WebCachedTextureLoader.h"

#include <gdk-pixbuf/gdk-pixbuf.h>

#include <cstring>

#include "common/extensions/CommonExtensions.h"
#include "common/util/DeviceHelpers.h"
#include "engine/data/Json.h"
#include "engine/services/Files.h"
#include "engine/services/Settings.h"

namespace Quorvane::Common {
namespace {

constexpr const char* indexKey = "CachedTexturesDictionary";

// Empty if the bytes are no JPEG. Cairo reads only PNG.
std::string jpegAsPng(std::string_view jpeg) {
    const std::unique_ptr<GdkPixbufLoader, void (*)(void*)> loader(
        gdk_pixbuf_loader_new_with_type("jpeg", nullptr), g_object_unref);
    if (!loader) return {};
    const bool isWritten = gdk_pixbuf_loader_write(loader.get(), reinterpret_cast<const guchar*>(jpeg.data()),
                                                   jpeg.size(), nullptr);
    // The close stands first so that it also runs after a failed write; the library warns about a
    // loader that is released unclosed.
    if (!gdk_pixbuf_loader_close(loader.get(), nullptr) || !isWritten) return {};
    // The pixels belong to the loader and must not be released here; they last as long as it does.
    GdkPixbuf* pixels = gdk_pixbuf_loader_get_pixbuf(loader.get());
    gchar* png = nullptr;
    gsize size = 0;
    if (!pixels || !gdk_pixbuf_save_to_buffer(pixels, &png, &size, "png", nullptr, nullptr)) return {};
    const std::unique_ptr<gchar, void (*)(void*)> owned(png, g_free);
    // The size is passed on because PNG data contains zero bytes. The string copies the buffer
    // before g_free releases it.
    return {png, size};
}

engine::Bitmap decodedPng(std::string_view png) {
    // Cairo asks for the data piece by piece, and the view shrinks from the front with each piece.
    // The size check keeps a truncated or empty input from being read past its end.
    const auto read = [](void* source, unsigned char* to, unsigned size) {
        auto& rest = *static_cast<std::string_view*>(source);
        if (rest.size() < size) return CAIRO_STATUS_READ_ERROR;
        std::memcpy(to, rest.data(), size);
        rest.remove_prefix(size);
        return CAIRO_STATUS_SUCCESS;
    };
    const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface(
        cairo_image_surface_create_from_png_stream(read, &png), cairo_surface_destroy);
    // Cairo returns a surface object even on failure, never null, so only its status tells whether
    // decoding worked.
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS) return {};
    engine::Bitmap bitmap(cairo_image_surface_get_width(surface.get()),
                          cairo_image_surface_get_height(surface.get()));
    const engine::Pen pen(bitmap);
    cairo_set_source_surface(pen, surface.get(), 0, 0);
    cairo_paint(pen);
    return bitmap;
}

// Empty if the bytes are neither PNG nor JPEG.
engine::Bitmap decoded(std::string_view bytes) {
    // JPEG data starts with these two bytes. Everything else goes to the PNG reader, which rejects
    // what it does not know; an empty result of the conversion ends as an empty bitmap in the same
    // way.
    return bytes.starts_with("\xFF\xD8") ? decodedPng(jpegAsPng(bytes)) : decodedPng(bytes);
}

// A member that is no text reads as none, so that it does not spoil the others.
std::map<std::string, std::optional<std::string>> readIndex(const std::string& text) {
    using File = std::optional<std::string>;
    engine::Converters lenient;
    lenient.read<File>(
        [](const engine::JsonReader& json) { return json.isText() ? File(json.text()) : File(); });
    return engine::fromJson<std::map<std::string, File>>(text, lenient);
}

// The end of an address, as far as it can be part of a file's name.
std::string fileNameOf(const std::string& url) {
    // Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole text is used.
    // "pics/a b.png?v=2" becomes "ab.pngv2". Of a long name the last 60 characters stay, and with
    // them the file extension.
    std::string name;
    for (const char c : url.substr(url.rfind('/') + 1))
        if (std::isalnum(static_cast<unsigned char>(c)) || c == '.' || c == '-' || c == '_') name += c;
    return name.size() > 60 ? name.substr(name.size() - 60) : name;
}

}  // namespace

void WebCachedTextureLoader::start() {
    const std::string index = settings_->text(indexKey).value_or("");
    if (index.empty()) return;
    // The index is parsed completely before the first entry is taken over, so a broken text adds
    // nothing. Whether the files still exist is checked only when they are asked for.
    try {
        for (const auto& [url, file] : readIndex(index))
            if (file) cachedTextures_[url] = *file;
    } catch (const std::exception&) {
        log_.Error("Couldn't parse CachedTextures from player prefs. prefs string: " + index);
    }
}

bool WebCachedTextureLoader::IsTextureInCache(const std::string& url) {
    const auto found = cachedTextures_.find(url);
    if (found == cachedTextures_.end()) return false;
    if (files_->exists(found->second)) return true;
    // Asking changes the map: an entry whose file has gone is forgotten. The stored index follows
    // with the next AddTextureToCache().
    cachedTextures_.erase(found);
    return false;
}

std::string WebCachedTextureLoader::GetCachedTextureBytes(const std::string& url) {
    if (!IsTextureInCache(url)) {
        log_.Error("Texture with url '" + url +
                   "' was not found in cache. You should download it instead. Returning empty byte array.");
        return {};
    }
    // at() cannot throw here, since the check above has just found the entry.
    const std::string& path = cachedTextures_.at(url);
    std::string bytes = files_->read(path).value_or("");
    if (bytes.empty())
        log_.Error("Failed to read texture from location '" + path +
                   "'. The returned byte[] is null or empty.");
    return bytes;
}

void WebCachedTextureLoader::AddTextureToCache(const std::string& url, const engine::Bitmap& texture) {
    // The clock does not advance within a frame, and two addresses may end alike.
    std::string name;
    // Counts up from the current ticks until the name is free: if cached_500_a.png exists,
    // cached_501_a.png is tried. The empty name forces the first round.
    for (std::int64_t ticks = DeviceHelpers::LocalTicks(); name.empty() || files_->exists(name); ++ticks)
        name = "cached_" + std::to_string(ticks) + "_" + fileNameOf(url);
    const auto path = files_->folder() / name;
    try {
        std::filesystem::create_directories(files_->folder());
        texture.writePng(path);
        // Recorded only after the write has succeeded, so a failure leaves the previous entry for
        // the address as it was.
        cachedTextures_[url] = path;
    } catch (const std::exception& error) {
        log_.Error(Logger::Channel4, "Cannot write texture to cache: " + name + " - " + error.what());
    }
    settings_->setText(indexKey, engine::toJson(cachedTextures_));
}

void WebCachedTextureLoader::Download(const std::string& url, DownloadSuccessDelegate success,
                                      DownloadErrorDelegate error) {
    // A missing delegate is no obstacle: the request goes on and can still fill the cache.
    if (!success)
        log_.Warn(
            "downloadSuccessDelegate == null. There will be no notification about the finished download in "
            "case of success.");
    if (!error)
        log_.Warn(
            "downloadErrorDelegate == null. There will be no notification about the finished download in "
            "case of error.");
    Caller caller{std::move(success), std::move(error)};
    if (IsTextureInCache(url))
        startRoutine(AnswerFromCache(url, std::move(caller)));
    else
        Fetch(url, std::move(caller));
}

// Both parameters are taken by value because the routine outlives the call, and references could
// dangle after the wait.
engine::Routine WebCachedTextureLoader::AnswerFromCache(std::string url, Caller caller) {
    co_await engine::nextFrame();  // no answer comes before the call returns
    // The file may vanish during the wait. The bytes are then empty, decoding gives no bitmap, and
    // the download below takes over.
    const engine::Bitmap texture = decoded(GetCachedTextureBytes(url));
    if (texture) {
        engine::HttpAnswer answer;
        answer.status = 200;
        CommonExtensions::InvokeSafeNoWarning(caller.success, texture, answer);
    } else {  // a damaged copy
        cachedTextures_.erase(url);
        Fetch(url, caller);
    }
}

void WebCachedTextureLoader::Fetch(const std::string& url, Caller caller) {
    Transfer& transfer = currentTextureDownloads_[url];
    transfer.callers.push_back(std::move(caller));
    // Only the first caller for an address sends a request; later ones just queue. The lambda
    // copies the address, as the reference ends with the caller.
    if (!transfer.call)
        transfer.call = http_->send({url}, [this, url](const auto& answer) { Finish(url, answer); });
}

void WebCachedTextureLoader::Finish(const std::string& url, engine::HttpAnswer answer) {
    // The callers are moved out and the transfer removed before anyone is called back, so a
    // callback that asks for the same address again does not join a finished transfer.
    const auto callers = std::move(currentTextureDownloads_.at(url).callers);
    currentTextureDownloads_.erase(url);
    engine::Bitmap texture;
    if (answer.result != engine::HttpAnswer::Result::Success)
        log_.Error(Logger::Channel4, "Unable to download texture: " + url + " - error: " + answer.error);
    else if (!(texture = decoded(answer.body.value_or(""))))
        log_.Error("The given url (" + url + ") didn't point to a valid texture.");
    // Stored before the callbacks, so that they can already find it in the cache. If storing
    // fails, they still get the picture.
    if (texture) AddTextureToCache(url, texture);
    for (const Caller& caller : callers) {
        if (texture)
            CommonExtensions::InvokeSafeNoWarning(caller.success, texture, answer);
        else
            CommonExtensions::InvokeSafeNoWarning(caller.error, answer);
    }
}

}  // namespace Quorvane::Common
