/*
 * Stores the order of a player's favourite stamps and emotions and the client's numbered settings,
 * and reports the quotas from GetPlaces. All operations share one request type and are told apart
 * by OperationBinary, which the answers repeat. Changes to favourites are merged into the stored
 * list and confirmed, while changed settings are stored without an answer.
 */
#include "net/message/SortIdMessages.h"
#include "server/game/WebShop.h"
#include "server/game/World.h"

namespace server {
namespace {

using game::SortIdEvent, game::SortIdOperationCode, game::SortIdReq;

// The order of the player's favourites, stored in the format of the event for the client.
constexpr Shelf<SortIdEvent> stampsShelf{"stamps"}, emotionsShelf{"emotions"};
constexpr Shelf<game::IntegerParameter> settingsShelf{"settings"}; // by key
// Accepted keys are 1 to 999, which also limits how many settings a player can store.
constexpr std::int32_t mostSettings = 1000;

// The client only sends the favourites that have changed. Position 0 removes a favourite.
template <const Shelf<SortIdEvent>& shelf>
void SetFavourites(Player& player, const SortIdReq& request) {
    SortIdEvent favourites = player.Get(shelf);
    for (const auto& changed : request.SortParams.value_or(std::vector<game::SortIdParameter>())) {
        // Erasing first keeps one entry per ID. If ID 7 is stored at position 1 and ID 9 at
        // position 2, a change of 7 to position 3 leaves 9 at 2 and 7 at 3. The list itself isn't
        // sorted; sortIndex carries the order.
        std::erase_if(favourites.SortParams, [&](const auto& each) { return each.id == changed.id; });
        if (changed.sortIndex > 0)
            favourites.SortParams.push_back(changed);
    }
    player.Put(shelf, favourites);
    SortIdEvent answer;
    answer.OperationBinary = request.OperationBinary;
    player.Send(answer);
}

template <const Shelf<SortIdEvent>& shelf>
void GetFavourites(Player& player, const SortIdReq& request) {
    // The stored list is already an event, so only the operation has to be set for this request.
    SortIdEvent answer = player.Get(shelf);
    answer.OperationBinary = request.OperationBinary;
    player.Send(answer);
}

void SetSettings(Player& player, const SortIdReq& request) {
    for (const auto& setting : request.SystemConfigDataParams.value_or(std::vector<game::SystemConfigDataParameter>()))
        if (setting.configKey > 0 && setting.configKey < mostSettings)
            player.Put(settingsShelf, setting.configValue, setting.configKey);
}

// Leaves out settings that were never stored, for which the client keeps its defaults.
void GetSettings(Player& player, const SortIdReq& request) {
    SortIdEvent answer;
    answer.OperationBinary = request.OperationBinary;
    const auto settings = player.GetAll(settingsShelf);
    for (auto setting : request.SystemConfigDataParams.value_or(std::vector<game::SystemConfigDataParameter>()))
        if (const auto found = settings.find(setting.configKey); found != settings.end()) {
            // The entry is a copy of the requested one, so it keeps its key and only the value is
            // replaced.
            setting.configValue = found->second.Value;
            answer.SystemConfigDataParams.push_back(setting);
        }
    player.Send(answer);
}

void GetQuotas(Player& player, const SortIdReq& request) {
    SortIdEvent answer;
    answer.OperationBinary = request.OperationBinary;
    answer.FreeAndPaidQuotaParam = GetPlaces(player);
    player.Send(answer);
}

} // namespace

// The shelf is a template argument, so stamps and emotions share the code but not their lists.
void AddSettings(Services& services) {
    const auto operation = &SortIdReq::OperationBinary;
    services.On(operation, SortIdOperationCode::SetStampSorting, SetFavourites<stampsShelf>);
    services.On(operation, SortIdOperationCode::GetStampSorting, GetFavourites<stampsShelf>);
    services.On(operation, SortIdOperationCode::SetEmotionSorting, SetFavourites<emotionsShelf>);
    services.On(operation, SortIdOperationCode::GetEmotionSorting, GetFavourites<emotionsShelf>);
    services.On(operation, SortIdOperationCode::SetSystemConfigData, SetSettings);
    services.On(operation, SortIdOperationCode::GetSystemConfigData, GetSettings);
    services.On(operation, SortIdOperationCode::GetFreeAndPaidQuota, GetQuotas);
}

} // namespace server
