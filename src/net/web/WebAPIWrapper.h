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

// A call of the web service whose reply is asked for by key, once it has come. LegacyWebAPITask has the calls whose
// replies have a form of their own.
class WebAPIWrapper {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    WebAPIWrapper();
    ~WebAPIWrapper();

    void Start(eWebAPIName name, Authenticate& authenticate, const GameConfigData& gameConfigData,
               const Fields& fields = {});
    bool IsWaiting() const { return waitConnect; }
    bool IsSuccess() const { return successed; }

    const std::string& getResult();                // the reply's text; empty while there is none, and after a failure
    bool IsProcessed() const { return processed; } // somebody has taken the result
    const JsonObject* GetJsonDic() const { return jsonDic.Get<JsonObject>(); } // null when there is no object
    bool getBool(std::string_view key) const;
    std::int32_t getInt(std::string_view key) const; // 0 for one that isn't there, -1 without an object

private:
    std::unique_ptr<UrlConnection> connection;
    std::string text;
    JsonValue jsonDic;
    bool processed = false, waitConnect = false, successed = false;
};

} // namespace game
