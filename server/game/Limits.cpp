#include "server/game/Limits.h"

#include "core/const/GameConstant.h"
#include "net/message/HumanAvatarPacket.h"
#include "server/game/Characters.h"
#include "server/game/Houses.h"
#include "server/game/Inventory.h"
#include "server/game/Market.h"

#include <map>
#include <tuple>

namespace server {
namespace {

using game::GameConstant;

constexpr double questionPause = 30; // seconds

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

// Takes back what is farther than the sliders go, also by what isn't a number.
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

// When the same may be asked again, by who asks whom.
using Questions = std::map<std::tuple<std::int32_t, std::int32_t, Question>, double>;

} // namespace

bool Shorten(game::ItemCustomBase& custom) {
    constexpr std::size_t bytesOfColor = 4;
    const bool hasColors = Cut(custom.SubColor, bytesOfColor * GameConstant::EquipmentSubColorMax),
               isFar = Confine(custom.Position, -0.4f, 0.4f, 0), isTurned = Confine(custom.Rotation, -360, 360, 0);
    return Confine(custom.Scale, 0, 2, 1) || hasColors || isFar || isTurned; // the game leaves 0 where nothing is worn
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

void HoldBack(World& world, std::int32_t askerId, std::int32_t otherId, Question question) {
    Questions& questions = world.memories.Get<Questions>();
    const double now = world.clock();
    std::erase_if(questions, [=](const auto& asked) { return now >= asked.second; });
    questions[{askerId, otherId, question}] = now + questionPause;
}

void LetAsk(World& world, std::int32_t askerId, std::int32_t otherId, Question question) {
    world.memories.Get<Questions>().erase({askerId, otherId, question});
}

} // namespace server
