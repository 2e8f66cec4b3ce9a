// Checks requests, replies and data files against their shapes (data/shapes.txt). A check returns what is
// wrong, in words, or "".
#pragma once

#include <json/json.h>
#include <string>
#include <vector>

namespace backend {

// `asked` holds the request's own parameters as texts and lists of texts.
std::string checkRequest(const std::string& name, const std::string& action, const Json::Value& asked);
std::string checkReply(const std::string& name, const std::string& action, const Json::Value& reply);
std::string checkData(const std::string& file, const Json::Value& data);    // "masters"

std::vector<std::string> requestNames();    // "gacha:list"; without an action "gacha:"

}
