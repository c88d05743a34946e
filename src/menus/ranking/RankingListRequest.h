#pragma once

#include "core/http/UrlConnection.h"
#include "menus/ranking/RankingPointData.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>

namespace game {

class GameConfigData;
class SaveData;

// Requests some rows of a ranking from the web service. Calls back once, unless it is destroyed before.
class RankingListRequest {
public:
    static constexpr std::int32_t ApiLimitedCount = 20; // maximum number of rows per request

    struct Lines {
        std::int32_t first, last; // line numbers, starting at 1
    };
    static Lines GetBelow(std::int32_t tailOfRows) { return {tailOfRows + 1, tailOfRows + ApiLimitedCount}; }
    static Lines GetAbove(std::int32_t headOfRows);

    RankingListRequest(Lines lines, std::int32_t category, const SaveData& saveData,
                       const GameConfigData& gameConfigData);

    std::function<void(RankingPointDataList list)> OnResultRequest;
    std::function<void()> OnFailedRequest;
    void Send() { _connection.Start(); }

    static std::optional<RankingPointDataList> Parse(std::string_view json); // empty if the response is invalid

private:
    UrlConnection _connection;
};

} // namespace game
