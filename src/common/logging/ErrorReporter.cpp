#include "common/logging/ErrorReporter.h"

#include <thread>

#include "common/util/DeviceHelpers.h"
#include "engine/draw/Renderer.h"
#include "engine/services/Device.h"
#include "engine/services/Encoding.h"

namespace Quorvane::Common {
namespace {

// The report always has all of these lines; properties that the engine cannot query read "unknown".
constexpr const char* deviceProperties[] = {"deviceModel",
                                            "deviceName",
                                            "deviceType",
                                            "deviceUniqueIdentifier",
                                            "graphicsDeviceID",
                                            "graphicsDeviceName",
                                            "graphicsDeviceVendor",
                                            "graphicsDeviceVendorID",
                                            "graphicsDeviceVersion",
                                            "graphicsMemorySize",
                                            "graphicsPixelFillrate",
                                            "graphicsShaderLevel",
                                            "maxTextureSize",
                                            "npotSupport",
                                            "operatingSystem",
                                            "processorCount",
                                            "processorType",
                                            "supportedRenderTargetCount",
                                            "supports3DTextures",
                                            "supportsAccelerometer",
                                            "supportsComputeShaders",
                                            "supportsGyroscope",
                                            "supportsImageEffects",
                                            "supportsInstancing",
                                            "supportsLocationService",
                                            "supportsRenderTextures",
                                            "supportsRenderToCubemap",
                                            "supportsShadows",
                                            "supportsStencil",
                                            "supportsVertexPrograms",
                                            "supportsVibration",
                                            "systemMemorySize"};

std::string valueOf(std::string_view property) {
    if (property == "deviceModel") return engine::Device::model();
    if (property == "deviceName") return engine::Device::name();
    if (property == "deviceType") return "Desktop";
    if (property == "deviceUniqueIdentifier") return DeviceHelpers::DeviceId();
    if (property == "graphicsDeviceName") return engine::Renderer::graphicsCard();
    if (property == "operatingSystem") return engine::Device::system();
    if (property == "processorCount") return std::to_string(std::thread::hardware_concurrency());
    if (property == "systemMemorySize") return std::to_string(engine::Device::memory());
    return "unknown";
}

}  // namespace

std::string ErrorReporter::Address() const {
    const std::string location = useDeviceNameAsLocation ? engine::Device::name() : "unknown";
    return reportUrl + "?application=" + engine::percentEncoded(applicationName) +
           "&location=" + engine::percentEncoded(location);
}

void ErrorReporter::ReportError(std::string_view message, const std::exception* exception) {
    if (reportUrl.empty())
        return log_.Error(Logger::Channel4, "Unable to send error report, no report URL given");
    if (applicationName.empty())
        return log_.Error(Logger::Channel4, "Unable to send error report, no application name given");
    std::string details(message);
    if (exception) details += "\n\n" + std::string(exception->what());
    const int number = ++reports_;
    const auto finish = [this, number](const engine::HttpAnswer& answer) {
        if (answer.result == engine::HttpAnswer::Result::Success)
            log_.Info(Logger::Channel4, "Sent error report");
        else
            log_.Error(Logger::Channel4, "Unable to send error report: " + answer.error);
        running_.erase(number);
    };
    running_[number] = http_->send({Address(), engine::HttpForm{{"details", details}}}, finish);
}

void ErrorReporter::ReportFullSystemInfo() {
    std::string info = "System Info\n\n";
    for (const std::string_view property : deviceProperties)
        info += std::string(property) + ": " + valueOf(property) + "\n";
    ReportError(info);
}

}  // namespace Quorvane::Common
