#include "backend/Record.h"

#include <fstream>
#include <sstream>

namespace backend {

Json::Value parseJson(const std::string& text) {
    Json::CharReaderBuilder builder;
    Json::CharReaderBuilder::strictMode(&builder.settings_);
    builder["strictRoot"] = false;
    builder["stackLimit"] = 200;
    Json::Value value;
    std::istringstream in(text);
    std::string errors;
    if (!Json::parseFromStream(builder, in, &value, &errors)) throw std::invalid_argument(errors);
    return value;
}

Json::Value readJsonFile(const std::string& path) {
    std::ifstream file(path);
    std::stringstream text;
    text << file.rdbuf();
    try {
        return parseJson(text.str());
    } catch (const std::exception& e) {
        throw std::runtime_error(path + ": " + e.what());
    }
}

std::string compact(const Json::Value& value) {
    Json::StreamWriterBuilder builder;
    builder["indentation"] = "";
    builder["emitUTF8"] = true;
    return Json::writeString(builder, value);
}

}
