#include "data/player/HumanAvatarData.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/CharacterCustom.h"
#include "data/player/GameConfigData.h"
#include "platform/material/ColorExtension.h"

#include <algorithm>
#include <tuple>

namespace game {
namespace {

std::int32_t ToWire(engine::Color32 color) { return static_cast<std::int32_t>(ColorExtension::ToRGBA8888(color)); }
engine::Color32 FromWire(std::int32_t color) { return ColorExtension::FromRGBA8888(static_cast<std::uint32_t>(color)); }

std::vector<std::int32_t> ToWire(const AvatarSubColors& colors) { return {ToWire(colors[0]), ToWire(colors[1])}; }

template <std::size_t N>
std::vector<std::int32_t> ToWire(const std::array<std::int8_t, N>& values) {
    return {values.begin(), values.end()};
}

// Copies values to the targets. If there are fewer values than targets, the remaining targets keep their values.
template <class T>
void Read(const std::vector<std::int32_t>& values, std::initializer_list<T*> targets) {
    auto value = values.begin();
    for (T* target : targets)
        if (value != values.end())
            *target = static_cast<T>(*value++);
}

template <std::size_t N>
void Read(const std::vector<std::int32_t>& values, std::array<std::int8_t, N>& targets) {
    std::copy_n(values.begin(), std::min(values.size(), N), targets.begin());
}

void Read(const std::vector<std::int32_t>& values, AvatarSubColors& targets) {
    std::transform(values.begin(), values.begin() + std::min(values.size(), targets.size()), targets.begin(), FromWire);
}

// These functions return references to all properties of a part of the hair: ID, adjustments, colour, shade colour, and
// sub colours.
template <class Avatar>
auto GetHair(Avatar& avatar) {
    return std::tie(avatar.hairId, avatar.hairAdjusts, avatar.hairColor, avatar.hairShadeAddColor,
                    avatar.hairSubColors);
}
template <class Avatar>
auto GetFrontHair(Avatar& avatar) {
    return std::tie(avatar.frontHairId, avatar.frontHairAdjusts, avatar.frontHairColor, avatar.frontHairShadeAddColor,
                    avatar.frontHairSubColors);
}
template <class Avatar>
auto GetBackHair(Avatar& avatar) {
    return std::tie(avatar.backHairId, avatar.backHairAdjusts, avatar.backHairColor, avatar.backHairShadeAddColor,
                    avatar.backHairSubColors);
}
template <class Avatar>
auto GetAddHair(Avatar& avatar) {
    return std::tie(avatar.addHairId, avatar.addHairAdjusts, avatar.addHairColor, avatar.addHairShadeAddColor,
                    avatar.addHairSubColors);
}

using HairRefs = decltype(GetHair(std::declval<HumanAvatarData&>()));

// Reads a part of the hair. If the packet doesn't contain the part, it gets no model, and the colours of the main hair.
void ReadHair(const std::optional<HumanAvatarHairCustomParameter>& packet, const HumanAvatarData& avatar,
              HairRefs hair) {
    if (!packet) {
        hair = std::make_tuple(0, HumanAvatarData::HairAdjusts(), avatar.hairColor, avatar.hairShadeAddColor,
                               avatar.hairSubColors);
        return;
    }
    auto& [id, adjusts, color, shadeAddColor, subColors] = hair;
    id = packet->hairId;
    Read(packet->hairAdjusts, adjusts);
    color = FromWire(packet->hairColor);
    shadeAddColor = FromWire(packet->hairShadeAddColor);
    Read(packet->hairSubColors, subColors);
}

HumanAvatarCustom MakeCustom(EquipsIndex index, const AvatarAccessoryInfo& worn) {
    HumanAvatarCustom custom;
    custom.equipIndex = index;
    custom.BaseData = HumanAvatarData::ToCustomBasePacket(worn.subColors, worn.position, worn.rotation, worn.scale,
                                                          worn.mirror, worn.standardPosition);
    return custom;
}

// Creates the customisation of a part of the body that can only be dyed.
HumanAvatarCustom MakeCustom(EquipsIndex index, const AvatarSubColors& subColors) {
    AvatarAccessoryInfo worn;
    worn.ClearCustomize();
    worn.subColors = subColors;
    return MakeCustom(index, worn);
}

void SetCustom(const ItemCustomBase& custom, AvatarAccessoryInfo& worn) {
    HumanAvatarData::SetSubColors(custom.SubColor, worn.subColors);
    worn.position = custom.Position;
    worn.rotation = custom.Rotation;
    worn.scale = custom.Scale;
    worn.mirror = custom.Mirror;
    worn.standardPosition = custom.ItemCustomizeStandardPosition ? custom.ItemCustomizeStandardPosition->Type
                                                                 : ItemCustomizeStandardPositionType::None;
    worn.customize = true;
}

} // namespace

void AvatarAccessoryInfo::ClearCustomize() {
    const std::int32_t kept = id;
    *this = {};
    id = kept;
    subColors.fill(CharacterCustom::ColorsDefaultColor);
    scale = engine::Vector3::One();
}

void AvatarAccessoryInfo::ClearCustomizeSubColor() {
    ClearCustomize();
    subColors.fill(CharacterCustom::ServerDefaultSubColor);
}

void HumanAvatarData::CopyHairFromAvatarData(const HumanAvatarData& source) { GetHair(*this) = GetHair(source); }
void HumanAvatarData::CopyFrontHairFromAvatarData(const HumanAvatarData& source) {
    GetFrontHair(*this) = GetFrontHair(source);
}
void HumanAvatarData::CopyBackHairFromAvatarData(const HumanAvatarData& source) {
    GetBackHair(*this) = GetBackHair(source);
}
void HumanAvatarData::CopyAddHairFromAvatarData(const HumanAvatarData& source) {
    GetAddHair(*this) = GetAddHair(source);
}

void HumanAvatarData::FromPacket(const HumanAvatarPacket& packet) {
    gender = packet.gender;
    Read(packet.bodyParts, {&faceId, &hairId, &topId, &bottomId, &headId, &rightHandId, &leftHandId});
    mainWeapon.id = packet.mainWeapon;
    subWeapon.id = packet.subWeapon;
    headAccessory.id = packet.headAccessory;
    Read(packet.accessoryIds, {&accessories[0].id, &accessories[1].id, &accessories[2].id});
    FromCustomizePacket(packet.customData);

    age = static_cast<std::int8_t>(packet.age);
    Read(packet.shape, {&weight, &height});
    Read({packet.hairAdjust1, packet.hairAdjust2, packet.hairAdjust3, packet.hairAdjust4}, hairAdjusts);
    noseSize = static_cast<std::int8_t>(packet.noseSize);
    nosePosition = static_cast<std::int8_t>(packet.nosePosition);
    Read(packet.noseShapes, noseShapes);
    mouthWidthSize = static_cast<std::int8_t>(packet.mouthSize);
    mouthPosition = static_cast<std::int8_t>(packet.mouthPosition);
    eyeWidthSize = static_cast<std::int8_t>(packet.eyeWidthSize);
    eyeHeightSize = static_cast<std::int8_t>(packet.eyeHeightSize);
    Read(packet.eyePosition, {&eyeDistance, &eyeHeight});
    Read(packet.browShapes, eyebrowShapes);
    breastSize = static_cast<std::int8_t>(packet.breastSize);

    hairColor = FromWire(packet.hairColor);
    leftEyeColor = FromWire(packet.leftEyeColor);
    rightEyeColor = FromWire(packet.rightEyeColor);
    eyebrowColor = FromWire(packet.browColor);
    skinColor = FromWire(packet.skinColor);
    Read(packet.hairSubColors, hairSubColors);
    hairShadeAddColor = FromWire(packet.hairShadeAddColor);
    ReadHair(packet.frontHair, *this, GetFrontHair(*this));
    ReadHair(packet.backHair, *this, GetBackHair(*this));
    ReadHair(packet.addHair, *this, GetAddHair(*this));
    Voice = packet.VoiceType.value_or(0);
}

void HumanAvatarData::FromCustomizePacket(std::span<const HumanAvatarCustom> packets) {
    for (AvatarAccessoryInfo* worn :
         {&mainWeapon, &subWeapon, &headAccessory, &accessories[0], &accessories[1], &accessories[2]})
        worn->ClearCustomize();
    for (AvatarSubColors* colors :
         {&topSubColors, &bottomSubColors, &headSubColors, &rightHandSubColors, &leftHandSubColors})
        colors->fill(CharacterCustom::ColorsDefaultColor);

    for (const HumanAvatarCustom& packet : packets) {
        const ItemCustomBase& custom = packet.BaseData;
        // Without a worn item, the colours apply to the part of the body.
        const auto apply = [&](AvatarAccessoryInfo& worn, AvatarSubColors& bodyColors) {
            worn.id != 0 ? SetCustom(custom, worn) : SetSubColors(custom.SubColor, bodyColors);
        };
        switch (packet.equipIndex) {
            case EquipsIndex::MainWeapon:
                apply(mainWeapon, rightHandSubColors);
                break;
            case EquipsIndex::SubWeapon:
                apply(subWeapon, leftHandSubColors);
                break;
            case EquipsIndex::Head:
                apply(headAccessory, headSubColors);
                break;
            case EquipsIndex::Top:
                SetSubColors(custom.SubColor, topSubColors);
                break;
            case EquipsIndex::Bottom:
                SetSubColors(custom.SubColor, bottomSubColors);
                break;
            case EquipsIndex::Accessory1:
                SetCustom(custom, accessories[0]);
                break;
            case EquipsIndex::Accessory2:
                SetCustom(custom, accessories[1]);
                break;
            case EquipsIndex::Accessory3:
                SetCustom(custom, accessories[2]);
                break;
            default:
                break;
        }
    }
}

void HumanAvatarData::SetSubColors(std::span<const std::uint8_t> bytes, AvatarSubColors& colors) {
    for (std::size_t i = 0; i < std::min(colors.size(), bytes.size() / 4); ++i)
        colors[i] = {bytes[4 * i], bytes[4 * i + 1], bytes[4 * i + 2], bytes[4 * i + 3]};
}

HumanAvatarPacket HumanAvatarData::ToPacket(const GameConfigData& gameConfigData) const {
    HumanAvatarPacket packet;
    packet.gender = gender;
    packet.bodyParts = {faceId, hairId, topId, bottomId, headId, rightHandId, leftHandId};
    packet.mainWeapon = mainWeapon.id;
    packet.subWeapon = subWeapon.id;
    packet.headAccessory = headAccessory.id;
    packet.accessoryIds = {accessories[0].id, accessories[1].id, accessories[2].id};
    packet.customData = ToCustomizePacket();

    packet.age = age;
    packet.shape = {weight, height};
    packet.hairAdjust1 = hairAdjusts[0];
    packet.hairAdjust2 = hairAdjusts[1];
    packet.hairAdjust3 = hairAdjusts[2];
    packet.hairAdjust4 = hairAdjusts[3];
    packet.noseSize = noseSize;
    packet.nosePosition = nosePosition;
    packet.noseShapes = ToWire(noseShapes);
    packet.mouthSize = mouthWidthSize;
    packet.mouthPosition = mouthPosition;
    packet.eyeWidthSize = eyeWidthSize;
    packet.eyeHeightSize = eyeHeightSize;
    packet.eyePosition = {eyeDistance, eyeHeight};
    packet.browShapes = ToWire(eyebrowShapes);
    packet.breastSize = breastSize;

    packet.hairColor = ToWire(hairColor);
    packet.leftEyeColor = ToWire(leftEyeColor);
    packet.rightEyeColor = ToWire(rightEyeColor);
    packet.browColor = ToWire(eyebrowColor);
    packet.skinColor = ToWire(skinColor);
    packet.hairSubColors = ToWire(hairSubColors);
    packet.hairShadeAddColor = ToWire(hairShadeAddColor);
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendVoiceType))
        packet.VoiceType = Voice;
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::AvatarHairCustomVer)) {
        packet.frontHair = std::apply(ToHairCustomPacket, GetFrontHair(*this));
        packet.backHair = std::apply(ToHairCustomPacket, GetBackHair(*this));
        packet.addHair = std::apply(ToHairCustomPacket, GetAddHair(*this));
    }
    return packet;
}

