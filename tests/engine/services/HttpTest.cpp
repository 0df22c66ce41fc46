#include "engine/services/Http.h"

#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>

#include <chrono>
#include <thread>

#include "support/HttpServer.h"

static constexpr std::string_view slowName = "slow.example";
static constexpr std::chrono::seconds slowLookUp{4};

// Takes the place of the system's own.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    if (name && name == slowName) {
        std::this_thread::sleep_for(slowLookUp);
        return EAI_AGAIN;
    }
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return system(name, service, hints, found);
}

namespace engine {
namespace {

using Result = HttpAnswer::Result;

void updateUntil(Http& http, const std::function<bool()>& done) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!done() && std::chrono::steady_clock::now() < end) {
        http.update();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

HttpAnswer ask(HttpRequest request) {
    Http http;
    std::optional<HttpAnswer> answer;
    const HttpCall call = http.send(std::move(request), [&](const HttpAnswer& a) { answer = a; });
    EXPECT_FALSE(answer) << "answered inside the starting call";
    updateUntil(http, [&] { return answer.has_value(); });
    return answer.value();
}

void serve(const HttpServer::Connection& c) {
    const std::string path = c.request.substr(0, c.request.find(" HTTP")).substr(c.request.find('/'));
    if (path == "/text") c.answer("200 OK", "hello");
    if (path == "/empty") c.answer("200 OK", "");
    if (path == "/nothing") c.answer("204 No Content", "");
    if (path == "/refused") c.answer("403 Forbidden", "This code has expired");
    if (path == "/broken") c.answer("500 Internal Server Error", "");
    if (path == "/moved") c.answer("302 Found", "", "Location: /text\r\n");
    if (path == "/to-file") c.answer("302 Found", "", "Location: file:///etc/hostname\r\n");
    if (path == "/to-itself") c.answer("302 Found", "", "Location: /to-itself\r\n");
    if (path == "/cut") c.send("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf of it");
    if (path == "/endless" && c.send("HTTP/1.1 200 OK\r\n\r\n"))
        while (c.send(std::string(10'000, 'x'))) continue;
    if (path == "/silent") {
        char byte;
        recv(c.socket, &byte, 1, 0);  // ends when the client gives up
    }
    if (path == "/echo") c.answer("200 OK", c.request);
}

TEST(Http, TellsAnswersApart) {
    HttpServer server(serve);
    struct {
        const char* path;
        Result result;
        int status;
        std::optional<std::string> body;
        const char* error;  // a part of it
    } const cases[] = {
        {"/text", Result::Success, 200, "hello", ""},
        {"/empty", Result::Success, 200, "", ""},
        {"/nothing", Result::Success, 204, std::nullopt, ""},
        {"/moved", Result::Success, 200, "hello", ""},
        {"/refused", Result::HttpError, 403, "This code has expired", "403"},
        {"/broken", Result::HttpError, 500, "", "500"},
        {"/cut", Result::NetworkError, 200, "", "bytes"},
        {"/endless", Result::NetworkError, 200, "", "too large"},
        {"/silent", Result::NetworkError, 0, "", "timed out"},
        {"/to-file", Result::NetworkError, 302, "", "file"},
        {"/to-itself", Result::NetworkError, 302, "", "redirects"},
    };
    for (const auto& c : cases) {
        const HttpAnswer answer = ask({.url = server.url + c.path, .maxBytes = 1'000'000, .timeout = 0.5});
        EXPECT_EQ(answer.result, c.result) << c.path << ": " << answer.error;
        EXPECT_EQ(answer.status, c.status) << c.path;
        EXPECT_EQ(answer.body, c.body) << c.path;
        EXPECT_NE(answer.error.find(c.error), std::string::npos) << c.path << ": " << answer.error;
        EXPECT_EQ(answer.error.empty(), c.result == Result::Success) << c.path;
    }
}

TEST(Http, FailsWithoutAUsableAddress) {
    for (const char* url : {"", "file:///etc/hostname", "ftp://127.0.0.1/x", "http://127.0.0.1:1/"}) {
        const HttpAnswer answer = ask({.url = url});
        EXPECT_EQ(answer.result, Result::NetworkError) << url;
        EXPECT_FALSE(answer.error.empty()) << url;
    }
}

TEST(Http, PostsFormsAndFiles) {
    HttpServer server(serve);
    const auto expectAll = [](const std::string& request, const std::vector<std::string>& parts) {
        for (const std::string& part : parts)
            EXPECT_NE(request.find(part), std::string::npos) << part << "\n" << request;
    };
    const std::string form = *ask({.url = server.url + "/echo",
                                   .body = HttpForm{{"list", "a&b=c"}, {"email", "me@example.org"}},
                                   .headers = {"Accept: application/json", "Content-Type: application/json"}})
                                  .body;
    expectAll(form, {"POST /echo", "Accept: application/json\r\n", "Content-Type: application/json\r\n",
                     "\r\n\r\nlist=a%26b%3Dc&email=me%40example.org"});
    EXPECT_EQ(form.find("x-www-form-urlencoded"), std::string::npos);

    const std::string bytes("PK\0\xFF", 4);
    const std::string file =
        *ask({.url = server.url + "/echo",
              .body = HttpFile{"saveFile", "saveFile.dat", "application/octet-stream", bytes}})
             .body;
    expectAll(file, {"POST /echo", "Content-Type: multipart/form-data; boundary=",
                     "form-data; name=\"saveFile\"; filename=\"saveFile.dat\"\r\n",
                     "Content-Type: application/octet-stream\r\n\r\n" + bytes + "\r\n--"});
}

TEST(Http, NeverWaitsForTheLookUpOfAName) {
    const auto start = std::chrono::steady_clock::now();
    {
        Http http;
        const std::string url = "http://" + std::string(slowName);
        HttpCall released = http.send({.url = url}, {});
        std::optional<HttpAnswer> answer;
        const HttpCall late =
            http.send({.url = url, .timeout = 0.1}, [&](const HttpAnswer& a) { answer = a; });
        http.update();
        released = nullptr;
        updateUntil(http, [&] { return answer.has_value(); });
        EXPECT_EQ(answer.value().result, Result::NetworkError);
    }
    EXPECT_LT(std::chrono::steady_clock::now() - start, slowLookUp / 2);
}

TEST(Http, DropsTheCallbackWhenItsOwnerLetsGo) {
    HttpServer server(serve);
    Http http;
    int dropped = 0, answered = 0;
    HttpCall lost = http.send({.url = server.url + "/text"}, [&](const HttpAnswer&) { ++dropped; });
    HttpCall kept;
    kept = http.send({.url = server.url + "/text"}, [&](const HttpAnswer&) {
        kept = nullptr;  // as when the answer closes the screen that asked
        ++answered;
    });
    http.update();
    lost = nullptr;
    updateUntil(http, [&] { return answered > 0; });
    for (int i = 0; i < 20; ++i) http.update();
    EXPECT_EQ(answered, 1);
    EXPECT_EQ(dropped, 0);
}

}  // namespace
}  // namespace engine
