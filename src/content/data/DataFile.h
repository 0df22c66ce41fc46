#pragma once

#include <string>
#include <string_view>

#include "content/data/DataCheck.h"
#include "engine/data/Json.h"

namespace Quorvane::KVT {

// In data files weights are plain lists, and dates and enumerators are texts.
engine::Converters dataConverters();

// Reads a whole data file and checks it with checkData(data, check), an overload for the type of the
// data. Any fault is a DataError.
template <class Data>
Data readDataFile(const std::string& file, std::string_view json) {
    Data data;
    try {
        engine::readJson(json, data, dataConverters());
    } catch (const engine::JsonError& e) {
        throw DataError(file + ": " + e.what());
    }
    DataCheck check(file);
    checkData(data, check);
    check.throwFaults();
    return data;
}

}  // namespace Quorvane::KVT
