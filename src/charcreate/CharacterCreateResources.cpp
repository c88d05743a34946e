/*
 * Chooses the faces and hairs that the player can select, requests the files of character creation
 * and assembles the loaded models into a wardrobe for each gender. createLists must run first,
 * because loadStart requests icons and models for the entries of these lists. A file is known by
 * the order of its request, so CreateWardrobes walks the lists in the same order as LoadModels.
 * The lists must not change between the two, and a change to the order in one method needs the
 * same change in the other.
 */
#include "charcreate/CharacterCreateResources.h"

#include "app/GlobalData.h"
#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateLook.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "core/const/SoundConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"

#include <algorithm>
#include <string>
#include <tuple>

namespace game {

namespace {

using Hair = CharacterCreateHairMode;
// CreateWardrobes collects files in this order, so it must match the order in which loops over an
// EnumArray request them.
constexpr GenderType Genders[] = {GenderType::Male, GenderType::Female};

// Used if all faces or hairs in the tables are locked.
constexpr std::int32_t DefaultFaces[][15] = {{1, 6, 9, 14, 7, 83, 89, 16, 19, 15, 25, 84, 95, 97, 96},
                                             {2, 26, 17, 13, 18, 27, 23, 73, 12, 11, 8, 10, 21, 79, 20}};
// ID 0 is the entry for no hair, which has an icon but no model files.
constexpr std::int32_t DefaultHairs[][16] = {{3, 4, 40, 32, 5, 61, 53, 56, 58, 63, 89, 93, 87, 91, 85, 0},
                                             {1, 2, 17, 18, 6, 60, 52, 55, 57, 62, 90, 94, 88, 92, 86, 0}};

// Copies the usable rows into a list for each gender, in table order. A gender other than Male
// counts as Female.
template <class Row, class IsUsable>
EnumArray<GenderType, std::vector<Row>> ByGender(const std::vector<Row>& rows, IsUsable isUsable) {
    EnumArray<GenderType, std::vector<Row>> lists;
    for (const Row& row : rows)
        if (isUsable(row))
            lists[row.gender == GenderType::Male ? GenderType::Male : GenderType::Female].push_back(row);
    return lists;
}

// The ID decides between rows with equal sort IDs, which std::ranges::sort could otherwise leave
// in any order.
void Sort(std::vector<FaceData>& faces) {
    std::ranges::sort(faces, {}, [](const FaceData& face) { return std::tuple(face.faceSortId, face.id); });
}
void Sort(std::vector<HairData>& hairs) {
    std::ranges::sort(hairs, {}, [](const HairData& hair) { return std::tuple(hair.hairSortId, hair.id); });
}

std::vector<FaceData> GetDefaultFaces(GenderType gender) {
    std::vector<FaceData> faces;
    for (const std::int32_t id : DefaultFaces[static_cast<std::size_t>(gender)]) {
        FaceData& face = faces.emplace_back();
        face.gender = gender;
        face.faceId = id;
        face.faceIconId = 10 * id;
        // Numbered by position, so that Sort keeps the order of the default table.
        face.faceSortId = static_cast<std::int32_t>(faces.size()) - 1;
    }
    return faces;
}

std::vector<HairData> GetDefaultHairs(GenderType gender) {
    std::vector<HairData> hairs;
    for (const std::int32_t id : DefaultHairs[static_cast<std::size_t>(gender)]) {
        HairData& hair = hairs.emplace_back();
        hair.gender = gender;
        hair.hairId = id;
        // Hair 40 has icon 400. For ID 0 this rule would give 0, so the entry for no hair has icon
        // 1 or 2, depending on the gender.
        hair.hairIconId = id != 0 ? 10 * id : static_cast<std::int32_t>(gender) + 1;
        hair.hairSortId = static_cast<std::int32_t>(hairs.size()) - 1;
    }
    return hairs;
}

const MasterAvatarHairData& GetHairModels(const MasterDatas& masterDatas, Hair hair) {
    switch (hair) {
        case Hair::FrontHair:
            return *masterDatas.masterAvatarFrontHairData;
        case Hair::BackHair:
            return *masterDatas.masterAvatarBackHairData;
        case Hair::AddHair:
            return *masterDatas.masterAvatarAddHairData;
        default:
            return *masterDatas.masterAvatarHairData;
    }
}

} // namespace

void CharacterCreateResources::createLists(const MasterDatas& masterDatas, const SaveData& saveData,
                                           const UserData* userData) {
    // Without user data, the lock flags in the tables alone decide what is usable.
    faces = ByGender(masterDatas.masterFaceData->records, [&](const FaceData& face) {
        return userData ? userData->usableFaceData.IsFaceUnlockForFlag(&face, saveData) : !face.lockFlag;
    });
    hairs[Hair::Hair] = ByGender(masterDatas.masterHairData->records, [&](const HairData& hair) {
        return userData ? userData->usableHairData.IsHairUnlockForFlag(&hair, saveData) : !hair.lockFlag;
    });
    // `usable` selects the member of UserData that knows the unlocked hair parts of one kind.
    const auto getParts = [&](const MasterHairData& table, UsableHairDataList UserData::*usable) {
        return ByGender(table.records, [&](const HairData& hair) {
            return userData ? (userData->*usable).IsHairUnlock(&hair) : !hair.lockFlag;
        });
    };
    hairs[Hair::FrontHair] = getParts(*masterDatas.masterFrontHairData, &UserData::usableFrontHairData);
    hairs[Hair::BackHair] = getParts(*masterDatas.masterBackHairData, &UserData::usableBackHairData);
    hairs[Hair::AddHair] = getParts(*masterDatas.masterAddHairData, &UserData::usableAddHairData);

    // Faces and complete hairstyles must not be empty, since CharacterCreatePresetData divides by
    // their number to wrap indices. The other hair parts get no defaults, so their lists may be
    // empty.
    for (const GenderType gender : Genders) {
        if (faces[gender].empty())
            faces[gender] = GetDefaultFaces(gender);
        if (hairs[Hair::Hair][gender].empty())
            hairs[Hair::Hair][gender] = GetDefaultHairs(gender);
        // Sorting comes last, as the final positions serve as the indices in presets and set the
        // order of the file requests.
        Sort(faces[gender]);
        for (Hairs& lists : hairs)
            Sort(lists[gender]);
    }
}

// CharacterCreateResourceLoader, the menu and CreateWardrobes depend on the order of these requests.
void CharacterCreateResources::loadStart(const SaveData& saveData, const MasterDatas& masterDatas) {
    // These nine files get the indices 0 to 8, from Slider to Atlas. The localized atlas gets 9,
    // the next three files 10 to 12, the messages 13 and the presets 14, so the icons start at 15.
    for (const char* name : {"002slider", "002square_slider", "002button", "002button_scroll", "002button_label",
                             "002rawimage_scroll", "002name_plate", "002page_dot", "002_characreate"})
        _resources.RequestRequired(std::string(GameConstant::AssetUIPath) + name);
    _resources.RequestRequired(saveData.GetLanguagePath(GameConstant::AssetUIPath, "002_localize"));
    for (const char* name : {"000keyboard", "000alert", "000text_field"})
        _resources.RequestRequired(std::string(GameConstant::AssetUIPath) + name);
    _resources.RequestRequired(saveData.GetLanguagePath(GameConstant::AssetMessagePath, "character_create.msg"));
    _resources.RequestRequired("system/character_preset.bin");
    LoadIcons();
    LoadModels(masterDatas);
    LoadSounds();
    LoadPartnerVoices();
    ResourceManager::StartProgress();
}

void CharacterCreateResources::LoadIcons() {
    const auto load = [this](const char* kind, std::int32_t iconId) {
        _resources.Request(std::string("ui/002_") + kind + "icon_" + std::to_string(iconId));
    };
    for (const auto& list : faces)
        for (const FaceData& face : list)
            load("face", face.faceIconId);
    // Indexed by the hair mode, so the order must match that enumeration.
    constexpr const char* kinds[] = {"hair", "fronthair", "backhair", "addhair"};
    for (const Hair hair : CharacterCreateHairs)
        for (const auto& list : hairs[hair])
            for (const HairData& row : list)
                load(kinds[static_cast<std::size_t>(hair)], row.hairIconId);
}

// A model takes four indices, whether or not it has all files: a mesh at 100 is followed by its
// texture at 101, the utility texture at 102 and the emissive texture at 103, and the next model
// starts at 104.
void CharacterCreateResources::LoadModel(const AvatarModelData* model) {
    if (!model) { // request empty names, so that the next files keep their indices
        for (int i = 0; i < 4; ++i)
            _resources.Request("");
        return;
    }
    const auto [mesh, texture] = model->GetFullPath();
    _resources.Request(mesh);
    _resources.Request(texture);
    _resources.Request(model->HasUtilityTexture() ? model->GetUtilityTexturePath() : "");
    _resources.Request(model->HasEmissiveTexture() ? model->GetEmissiveTexturePath() : "");
}

void CharacterCreateResources::LoadModels(const MasterDatas& masterDatas) {
    for (const GenderType gender : Genders)
        for (const std::string_view name : CharacterCreateConstant::AnimationNames)
            _resources.Request(GlobalData::GetPlayerAnimationPath(static_cast<std::int32_t>(gender)).append(name));
    // The position of an ID is the gender that it is for, so there must be one top, and likewise
    // one pair of bottoms, for each gender.
    for (const std::int32_t id : CharacterCreateConstant::Tops)
        LoadModel(masterDatas.masterAvatarTopData->GetById(id));
    for (const std::int32_t id : CharacterCreateConstant::Bottoms)
        LoadModel(masterDatas.masterAvatarBottomData->GetById(id));
    for (const auto& list : faces)
        for (const FaceData& face : list)
            LoadModel(masterDatas.masterAvatarFaceData->GetById(face.faceId));
    // An entry for no hair requests nothing, not even empty names; CreateWardrobes takes no files
    // for it either.
    for (const Hair hair : CharacterCreateHairs)
        for (const auto& list : hairs[hair])
            for (const HairData& row : list)
                if (row.hairId != 0)
                    LoadModel(GetHairModels(masterDatas, hair).GetById(row.hairId));
}

// `resource` is the index of the first animation, right after the icons. With the default lists
// and no separate hair parts, there are 30 face icons and 32 hair icons, so it is 15 + 62 = 77.
EnumArray<GenderType, CharacterCreateWardrobe> CharacterCreateResources::CreateWardrobes(std::int32_t resource) const {
    // Each call moves `resource` on by four files, so the calls below must follow the order of the
    // requests.
    const auto takeParts = [&](std::int32_t id) {
        CharacterCreatePartsData parts;
        parts.mstId = id;
        for (auto* file : {&parts.meshObj, &parts.texture, &parts.utilityTexture, &parts.emissiveTexture})
            *file = _resources.GetAsset(resource++);
        return parts;
    };
    EnumArray<GenderType, CharacterCreateWardrobe> wardrobes;
    for (CharacterCreateWardrobe& wardrobe : wardrobes) {
        wardrobe.animationNames.assign(std::begin(CharacterCreateConstant::AnimationNames),
                                       std::end(CharacterCreateConstant::AnimationNames));
        wardrobe.animationGroups.assign(std::begin(CharacterCreateConstant::AnimationGroups),
                                        std::end(CharacterCreateConstant::AnimationGroups));
        for (std::size_t i = 0; i < wardrobe.animationNames.size(); ++i)
            wardrobe.animations.push_back(_resources.GetAsset(resource++));
    }
    for (const GenderType gender : Genders)
        wardrobes[gender].tops = {takeParts(CharacterCreateConstant::Tops[static_cast<std::size_t>(gender)])};
    for (const GenderType gender : Genders)
        wardrobes[gender].bottoms = {takeParts(CharacterCreateConstant::Bottoms[static_cast<std::size_t>(gender)])};
    for (const GenderType gender : Genders)
        for (const FaceData& face : faces[gender])
            wardrobes[gender].faces.push_back(takeParts(face.faceId));
    // The entry for no hair is added without files, so that indices in the wardrobe match those in
    // `hairs`.
    for (const Hair hair : CharacterCreateHairs)
        for (const GenderType gender : Genders)
            for (const HairData& row : hairs[hair][gender])
                wardrobes[gender].hairs[hair].push_back(row.hairId != 0 ? takeParts(row.hairId)
                                                                        : CharacterCreatePartsData());
    return wardrobes;
}

void CharacterCreateResources::LoadSounds() {
    const auto load = [this](const SoundCueSheet& sheet, std::int32_t cue) {
        // A cue that is not found takes no index. This does not shift the models, which are
        // requested before the sounds.
        if (const SoundCueInfo* info = sheet.GetCueInfo(cue))
            _resources.LoadSound(sheet.path + info->cueName);
    };
    load(SoundManager::seCueSheet, SoundConstant::SE_OP_MAKE_SLIDE);
    load(SoundManager::bgmCueSheet, SoundConstant::BGM_CHARACTER_CREATE);
}

// `voice` and `sample` count from 1: sample 2 of voice 3 gives "sample_2", the suffix of the
// gender, then "_3".
std::string CharacterCreateResources::GetSampleVoiceName(GenderType gender, std::int32_t voice, std::int32_t sample) {
    return "sample_" + std::to_string(sample) + GlobalData::GetGenderSuffixName(static_cast<std::int32_t>(gender)) +
           "_" + std::to_string(voice);
}

void CharacterCreateResources::LoadPartnerVoices() {
    for (const GenderType gender : Genders) {
        // Holds the number of samples for each voice; a voice with 0 samples requests nothing. The
        // path is the Japanese one, whatever language the player has set.
        const auto& nums = CharacterCreateConstant::SampleVoiceNum[static_cast<std::size_t>(gender)];
        for (std::size_t voice = 0; voice < nums.size(); ++voice)
            for (std::int32_t sample = 1; sample <= nums[voice]; ++sample)
                _resources.LoadSound(SaveData::GetLanguagePath(
                    GameConstant::AssetVoicePath,
                    GetSampleVoiceName(gender, static_cast<std::int32_t>(voice) + 1, sample), Language::Japanese));
    }
}

} // namespace game
