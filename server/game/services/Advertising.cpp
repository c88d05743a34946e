/*
 * Answers the game client's advertising messages and the web requests for the news list, from
 * which each player can hide topics. The two parts share no state: the first runs on the player's
 * connection, the second opens its own store. A hidden topic is a record on the shelf below,
 * written by one web path and used as a filter by the other.
 */
#include "server/game/Advertising.h"

#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"
#include "core/json/JsonExtension.h"
#include "data/master/shop/MasterShopBannerData.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/World.h"

#include <cstdlib>
#include <vector>

namespace server {
namespace {

constexpr Shelf<game::IntegerParameter> declinedNewsShelf{"declined news"}; // by news ID

using game::InGameAdvertisingEvent, game::InGameAdvertisingOperationCode, game::InGameAdvertisingReq;

// The event is sent even for an ID that isn't in the table, but then without IDs.
void Announce(Player& player, std::int32_t advertisingId) {
    InGameAdvertisingEvent event;
    event.Operation = InGameAdvertisingOperationCode::InGameAdvertisingIdInfo;
    if (player.world.tables.masterInGameAdvertisingData->GetById(advertisingId))
        event.MstAdvertisingIds = {advertisingId};
    player.Send(event);
}

// Only the request for information is looked up in the table; other operations are sent back with
// their ID as confirmation.
void Answer(Player& player, const InGameAdvertisingReq& request) {
    if (request.Operation == InGameAdvertisingOperationCode::InGameAdvertisingIdInfo)
        return Announce(player, request.MstAdvertisingId);
    InGameAdvertisingEvent event;
    event.Operation = request.Operation;
    event.MstAdvertisingIds = {request.MstAdvertisingId};
    player.Send(event);
}

} // namespace

// Advertisings for a quest are stored under the quest's own ID. Most of the work is the check, as
// nothing may be sent for a quest without one.
void AnnounceAfterQuest(Player& player, std::int32_t questId) {
    if (player.world.tables.masterInGameAdvertisingData->GetById(questId))
        Announce(player, questId);
}

// Returns nothing if the path is neither of the two that are handled here. The news must be a JSON
// array of objects, each with a topic_id.
std::optional<std::string> HandleNewsRequest(const std::string& database, const std::string& account,
                                             const std::string& path, const std::map<std::string, std::string>& form,
                                             const std::string& news) {
    const bool isDeclined = path == "utility/topic_hiding_register/";
    if (!isDeclined && path != "utility/topic_list/")
        return std::nullopt;
    Store store(database); // on a separate connection, as this runs on a thread of the web service
    const auto player = store.FindCharacter(account);
    if (isDeclined) {
        // An unknown account or a missing topic stores nothing, yet gets the same answer. The
        // stored 1 has no meaning, since only the presence of the record is checked later.
        if (const auto topic = form.find("topic_id"); player && topic != form.end())
            store.Put(declinedNewsShelf, *player, std::atoi(topic->second.c_str()), 1);
        return "{}";
    }
    const game::JsonValue all = game::JsonDecoder::Decode(news);
    game::JsonArray wanted = *all.Get<game::JsonArray>();
    // Without a known player, the whole list is returned.
    std::erase_if(wanted, [&](const game::JsonValue& topic) {
        const auto number = game::JsonExtension::GetInt(*topic.Get<game::JsonObject>(), "topic_id");
        return player && store.Find(declinedNewsShelf, *player, number);
    });
    return game::JsonEncoder::Encode(std::move(wanted));
}

void AddAdvertising(Services& services) { services.On(Answer); }

} // namespace server
