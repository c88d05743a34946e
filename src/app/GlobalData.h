#pragma once

#include <cstdint>
#include <memory>

namespace engine {
class Template;
}

namespace game {

class AnimationGroupList;
class BattleResource;
class CharacterCreateResources;
class FieldMessageResource;
class FieldResource;
class GameConfigData;
class MasterDatas;
class SaveData;
struct LegacyUICreatorResources;

// What every scene shares, for the whole run.
class GlobalData {
public:
    static void Initialize(LegacyUICreatorResources& uiCreatorResources);
    static void Terminate();
    static void Save() {}

    static std::unique_ptr<SaveData> saveData;
    static std::unique_ptr<GameConfigData> gameConfigData;
    static std::unique_ptr<MasterDatas> masterDatas;
    static std::unique_ptr<AnimationGroupList> animGroupList;
    static std::unique_ptr<FieldMessageResource> messageResource;
    static std::unique_ptr<FieldResource> fieldResource;
    static std::unique_ptr<BattleResource> battleResource;
    static std::shared_ptr<CharacterCreateResources> characterCreateResources; // while a character is made
    static std::shared_ptr<const engine::Template> prefabTouchEffect;
    // UTC, in ticks of 100 ns: when the logo and the title last began.
    static std::int64_t appStartTime;
    static std::int64_t titleStartTime;

private:
    static LegacyUICreatorResources* _uiCreatorResources;
};

} // namespace game
