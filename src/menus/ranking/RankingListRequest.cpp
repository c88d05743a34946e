/*
 * Asks the web service for a range of ranking lines and turns the JSON reply into a
 * RankingPointDataList. The constructor prepares the connection, and Send starts it. When the
 * reply arrives, Parse checks it; the list goes to OnResultRequest, while a failed connection or
 * an invalid reply ends in OnFailedRequest. The owner has to set both callbacks before Send, since
 * they are called without a test for being empty.
 */
#include "menus/ranking/RankingListRequest.h"

#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

std::string MakeRankingUrl(RankingListRequest::Lines lines, std::int32_t category, const SaveData& saveData,
                           const GameConfigData& gameConfigData) {
    return gameConfigData.GetRankingServerUrl() +
           "/ranking/getranking.php?uid=" + std::to_string(saveData.GetPlayer().id) +
           "&start=" + std::to_string(lines.first) + "&end=" + std::to_string(lines.last) +
           "&type=" + std::to_string(category);
}

// Counts code points instead of UTF-8 bytes, so that the cut can't split an encoded letter. A name
// of 16 code points loses the last one; one of 15 is returned unchanged.
std::string CutPlayerName(const std::string& name) {
    constexpr std::size_t longest = 15;
    const std::u32string letters = engine::ToUtf32(name);
    return letters.size() > longest ? engine::ToUtf8(std::u32string_view(letters).substr(0, longest)) : name;
}

RankingPointData ReadRankingLine(const JsonObject& line) {
    return {.PlayerId = JsonExtension::GetText(line, "u"),
            .Point = JsonExtension::GetInt(line, "p"),
            .Rank = JsonExtension::GetInt(line, "r"),
            .PlayerName = CutPlayerName(JsonExtension::GetText(line, "n")),
            .LineNumber = JsonExtension::GetInt(line, "l")};
}

} // namespace

RankingListRequest::Lines RankingListRequest::GetAbove(std::int32_t headOfRows) {
    const std::int32_t first = std::max(1, headOfRows - ApiLimitedCount);
    return {first, std::min(first + ApiLimitedCount, headOfRows) - 1};
}

RankingListRequest::RankingListRequest(Lines lines, std::int32_t category, const SaveData& saveData,
                                       const GameConfigData& gameConfigData)
    : _connection(UrlConnectionType::PostAndHeader, MakeRankingUrl(lines, category, saveData, gameConfigData)) {
    // Both handlers capture this, so the request must stay at the same address while the
    // connection can still call back.
    _connection.didFailWithError = [this](UrlConnection&) { OnFailedRequest(); };
    _connection.connectionDidFinishLoading = [this](UrlConnection& connection) {
        if (std::optional<RankingPointDataList> list = Parse(connection.GetText()))
            OnResultRequest(*std::move(list));
        else
            OnFailedRequest();
    };
}

std::optional<RankingPointDataList> RankingListRequest::Parse(std::string_view json) try {
    const JsonValue value = JsonDecoder::Decode(json);
    const auto* const reply = value.Get<JsonObject>();
    const JsonObject* const info = reply ? JsonExtension::GetObject(*reply, "info") : nullptr;
    const JsonObject* const own = reply ? JsonExtension::GetObject(*reply, "myrank") : nullptr;
    const JsonArray* const lines = reply ? JsonExtension::GetArray(*reply, "rank") : nullptr;
    if (!info || !own || !lines)
        return {};
    RankingPointDataList list;
    list.TotalRankingDataAmount = JsonExtension::GetInt(*info, "t");
    list.PeriodForCalculatingStart = JsonExtension::GetText(*info, "s");
    list.PeriodForCalculatingEnd = JsonExtension::GetText(*info, "e");
    list.LatestUpdateTime = JsonExtension::GetText(*info, "l");
    list.UpdateIntervalCategory = JsonExtension::GetInt(*info, "c");
    list.UpdateIntervalValue = JsonExtension::GetText(*info, "v");
    list.MyRanking = ReadRankingLine(*own);
    for (const JsonValue& line : *lines) {
        // A single line that isn't an object makes the whole reply invalid, so that no list with a
        // gap is returned.
        const auto* const object = line.Get<JsonObject>();
        if (!object)
            return {};
        list.RankingList.push_back(ReadRankingLine(*object));
    }
    return list;
} catch (const JsonCastError&) {
    // A value of the wrong type counts as an invalid reply; other exceptions pass on to the
    // caller.
    return {};
}

} // namespace game
