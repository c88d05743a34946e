/*
 * Runs the popup from opening to removal and opens the chosen web page. Update polls the popup
 * until a button is pushed, then Close starts the closing animation, and later updates only wait
 * for it to end. The scene counts as finished once the popup has been released.
 */
#include "menus/system/LiveStreamingMenuMain.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "field/FieldContext.h"
#include "menus/system/LegacyUIMirrativPopupWindow.h"
#include "platform/Hardware.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {

LiveStreamingMenuMain::LiveStreamingMenuMain() = default;
LiveStreamingMenuMain::~LiveStreamingMenuMain() { Destroy(); }

void LiveStreamingMenuMain::Start(const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _confirm = std::make_unique<LegacyUIMirrativPopupWindow>(UIPopupWindow::getUICanvasForPopupWindow(),
                                                             *fieldContext.messageResource, *fieldContext.uiCreator);
    _confirm->StartOpenAnimation();
}

void LiveStreamingMenuMain::Destroy() {
    // Moving the pointer out first makes IsFinished true and a repeated call harmless, such as the
    // destructor's after Update has already cleaned up.
    if (const auto confirm = std::move(_confirm))
        confirm->Destroy();
}

void LiveStreamingMenuMain::Update() {
    if (_isClosing) {
        if (!_confirm->IsActive())
            Destroy();
        // Also needed after Destroy, since _confirm is null then and must not be polled.
        return;
    }
    const std::int32_t result = _confirm->GetResult();
    if (result != LegacyUIMirrativPopupWindow::None) {
        const GameConfigData& config = *_fieldContext->gameConfigData;
        // Sets _isClosing, so the answer is handled once and the page isn't opened again in the
        // next frame.
        Close(SoundConstant::SE_UI_SCREEN_OK);
        Hardware::OpenUrl(result == LegacyUIMirrativPopupWindow::Watch ? config.GetMirrativWatchUrl()
                                                                       : config.GetMirrativStreamUrl());
    } else if (_confirm->GetCloseButtonPushedFlag()) {
        Close(SoundConstant::SE_UI_SCREEN_CANCEL);
    }
}

void LiveStreamingMenuMain::Close(std::int32_t sound) {
    SoundManager::PlaySE(sound);
    _confirm->StartCloseAnimation();
    _isClosing = true;
}

} // namespace game
