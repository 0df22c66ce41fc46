/*
 * Lets the error reporter and the picture loader talk to a small local HTTP server. The server's
 * handler records or counts the requests, and the tests wait with untilArrived, since answers come
 * in while frames go by. The loader keeps its pictures as files and an index of them in the
 * settings, so a damaged file, a second loader and a broken index are tried as well.
 */
#include <gdk-pixbuf/gdk-pixbuf.h>

#include <atomic>

#include "common/logging/ErrorReporter.h"
#include "common/util/WebCachedTextureLoader.h"
#include "engine/services/Files.h"
#include "engine/services/Settings.h"
#include "support/HostTest.h"
#include "support/HttpServer.h"

namespace Quorvane::Common {
namespace {

struct WebToolsTest : HostTest {
    bool reported(std::string_view text) const {
        return std::ranges::any_of(reports, [&](const auto& line) { return line.find(text) != line.npos; });
    }
};

TEST_F(WebToolsTest, AnErrorReportTellsWhatAndWhere) {
    // Declared before the server because the handler writes to it and must not outlive it.
    std::string request;
    const HttpServer server([&](const HttpServer::Connection& connection) {
        request = connection.request;
        connection.answer(request.find("broken") == request.npos ? "200 OK" : "300 Multiple Choices", "");
    });
    auto& reporter = root.addChild("").add<ErrorReporter>();
    // Without an address the reporter only logs that it has none.
    reporter.ReportError("lost");
    EXPECT_TRUE(reported("no report URL given"));
    reporter.reportUrl = server.url;
    reporter.applicationName = "My game";
    reporter.useDeviceNameAsLocation = false;
    const std::runtime_error cause("no & more");
    reporter.ReportError("stuck", &cause);
    driver.untilArrived("the report is sent", [&] { return reported("Sent error report"); });
    EXPECT_NE(request.find("POST /?application=My%20game&location=unknown "), std::string::npos) << request;
    // Message and cause are joined by an empty line, hence %0A%0A. The ampersand has to be
    // escaped, or it would start a new field of the form.
    EXPECT_TRUE(request.ends_with("details=stuck%0A%0Ano%20%26%20more")) << request;
    // The word in the report makes the handler answer 300, which the reporter must not take for
    // success.
    reporter.ReportError("broken");
    driver.untilArrived("the answer is an error",
                        [&] { return reported("Unable to send error report: HTTP error 300"); });
}

TEST_F(WebToolsTest, APictureIsFetchedOnceAndThenRead) {
    const auto file = folder.path / "picture.png";
    engine::Bitmap(3, 2).writePng(file);
    std::atomic<int> requests = 0;
    const HttpServer server(
        [&, png = engine::readText(file).value()](const HttpServer::Connection& connection) {
            ++requests;
            connection.answer("200 OK", connection.request.starts_with("GET /text") ? "no picture" : png);
        });
    auto& loader = root.addChild("").add<WebCachedTextureLoader>();
    int loaded = 0, failed = 0;
    // Adds the width of 3 for each picture delivered, so 6 means two deliveries and also that the
    // right picture came.
    const auto success = [&](const engine::Bitmap& bitmap, const auto&) { loaded += bitmap.width(); };
    const auto error = [&](const auto&) { ++failed; };
    const std::string url = server.url + "/a%20b?size=3";

    loader.Download(url, success, error);
    // Asked for while the first download is still under way. Both callers get the picture, and the
    // count of 1 below shows that they shared one request.
    loader.Download(url, success, error);
    driver.untilArrived("both are there", [&] { return loaded == 6; });
    loader.Download(url, success, error);
    driver.untilArrived("it is read", [&] { return loaded == 9; });
    EXPECT_EQ(requests, 1);

    // The index still names the file, but it no longer decodes; the loader has to fetch the
    // picture again instead of failing.
    engine::writeText(loader.CachedTextures().at(url), "damaged");
    loader.Download(url, success, error);
    driver.untilArrived("it is fetched again", [&] { return loaded == 12; });
    EXPECT_EQ(requests, 2);

    // The status is 200 but the body is no picture, so the error callback must be called.
    loader.Download(server.url + "/text", success, error);
    driver.untilArrived("it is refused", [&] { return failed == 1; });

    // A fresh loader knows the address after one frame, although it has downloaded nothing itself.
    auto& later = root.addChild("").add<WebCachedTextureLoader>();
    driver.frames(1);
    EXPECT_TRUE(later.IsTextureInCache(url));
}

TEST_F(WebToolsTest, AddressesThatEndAlikeGetFilesOfTheirOwn) {
    auto& loader = root.addChild("").add<WebCachedTextureLoader>();
    // The pictures differ in size so that their bytes differ; one shared file would make both
    // reads equal.
    loader.AddTextureToCache("http://host/1/face.png", engine::Bitmap(1, 1));
    loader.AddTextureToCache("http://host/2/face.png", engine::Bitmap(2, 2));
    EXPECT_NE(loader.GetCachedTextureBytes("http://host/1/face.png"),
              loader.GetCachedTextureBytes("http://host/2/face.png"));
}

TEST_F(WebToolsTest, AJpegIsReadAndABadIndexEntryDropsOnlyItself) {
    const std::string file = folder.path / "photo.jpg";
    GdkPixbuf* photo = gdk_pixbuf_new(GDK_COLORSPACE_RGB, false, 8, 5, 4);
    // A new pixbuf holds undefined memory until it is filled.
    gdk_pixbuf_fill(photo, 0);
    gdk_pixbuf_save(photo, file.c_str(), "jpeg", nullptr, nullptr);
    g_object_unref(photo);
    // Has to be stored before the loader is made and runs its first frame. The number 7 is no path
    // and must cost only its own entry.
    engine::service<engine::Settings>().setText("CachedTexturesDictionary",
                                                R"({"bad":7,"photo":")" + file + "\"}");
    auto& loader = root.addChild("").add<WebCachedTextureLoader>();
    driver.frames(1);
    int width = 0;
    // "photo" is no web address, so the width of 5 can only come from the file.
    loader.Download("photo", [&](const engine::Bitmap& bitmap, const auto&) { width = bitmap.width(); }, {});
    driver.frames(2);
    EXPECT_EQ(width, 5);
}

}  // namespace
}  // namespace Quorvane::Common
