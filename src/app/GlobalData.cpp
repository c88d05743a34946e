#include "app/GlobalData.h"

#include "battle/BattleResource.h"
#include "charcreate/CharacterCreateResources.h"
#include "data/master/MasterDatas.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "engine/scene/Template.h"
#include "field/FieldMessageResource.h"
#include "field/FieldResource.h"
#include "platform/animation/AnimationGroupList.h"

namespace game {

std::unique_ptr<SaveData> GlobalData::saveData;
std::unique_ptr<GameConfigData> GlobalData::gameConfigData;
std::unique_ptr<MasterDatas> GlobalData::masterDatas;
std::unique_ptr<AnimationGroupList> GlobalData::animGroupList;
std::unique_ptr<FieldMessageResource> GlobalData::messageResource;
std::unique_ptr<FieldResource> GlobalData::fieldResource;
std::unique_ptr<BattleResource> GlobalData::battleResource;
std::shared_ptr<CharacterCreateResources> GlobalData::characterCreateResources;
std::shared_ptr<const engine::Template> GlobalData::prefabTouchEffect;
std::int64_t GlobalData::appStartTime = 0;
std::int64_t GlobalData::titleStartTime = 0;
LegacyUICreatorResources* GlobalData::_uiCreatorResources = nullptr;

void GlobalData::Initialize(LegacyUICreatorResources& uiCreatorResources) {
    _uiCreatorResources = &uiCreatorResources;
    saveData = std::make_unique<SaveData>();
    gameConfigData = std::make_unique<GameConfigData>();
    masterDatas = std::make_unique<MasterDatas>();
    animGroupList = std::make_unique<AnimationGroupList>();
    messageResource = std::make_unique<FieldMessageResource>();
    fieldResource = std::make_unique<FieldResource>();
    battleResource = std::make_unique<BattleResource>();
}

void GlobalData::Terminate() {
    battleResource.reset();
    fieldResource.reset();
    messageResource.reset();
    animGroupList.reset();
    masterDatas.reset();
    gameConfigData.reset();
    saveData.reset();
    characterCreateResources.reset();
    prefabTouchEffect.reset();
    _uiCreatorResources = nullptr;
}

} // namespace game
