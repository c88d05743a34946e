#include "server/game/Limits.h"

#include "core/const/GameConstant.h"
#include "net/message/HumanAvatarPacket.h"
#include "server/game/Characters.h"
#include "server/game/Houses.h"
#include "server/game/Inventory.h"
#include "server/game/Market.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <tuple>
#include <utility>

namespace server {
namespace {

using game::GameConstant;

constexpr double deedPause = 5; // seconds

// The number of actions of a kind that are allowed before the cooldown. Changing clothes takes several actions in a
// row.
int GetDeedsInARow(Deed deed) { return deed == Deed::ChangeLook ? 6 : 1; }

template <class List>
bool Cut(List& list, std::size_t longest) {
    if (list.size() <= longest)
        return false;
    list.resize(longest);
    return true;
}

bool ShortenHair(std::optional<game::HumanAvatarHairCustomParameter>& hair) {
    if (!hair)
        return false;
    const bool hasAdjusts = Cut(hair->hairAdjusts, GameConstant::HairAdjustMax);
    return Cut(hair->hairSubColors, GameConstant::HairSubColorMax) || hasAdjusts;
}

bool ShortenItem(game::ItemDataPacketParameter& item) {
    bool isLonger = Cut(item.Custom, 1);
    for (game::ItemCustomBase& custom : item.Custom)
        isLonger |= Shorten(custom);
    return isLonger;
}

// Resets values that exceed the sliders' range or aren't a number.
bool Confine(game::Vector3Parameter& vector, float least, float most, float neutral) {
    constexpr float rounding = 0.001f;
    bool isBeyond = false;
    for (float* const axis : {&vector.x, &vector.y, &vector.z})
        if (!(*axis >= least - rounding && *axis <= most + rounding)) {
            *axis = neutral;
            isBeyond = true;
        }
    return isBeyond;
}

// The end of each cooldown for an invitation, by inviter, invited player and kind.
using Questions = std::map<std::tuple<std::int32_t, std::int32_t, Question>, double>;

struct LastDeed {
    double end = 0;                    // end of the cooldowns of all actions so far
    std::function<void(Player&)> next; // the latest action during the cooldown; may be empty
};
using Deeds = std::map<std::pair<std::int32_t, Deed>, LastDeed>; // by player

// Returns true if another action would be within the cooldown.
bool HasToWait(const World& world, Deed deed, const LastDeed& last) {
    return world.clock() < last.end - deedPause * (GetDeedsInARow(deed) - 1);
}

void UpdateDeeds(World& world) {
    Deeds& deeds = world.memories.Get<Deeds>();
    for (auto deed = deeds.begin(); deed != deeds.end();) {
        const auto [playerId, kind] = deed->first;
        LastDeed& last = deed->second;
        Player* const player = last.next ? world.FindPlayer(playerId) : nullptr;
        if (player && !HasToWait(world, kind, last))
            DoToOthers(*player, kind, std::exchange(last.next, nullptr));
        deed = world.clock() < last.end ? std::next(deed) : deeds.erase(deed);
    }
}

// Called when the player leaves. Runs delayed changes of rooms, as guests would otherwise see the old room until they
// leave. Other delayed actions only change how the player is displayed, so they are dropped.
void FinishDeeds(Player& player) {
    Deeds& deeds = player.world.memories.Get<Deeds>();
    for (const Deed kind : {Deed::ChangeRoom, Deed::ChangeHall})
        if (const auto deed = deeds.find({player.id, kind}); deed != deeds.end() && deed->second.next)
            std::exchange(deed->second.next, nullptr)(player);
}

} // namespace

bool Shorten(game::ItemCustomBase& custom) {
    constexpr std::size_t bytesOfColor = 4;
    const bool hasColors = Cut(custom.SubColor, bytesOfColor * GameConstant::EquipmentSubColorMax),
               isFar = Confine(custom.Position, -0.4f, 0.4f, 0), isTurned = Confine(custom.Rotation, -360, 360, 0);
    // A scale of 0 is allowed, because the client sends it for empty slots.
    return Confine(custom.Scale, 0, 2, 1) || hasColors || isFar || isTurned;
}

bool Shorten(game::HousingEditObjectParameter& object) {
    constexpr std::size_t axes = 3;
    return Cut(object.AdjustList, axes);
}

bool Shorten(game::HumanAvatarPacket& look) {
    bool isLonger = Cut(look.customData, static_cast<std::size_t>(game::EquipsIndex::Max));
    for (game::HumanAvatarCustom& custom : look.customData)
        isLonger |= Shorten(custom.BaseData);
    for (auto* const hair : {&look.frontHair, &look.backHair, &look.addHair})
        isLonger |= ShortenHair(*hair);
    constexpr int pair = 2;
    for (const auto& [list, longest] :
         {std::pair{&look.hairSubColors, GameConstant::HairSubColorMax},
          {&look.shape, pair},
          {&look.noseShapes, GameConstant::NoseShapeMax},
          {&look.eyePosition, pair},
          {&look.browShapes, GameConstant::EyebrowShapeMax},
          {&look.accessoryIds, GameConstant::EquipmentAccessoryMax},
          {&look.bodyParts, static_cast<int>(game::HumanAvatarPacket::BodyPartsType::Max)}})
        isLonger |= Cut(*list, static_cast<std::size_t>(longest));
    return isLonger;
}

void ShortenAll(Store& store) {
    store.ChangeAll(
        statusShelf, +[](game::PlayerStatusPacket& status) { return Shorten(status.avatarLook.humanAvatar); });
    for (const auto shelf : {bagShelf, storageShelf, dresserShelf})
        store.ChangeAll(shelf, ShortenItem);
    store.ChangeAll(
        offerShelf, +[](MarketOffer& offer) { return ShortenItem(offer.item); });
    store.ChangeAll(
        furnitureShelf, +[](Furniture& furniture) {
            bool isLonger = false;
            for (game::HousingEditObjectParameter& object : furniture.objects)
                isLonger |= Shorten(object);
            return isLonger;
        });
}

bool MayAsk(const Player& player, const Player& other, Question question) {
    const Questions& questions = player.world.memories.Get<Questions>();
    const auto asked = questions.find({player.id, other.id, question});
    return asked == questions.end() || player.world.clock() >= asked->second;
}

void HoldBack(World& world, std::int32_t askerId, std::int32_t otherId, Question question, double seconds) {
    Questions& questions = world.memories.Get<Questions>();
    const double now = world.clock();
    std::erase_if(questions, [=](const auto& asked) { return now >= asked.second; });
    double& end = questions[{askerId, otherId, question}];
    end = std::max(end, now + seconds);
}

void LetAsk(World& world, std::int32_t askerId, std::int32_t otherId, Question question) {
    world.memories.Get<Questions>().erase({askerId, otherId, question});
}

bool IsBusy(Player& player) {
    return std::ranges::any_of(player.world.services.busy, [&](const auto isBusy) { return isBusy(player); });
}

void DoToOthers(Player& player, Deed deed, std::function<void(Player&)> act) {
    World& world = player.world;
    LastDeed& last = world.memories.Get<Deeds>()[{player.id, deed}];
    if (HasToWait(world, deed, last)) {
        last.next = std::move(act);
        return;
    }
    last.end = std::max(last.end, world.clock()) + deedPause;
    act(player);
}

void AddLimits(Services& services) {
    services.logout.push_back(FinishDeeds);
    services.tick.push_back(UpdateDeeds);
}

} // namespace server
