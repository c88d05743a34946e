#pragma once

#include "menus/casino/LegacyUICasinoBetMenu.h"
#include "menus/casino/LegacyUICasinoExitButton.h"
#include "menus/casino/LegacyUICasinoGetMedal.h"
#include "menus/casino/LegacyUICasinoMedalHeader.h"
#include "menus/casino/roulette/LegacyUIRouletteAreaInfo.h"
#include "menus/casino/roulette/LegacyUIRouletteBetTimer.h"
#include "menus/casino/roulette/LegacyUIRouletteResultInfo.h"
#include "menus/casino/roulette/RoulettePlayerInfo.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

// The overlay widgets of the roulette table and its wheel. RouletteGame controls their visibility.
class RouletteTableUI {
public:
    enum class Logo { Start, Win, Lose };

    RouletteTableUI(const FieldContext& context, const CasinoUIResourceCache& resources);
    ~RouletteTableUI();
    RouletteTableUI(const RouletteTableUI&) = delete;

    void ShowTable(bool isShown); // shows or hides everything needed for betting
    void ShowLogo(Logo logo);
    void UpdateLogo(float y, float scale, float alpha); // y: distance from the centre of the screen
    void HideLogo() { _logo.SetActive(false); }
    void ShowWait(std::int32_t message); // notifies the player of the wait for the next round
    void HideWait() { _waitPlayStartLogo.SetActive(false); }
    void SetEnableControl(bool enabled);
    void LocateObjects(); // call it when the screen is resized

    LegacyUICasinoExitButton exitButton;
    LegacyUIRawImageButton cancelButton;
    LegacyUICasinoBetMenu betMenu;
    LegacyUICasinoMedalHeader medalHeader;
    LegacyUICasinoGetMedal getMedals;
    LegacyUIRouletteBetTimer betTimer;
    LegacyUIRouletteAreaInfo areaInfo;
    LegacyUIRouletteResultInfo resultInfo;
    RoulettePlayerInfo playerInfo;

private:
    const FieldContext& _context;
    LegacyUIRawImageButton _waitPlayStartLogo;
    LegacyUIRawImage _logo;
};

} // namespace game
