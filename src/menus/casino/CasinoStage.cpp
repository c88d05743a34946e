#include "menus/casino/CasinoStage.h"

#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "core/const/SceneConstants.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {

CasinoStage::CasinoStage(const FieldContext& context) : _context(context) {
    context.field->RemoveCharacterForFullScreenMenu();
    context.field->SetCharactersVisible(false);
    context.uiPopupMessageManager->deleteAll(); // what they said
    CameraManager::ClearCullingNum(LayerNumber::Chara);
    SetBloomEnabled(false);
    context.saveData->configData.ApplyShadow(ShadowType::None, context.mapManager);
    context.uiLogWindowController->Show(true);
    context.uiLogWindowController->Close();
}

CasinoStage::~CasinoStage() {
    _context.uiLogWindowController->Reopen();
    _context.saveData->configData.ApplyShadow(_context.mapManager);
    SetBloomEnabled(true);
    CameraManager::SetCullingNum(LayerNumber::Chara);
    CameraManager::SetFieldCamera(false);
    _context.field->ActivateCharacterForFullScreenMenu();
    _context.field->SetCharactersVisible(true);
}

void CasinoStage::SetBloomEnabled(bool enabled) const {
    PostEffectLayerUtil::SetBloomEnabled(_context.mapManager->postEffectLayer, enabled, _context.saveData->configData,
                                         _context.mapManager->settings.Get());
}

} // namespace game
