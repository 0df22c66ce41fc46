#pragma once

#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "play/TemporaryFolder.h"

// A program without window and sound whose time moves on by a sixtieth of a second each frame.
struct HostTest : testing::Test {
    explicit HostTest(engine::HostOptions::Picture picture = engine::HostOptions::Picture::None)
        : host(options(picture, folder)) {}

    static engine::HostOptions options(engine::HostOptions::Picture picture, const TemporaryFolder& folder) {
        engine::HostOptions options = engine::HostOptions::unattended(folder.path);
        options.picture = picture;
        return options;
    }

    TemporaryFolder folder;
    std::vector<std::string> reports;
    engine::ReportCapture capture{
        [this](engine::Severity, const std::string& text) { reports.push_back(text); }};
    engine::Host host;
    engine::Driver driver{host};
    engine::Object& root = host.engine.world.root();
};
