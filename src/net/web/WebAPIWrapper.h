#pragma once

#include "core/json/JsonValue.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

class Authenticate;
class GameConfigData;
class UrlConnection;
enum class eWebAPIName;

// Calls a function of the web service, and gives access to the members of its JSON response. For responses with a fixed
// structure, use LegacyWebAPITask instead.
class WebAPIWrapper {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    WebAPIWrapper();
    ~WebAPIWrapper();

    void Start(eWebAPIName name, Authenticate& authenticate, const GameConfigData& gameConfigData,
               const Fields& fields = {});
    bool IsWaiting() const { return waitConnect; }
    bool IsSuccess() const { return successed; }

    const std::string& getResult();                // returns the response's text, or "" if there is none
    bool IsProcessed() const { return processed; } // whether the caller has called getResult
    const JsonObject* GetJsonDic() const { return jsonDic.Get<JsonObject>(); } // null if the response isn't an object
    bool getBool(std::string_view key) const;
    std::int32_t getInt(std::string_view key) const; // 0 if the key is missing, -1 if the response isn't an object

private:
    std::unique_ptr<UrlConnection> connection;
    std::string text;
    JsonValue jsonDic;
    bool processed = false, waitConnect = false, successed = false;
};

} // namespace game
