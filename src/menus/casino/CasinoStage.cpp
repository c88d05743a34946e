#include "menus/casino/CasinoStage.h"

#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "core/const/SceneConstants.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/map/MapActionPointManager.h"

namespace game {

CasinoStage::CasinoStage(const FieldContext& context) : _context(context) {
    CameraManager::ClearCullingMask(LayerNumber::CharaMask);
    context.field->SetCharactersVisible(false);
    context.actionPointManager->SetActiveAll(false);
    context.mapManager->postEffectLayer.SetBloomEnabled(false);
    context.saveData->configData.ApplyShadow(ShadowType::None, context.mapManager);
}

CasinoStage::~CasinoStage() {
    const ConfigData& config = _context.saveData->configData;
    MapManager& map = *_context.mapManager;
    CameraManager::SetFieldCamera(false);
    CameraManager::SetCullingMask(LayerNumber::CharaMask);
    _context.field->SetCharactersVisible(true);
    _context.actionPointManager->SetActiveAll(true);
    PostEffectLayerUtil::SetBloomEnabled(map.postEffectLayer, true, config, map.settings.Get());
    config.ApplyShadow(&map);
}

} // namespace game
