#pragma once

#include "charcreate/CharacterCreateModes.h"
#include "charcreate/CharacterCreateResourceLoader.h"
#include "core/const/CharacterTypes.h"
#include "core/util/EnumArray.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class MasterDatas;
class SaveData;
class UserData;
struct AvatarModelData;
struct CharacterCreateWardrobe;

// The options of character creation and their files. A face or hair is identified by its index in the list of its
// gender.
//
//   resources->createLists(masterDatas, saveData, userData);
//   resources->loadStart(saveData, masterDatas);
//   ... // until resources->isLoadingFinished()
class CharacterCreateResources {
public:
    // `userData` may be null: then all options that must be unlocked are omitted.
    void createLists(const MasterDatas& masterDatas, const SaveData& saveData, const UserData* userData);
    void loadStart(const SaveData& saveData, const MasterDatas& masterDatas);
    bool isLoadingFinished() const { return _resources.IsEmpty(); }
    const CharacterCreateResourceLoader& getResourceLoader() const { return _resources; }
    void unload() { _resources.UnloadAll(); } // keeps the lists of options

    // Returns the file name of a voice sample. Both numbers start at 1. All languages use the Japanese voices.
    static std::string GetSampleVoiceName(GenderType gender, std::int32_t voice, std::int32_t sample);

    // Returns the parts and animations for the models, from the loaded files. `firstResource`: index of the first file
    // after the icons.
    EnumArray<GenderType, CharacterCreateWardrobe> CreateWardrobes(std::int32_t firstResource) const;

    using Hairs = EnumArray<GenderType, std::vector<HairData>>;
    EnumArray<GenderType, std::vector<FaceData>> faces;
    EnumArray<CharacterCreateHairMode, Hairs> hairs;

private:
    void LoadIcons();
    void LoadModel(const AvatarModelData* model);
    void LoadModels(const MasterDatas& masterDatas);
    void LoadSounds();
    void LoadPartnerVoices();

    CharacterCreateResourceLoader _resources;
};

} // namespace game
