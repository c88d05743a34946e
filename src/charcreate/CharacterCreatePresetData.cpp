/*
 * Keeps a list of preset looks for each gender and returns one by position or at random.
 * LoadPreset fills both lists from a built-in table. LoadPresetFromMaster, called after it,
 * replaces the list of each gender that has rows in the master table and fits the indices in the
 * other list to the available faces and hairs, so the lists in CharacterCreateResources must be
 * filled before. The getters return pointers into these lists, which loading presets again
 * invalidates.
 */
#include "charcreate/CharacterCreatePresetData.h"

#include "charcreate/CharacterCreateResources.h"
#include "data/master/avatar/MasterPresetCharacterData.h"
#include "engine/app/Random.h"

#include <algorithm>
#include <utility>

namespace game {

namespace {

using Byte = engine::Color32;

// The table below initializes these fields by position, so their order must match its rows. One
// value can stand for several fields of the avatar, such as one eye colour for both eyes.
struct BuiltInLook {
    GenderType gender;
    std::int32_t faceId, hairId; // indices in the lists of character creation
    std::int8_t age, weight, height;
    HumanAvatarData::HairAdjusts hairAdjusts;
    std::int8_t breastSize;
    Byte hairColor, hairSubColor, hairShadeAddColor, eyeColor, eyebrowColor;
};

// The ID of a preset is its position among the rows of its gender: the fourth row is preset 0 of
// the female list. Each gender has three looks, with the ages -100, 0 and 100.
constexpr BuiltInLook BuiltInLooks[] = {
    {GenderType::Male,
     4,
     0,
     -100,
     -3,
     -2,
     {-100, 20, 0, 0},
     0,
     {222, 124, 124, 131},
     {57, 113, 229, 0},
     {0, 0, 0, 0},
     {0, 255, 157, 0},
     {255, 0, 0, 0}},
    {GenderType::Male,
     1,
     2,
     0,
     0,
     0,
     {-100, -100, -11, 59},
     0,
     {219, 208, 144, 130},
     {72, 72, 72, 0},
     {174, 0, 0, 0},
     {0, 247, 255, 0},
     {72, 72, 72, 0}},
    {GenderType::Male,
     0,
     1,
     100,
     -2,
     3,
     {-100, 70, 0, 0},
     0,
     {54, 48, 122, 136},
     {51, 45, 95, 101},
     {210, 18, 200, 0},
     {255, 0, 0, 0},
     {248, 185, 68, 0}},
    {GenderType::Female,
     5,
     3,
     -100,
     0,
     0,
     {-100, -100, -51, 0},
     -100,
     {222, 124, 124, 131},
     {57, 113, 229, 0},
     {31, 0, 0, 0},
     {255, 232, 8, 0},
     {187, 77, 77, 0}},
    {GenderType::Female,
     4,
     5,
     0,
     0,
     0,
     {-100, -100, -100, 0},
     0,
     {219, 208, 144, 130},
     {103, 50, 0, 0},
     {193, 27, 5, 0},
     {0, 255, 254, 0},
     {237, 203, 137, 0}},
    {GenderType::Female,
     6,
     4,
     100,
     -1,
     0,
     {-100, -49, -23, 2},
     57,
     {54, 48, 122, 136},
     {249, 106, 158, 0},
     {255, 0, 153, 0},
     {255, 0, 0, 0},
     {249, 106, 158, 0}},
};

HumanAvatarData ToLook(const BuiltInLook& from) {
    HumanAvatarData look;
    look.gender = from.gender;
    look.faceId = from.faceId;
    look.hairId = from.hairId;
    // Built-in looks have a complete hairstyle and no separate hair parts.
    look.frontHairId = look.backHairId = look.addHairId = -1;
    look.age = from.age;
    look.weight = from.weight;
    look.height = from.height;
    look.hairAdjusts = from.hairAdjusts;
    look.breastSize = from.breastSize;
    look.hairColor = look.frontHairColor = look.backHairColor = look.addHairColor = from.hairColor;
    look.hairSubColors[0] = look.frontHairSubColors[0] = look.backHairSubColors[0] = look.addHairSubColors[0] =
        from.hairSubColor;
    look.hairShadeAddColor = look.frontHairShadeAddColor = look.backHairShadeAddColor = look.addHairShadeAddColor =
        from.hairShadeAddColor;
    look.leftEyeColor = look.rightEyeColor = from.eyeColor;
    look.eyebrowColor = from.eyebrowColor;
    // The table has no skin colour; the built-in looks share this one.
    look.skinColor = {254, 254, 254, 7};
    return look;
}

// Returns the index of the row whose `field` is `id`, or -1.
template <class Row, class Field>
std::int32_t Find(const std::vector<Row>& rows, Field field, std::int32_t id) {
    const auto found = std::ranges::find(rows, id, field);
    return found == rows.end() ? -1 : static_cast<std::int32_t>(found - rows.begin());
}

// Wraps the face and hair indices of built-in appearances, which may be too high for the lists.
void KeepInLists(std::vector<HumanAvatarData>& looks, std::size_t faceCount, std::size_t hairCount) {
    // With 4 faces, index 5 becomes 1. The counts must not be zero;
    // CharacterCreateResources::createLists ensures this by filling empty lists with defaults.
    for (HumanAvatarData& look : looks) {
        look.faceId %= static_cast<std::int32_t>(faceCount);
        look.hairId %= static_cast<std::int32_t>(hairCount);
    }
}

} // namespace

void CharacterCreatePresetData::LoadPreset() {
    _presets = {};
    for (const BuiltInLook& look : BuiltInLooks)
        _presets[look.gender].push_back(ToLook(look));
}

void CharacterCreatePresetData::LoadPresetFromMaster(const MasterPresetCharacterData& master,
                                                     const CharacterCreateResources& resources) {
    // Collected separately, so that a gender without rows keeps its built-in looks.
    EnumArray<GenderType, std::vector<HumanAvatarData>> presets;
    for (const PresetCharacterData& row : master.records) {
        HumanAvatarData look = row.humanAvatar;
        // Must come before the searches below, which use the gender to select a list. A value
        // other than Female counts as Male.
        look.gender = look.gender == GenderType::Female ? GenderType::Female : GenderType::Male;
        // The table has IDs, but presets hold indices: in a list with the IDs 1, 6 and 9, ID 9
        // becomes 2. An ID that is not in the list, such as that of a locked face, becomes -1.
        look.faceId = Find(resources.faces[look.gender], &FaceData::faceId, look.faceId);
        look.hairId = Find(resources.hairs[CharacterCreateHairMode::Hair][look.gender], &HairData::hairId, look.hairId);
        look.frontHairId = look.backHairId = look.addHairId = -1;
        presets[look.gender].push_back(std::move(look));
    }
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        if (!presets[gender].empty())
            _presets[gender] = std::move(presets[gender]);
        else
            KeepInLists(_presets[gender], resources.faces[gender].size(),
                        resources.hairs[CharacterCreateHairMode::Hair][gender].size());
    }
}

const HumanAvatarData* CharacterCreatePresetData::GetPreset(std::int32_t id, GenderType gender) const {
    // A negative ID becomes a huge unsigned number, so one comparison rejects it too.
    const auto i = static_cast<std::size_t>(id);
    return i < _presets[gender].size() ? &_presets[gender][i] : nullptr;
}

const HumanAvatarData* CharacterCreatePresetData::GetRandomPreset(GenderType gender) {
    // If the list is empty, GetPreset returns null whatever number is drawn.
    const auto count = static_cast<std::int32_t>(_presets[gender].size());
    std::int32_t id = 0;
    for (int draw = 0; draw < 100; ++draw) { // limited, since with few presets all may be among the last two
        id = engine::Random::Range(0, count);
        if (id != _lastRandomID && id != _secondToLastRandomID)
            break;
    }
    // The previous result moves back one place: after the results 0 and 2, a draw of 1 leaves 1 as
    // the last ID and 2 as the second to last.
    _secondToLastRandomID = std::exchange(_lastRandomID, id);
    return GetPreset(id, gender);
}

} // namespace game
