#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>

// A web server on the loopback interface for one test. The handler answers one request a connection, in the
// server's thread, with raw text.
class HttpServer {
public:
    struct Connection {
        int socket;
        std::string request;

        // False once the client has gone.
        bool send(std::string_view text) const {
            while (!text.empty()) {
                const ssize_t sent = ::send(socket, text.data(), text.size(), MSG_NOSIGNAL);
                if (sent <= 0) return false;
                text.remove_prefix(std::size_t(sent));
            }
            return true;
        }
        void answer(const std::string& status, const std::string& body,
                    const std::string& headers = "") const {
            send("HTTP/1.1 " + status + "\r\n" + headers + "Content-Length: " + std::to_string(body.size()) +
                 "\r\nConnection: close\r\n\r\n" + body);
        }
    };
    using Handler = std::function<void(const Connection&)>;

    explicit HttpServer(Handler handler) : handler_(std::move(handler)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        auto* const general = reinterpret_cast<sockaddr*>(&address);
        if (bind(listener_, general, size) < 0 || listen(listener_, 8) < 0)
            throw std::runtime_error("no port");
        getsockname(listener_, general, &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        thread_ = std::thread([this] { serve(); });
    }
    ~HttpServer() {
        shutdown(listener_, SHUT_RDWR);
        thread_.join();
        close(listener_);
    }

    std::string url;

private:
    void serve() {
        for (int socket; (socket = accept(listener_, nullptr, nullptr)) >= 0; close(socket))
            if (const std::string request = readRequest(socket); isWhole(request))
                handler_({socket, request});
    }
    static std::string readRequest(int socket) {
        std::string request;
        char block[4096];
        while (!isWhole(request)) {
            const ssize_t count = recv(socket, block, sizeof block, 0);
            if (count <= 0) break;
            request.append(block, std::size_t(count));
        }
        return request;
    }
    static bool isWhole(const std::string& request) {
        const std::size_t headersEnd = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        if (headersEnd == std::string::npos) return false;
        return length > headersEnd ||
               request.size() >= headersEnd + 4 + std::stoul(request.substr(length + 16));
    }

    Handler handler_;
    int listener_ = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread_;
};
