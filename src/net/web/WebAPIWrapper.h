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

// A call of the web service with access to the members of its JSON response. For responses with a fixed structure, see
// LegacyWebAPITask.
class WebAPIWrapper {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    WebAPIWrapper();
    ~WebAPIWrapper();

    void Start(eWebAPIName name, Authenticate& authenticate, const GameConfigData& gameConfigData,
               const Fields& fields = {});
    bool IsWaiting() const { return waitConnect; }
    bool IsSuccess() const { return successed; }

    const std::string& getResult();                // text of the response; empty before it arrives, and after a failure
    bool IsProcessed() const { return processed; } // the caller has handled the result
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