std::vector<HumanAvatarCustom> HumanAvatarData::ToCustomizePacket() const {
    const auto make = [](EquipsIndex index, const AvatarAccessoryInfo& worn, const AvatarSubColors& bodyColors) {
        return worn.id != 0 ? MakeCustom(index, worn) : MakeCustom(index, bodyColors);
    };
    return {make(EquipsIndex::MainWeapon, mainWeapon, rightHandSubColors),
            make(EquipsIndex::SubWeapon, subWeapon, leftHandSubColors),
            MakeCustom(EquipsIndex::Top, topSubColors),
            MakeCustom(EquipsIndex::Bottom, bottomSubColors),
            make(EquipsIndex::Head, headAccessory, headSubColors),
            MakeCustom(EquipsIndex::Accessory1, accessories[0]),
            MakeCustom(EquipsIndex::Accessory2, accessories[1]),
            MakeCustom(EquipsIndex::Accessory3, accessories[2])};
}

ItemCustomBase HumanAvatarData::ToCustomBasePacket(const AvatarSubColors& subColors, engine::Vector3 position,
                                                   engine::Vector3 rotation, engine::Vector3 scale, bool mirror,
                                                   ItemCustomizeStandardPositionType standardPosition) {
    ItemCustomBase packet;
    for (const engine::Color32 color : subColors)
        packet.SubColor.insert(packet.SubColor.end(), {color.r, color.g, color.b, color.a});
    packet.Position = position;
    packet.Rotation = rotation;
    packet.Scale = scale;
    packet.Mirror = mirror;
    if (standardPosition != ItemCustomizeStandardPositionType::None)
        packet.ItemCustomizeStandardPosition.emplace().Type = standardPosition;
    return packet;
}

HumanAvatarHairCustomParameter HumanAvatarData::ToHairCustomPacket(std::int32_t hairId, const HairAdjusts& hairAdjusts,
                                                                   engine::Color32 hairColor,
                                                                   engine::Color32 hairShadeAddColor,
                                                                   const AvatarSubColors& hairSubColors) {
    HumanAvatarHairCustomParameter packet;
    packet.hairId = hairId;
    packet.hairAdjusts = ToWire(hairAdjusts);
    packet.hairColor = ToWire(hairColor);
    packet.hairShadeAddColor = ToWire(hairShadeAddColor);
    packet.hairSubColors = ToWire(hairSubColors);
    return packet;
}

} // namespace game
