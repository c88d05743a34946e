/*
 * Runs one web request at a time and keeps the reply as text and as decoded JSON, to be polled by
 * the caller. Start clears the previous reply and replaces the connection, and either callback
 * ends the wait.
 */
#include "net/web/WebAPIWrapper.h"

#include "core/http/UrlConnection.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "net/auth/Authenticate.h"
#include "net/web/UrlConnectionFactory.h"

namespace game {

WebAPIWrapper::WebAPIWrapper() = default;
WebAPIWrapper::~WebAPIWrapper() = default;

void WebAPIWrapper::Start(eWebAPIName name, Authenticate& authenticate, const GameConfigData& gameConfigData,
                          const Fields& fields) {
    text.clear();
    jsonDic = nullptr;
    processed = successed = false;
    waitConnect = true;
    connection = UrlConnectionFactory::Create(name, authenticate, gameConfigData);
    for (const auto& [field, value] : fields)
        connection->GetHttpBody().AddField(field, value);
    connection->connectionDidFinishLoading = [this](UrlConnection& answered) {
        text = answered.GetText();
        jsonDic = JsonDecoder::Decode(text);
        waitConnect = false;
        successed = true;
    };
    // Holds `authenticate` by reference, so that object must live until the request has ended.
    connection->didFailWithError = [this, &authenticate](UrlConnection& failed) {
        if (failed.GetStatusCode() == 401) // the access token has expired
            authenticate.RefreshToken();
        waitConnect = false;
    };
    connection->Start();
}

const std::string& WebAPIWrapper::getResult() {
    // Reading the text while the request is still running doesn't count as processing it.
    processed = !waitConnect;
    return text;
}

bool WebAPIWrapper::getBool(std::string_view key) const {
    bool value = false;
    // A missing key, a response that isn't an object and a stored false are indistinguishable
    // here.
    return GetJsonDic() && JsonExtension::TryGetBool(*GetJsonDic(), key, value) && value;
}

std::int32_t WebAPIWrapper::getInt(std::string_view key) const {
    if (!GetJsonDic())
        return -1;
    std::int32_t value = 0;
    return JsonExtension::TryGetInt(*GetJsonDic(), key, value) ? value : 0;
}

} // namespace game
