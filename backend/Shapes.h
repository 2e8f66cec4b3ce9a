// The shapes of requests, replies and data files (data/shapes.txt) and their check. A text returned by a check tells
// what is wrong in words; an empty one means that all is well.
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
