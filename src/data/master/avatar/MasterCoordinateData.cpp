/*
 * Serializes the complete appearances of NPCs and enemies. A row contains the model paths as well
 * as the human's parts, whichever of them IsHuman selects, so its layout doesn't depend on its
 * content. Serialize hands the human block to SerializeHuman, which uses SerializeSubColors for
 * the lists of dyed colours. The same calls read and write, so their order is the file format.
 */
#include "data/master/avatar/MasterCoordinateData.h"

#include "data/player/CharacterCustom.h"

#include <algorithm>

namespace game {
namespace {

// Reads or writes the sub colours. Colours that older versions of the file lack remain undyed.
void SerializeSubColors(TableFile& file, std::int32_t version, AvatarSubColors& colors) {
    // Before version 4 the file has exactly one colour and no count. From version 4 on, a count
    // byte comes first: writing stores the size of the array, and reading replaces the value set
    // here.
    std::int32_t count = version >= 4 ? static_cast<std::int32_t>(colors.size()) : 1;
    if (version >= 4)
        file.Byte(count);
    // This must come before the span is taken, since first() has undefined behaviour for a count
    // above the size. A negative count becomes huge in the cast and is rejected too.
    if (static_cast<std::size_t>(count) > colors.size())
        throw OutOfRangeError();
    // Filling before the loop gives the slots beyond count a defined colour: from a version 3 file
    // only colors[0] is read, and the rest keep the default. When writing, the colours must stay
    // as they are.
    if (file.IsReading())
        colors.fill(CharacterCustom::ColorsDefaultColor);
    for (engine::Color32& color : std::span(colors).first(static_cast<std::size_t>(count)))
        file.Color32(color);
}

} // namespace

MasterCoordinateData::MasterCoordinateData() : MasterTable(6) {}

void CoordinateData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf8(modelPath);
    file.Utf8(texturePath);
    file.Utf8(utilityTexturePath);
    if (version >= 5)
        file.Utf8(emissiveTexturePath);
    if (version >= 3)
        file.Utf8(physicsBonePath);
    file.Utf8(motionPath);
    file.Utf8(skeletonPath);
    file.Utf8(animationGroupPath);
    SerializeHuman(file, version);
    file.Byte(flags);
    file.Utf8(hitBoneName);
    // Version 6 stores the whole vector. Versions 2 to 5 store only y and leave x and z untouched,
    // and version 1 has no offset.
    if (version >= 6)
        file.Vec3(positionOffset);
    else if (version >= 2)
        file.Float(positionOffset.y);
}

void CoordinateData::SerializeHuman(TableFile& file, std::int32_t version) {
    HumanAvatarData& human = humanAvatar;
    file.Byte(human.gender);
    for (std::int32_t* part : {&human.faceId, &human.hairId, &human.topId, &human.bottomId, &human.headId,
                               &human.rightHandId, &human.leftHandId})
        file.Int(*part);
    for (AvatarAccessoryInfo* worn : {&human.mainWeapon, &human.subWeapon, &human.headAccessory, &human.accessories[0],
                                      &human.accessories[1], &human.accessories[2]}) {
        // The file has only the ID of a weapon or accessory, so custom sub colours that the object
        // already has are cleared rather than kept for the new ID.
        if (file.IsReading())
            worn->ClearCustomizeSubColor();
        file.Int(worn->id);
    }

    // Both helpers handle signed bytes, one for separate fields and one for lists. No count is
    // stored, so the file must have exactly one byte per list element.
    const auto sliders = [&](std::initializer_list<std::int8_t*> values) {
        for (std::int8_t* value : values)
            file.SByte(*value);
    };
    const auto sliderList = [&](std::span<std::int8_t> values) {
        for (std::int8_t& value : values)
            file.SByte(value);
    };
    sliders({&human.age, &human.weight, &human.height});
    sliderList(human.hairAdjusts);
    sliders({&human.noseSize, &human.nosePosition});
    sliderList(human.noseShapes);
    sliders({&human.mouthWidthSize, &human.mouthPosition, &human.eyeWidthSize, &human.eyeHeightSize, &human.eyeDistance,
             &human.eyeHeight});
    sliderList(human.eyebrowShapes);
    sliders({&human.breastSize, &human.muscleMass});
    sliderList(human.topAdjusts);
    sliderList(human.bottomAdjusts);
    sliderList(human.headAdjusts);
    sliders({&human.npcEyebrow, &human.npcEye, &human.npcNose, &human.npcMouth});

    for (engine::Color32* color :
         {&human.hairColor, &human.leftEyeColor, &human.rightEyeColor, &human.eyebrowColor, &human.skinColor,
          &human.hairSubColors[0], &human.hairSubColors[1], &human.hairShadeAddColor})
        file.Color32(*color);
    for (AvatarSubColors* colors : {&human.topSubColors, &human.bottomSubColors, &human.headSubColors})
        SerializeSubColors(file, version, *colors);
    // The file has no sub colours for the hands. They get this fixed value in both directions, so
    // writing a row sets them too.
    for (AvatarSubColors* colors : {&human.rightHandSubColors, &human.leftHandSubColors})
        colors->fill(CharacterCustom::ServerDefaultSubColor);
}

} // namespace game
