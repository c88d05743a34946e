/*
 * Switches the field over to the casino and back, with constructors that change shared state and
 * destructors that restore it. CasinoVisit handles the field's characters, action points and chat
 * window; CasinoStage handles what is rendered: character objects, culling, bloom and shadows.
 * Whoever holds one of these objects keeps its changes in force, and the field context must
 * outlive it.
 */
#include "menus/casino/CasinoStage.h"

#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/map/MapActionPointManager.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {

CasinoVisit::CasinoVisit(const FieldContext& context) : _context(context) {
    context.field->SetCharactersVisible(false);
    context.actionPointManager->SetActiveAll(false);
    context.uiLogWindowController->Show(true);
    context.uiLogWindowController->Close();
}

CasinoVisit::~CasinoVisit() {
    _context.field->SetCharactersVisible(true);
    _context.actionPointManager->SetActiveAll(true);
    _context.uiLogWindowController->Reopen();
}

CasinoStage::CasinoStage(const FieldContext& context) : _context(context) {
    SetCharactersActive(false);
    // The destructor doesn't bring these messages back.
    context.uiPopupMessageManager->deleteAll(); // removes the characters' speech bubbles
    CameraManager::ClearCullingNum(LayerNumber::Chara);
    SetBloomEnabled(false);
    // Sets the light directly and leaves the saved setting alone, so that the destructor can apply
    // that setting again.
    ConfigData::ApplyShadow(ShadowType::None, context.mapManager->GetLight());
}

CasinoStage::~CasinoStage() {
    _context.saveData->configData.ApplyShadow(_context.mapManager->GetLight());
    SetBloomEnabled(true);
    CameraManager::SetCullingNum(LayerNumber::Chara);
    CameraManager::SetFieldCamera(false);
    SetCharactersActive(true);
}

// Affects the characters that the manager holds at the time of the call.
void CasinoStage::SetCharactersActive(bool active) const {
    for (const auto& character : _context.characterManager->characters)
        character->SetActive(active);
}

void CasinoStage::SetBloomEnabled(bool enabled) const {
    PostEffectLayerUtil::SetBloomEnabled(_context.mapManager->postEffectLayer, enabled, _context.saveData->configData,
                                         _context.mapManager->settings.Get());
}

} // namespace game
