/*
 * Serializes the preset appearances for character creation. A row stores one set of hair colours,
 * and Serialize then derives the colours of the separate hair layers from it, so those assignments
 * must follow the reading of the colours.
 */
#include "data/master/avatar/MasterPresetCharacterData.h"

#include "data/player/CharacterCustom.h"

namespace game {

MasterPresetCharacterData::MasterPresetCharacterData() : MasterTable(2) {}

void PresetCharacterData::Serialize(TableFile& file, std::int32_t version) {
    HumanAvatarData& human = humanAvatar;
    const auto sliders = [&](std::initializer_list<std::int8_t*> values) {
        for (std::int8_t* value : values)
            file.SByte(*value);
    };
    const auto sliderList = [&](std::span<std::int8_t> values) {
        for (std::int8_t& value : values)
            file.SByte(value);
    };
    file.Int(id);
    file.Byte(human.gender);
    // Version 1 stores the face and hair IDs as single bytes, version 2 as full integers, so only
    // the latter has room for large IDs.
    for (std::int32_t* part : {&human.faceId, &human.hairId})
        version >= 2 ? file.Int(*part) : file.Byte(*part);
    sliders({&human.age, &human.weight, &human.height});
    sliderList(human.hairAdjusts);
    // The body sliders come before the nose here, while CoordinateData::SerializeHuman has them
    // after the eyebrows, so the two formats aren't interchangeable.
    sliders({&human.breastSize, &human.muscleMass, &human.noseSize, &human.nosePosition});
    sliderList(human.noseShapes);
    sliders({&human.mouthWidthSize, &human.mouthPosition, &human.eyeWidthSize, &human.eyeHeightSize, &human.eyeDistance,
             &human.eyeHeight});
    sliderList(human.eyebrowShapes);
    for (engine::Color32* color : {&human.hairColor, &human.hairSubColors[0], &human.hairShadeAddColor,
                                   &human.leftEyeColor, &human.rightEyeColor, &human.eyebrowColor, &human.skinColor})
        file.Color32(*color);

    // The file has only the first sub colour. The second must be set before the last statement,
    // which copies both to the other layers.
    human.hairSubColors[1] = CharacterCustom::ColorsDefaultColor;
    human.frontHairColor = human.backHairColor = human.addHairColor = human.hairColor;
    human.frontHairShadeAddColor = human.backHairShadeAddColor = human.addHairShadeAddColor = human.hairShadeAddColor;
    human.frontHairSubColors = human.backHairSubColors = human.addHairSubColors = human.hairSubColors;
}

} // namespace game
