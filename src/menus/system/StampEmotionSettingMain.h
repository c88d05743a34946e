/*
 * Declares a side panel menu that serves two kinds of favourites, selected in Start. Its overrides
 * delegate to a UI and a state object, and the owner passes server responses in through
 * OnRecvSortIdEvent.
 */
#pragma once

#include "menus/SidePanelMenu.h"

#include <memory>

namespace game {

class StampEmotionSettingState;
class StampEmotionSettingUI;
struct SortIdEvent;

// Edits the player's favourite stamps or emotes.
class StampEmotionSettingMain final : public SidePanelMenu {
public:
    enum class Kind { Stamp, Emotion };

    // Defined in the source file, because the types held by the unique_ptrs are incomplete here.
    StampEmotionSettingMain();
    ~StampEmotionSettingMain() override;

    void Start(const FieldContext& fieldContext, Kind kind);
    void OnRecvSortIdEvent(const SortIdEvent& event);
    bool IsClose() const { return IsAllClosed(); } // whether the player has closed the whole side panel

private:
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool StaysOpen() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    Kind _kind{};
    std::unique_ptr<StampEmotionSettingUI> _menuUI;
    // Uses *_menuUI; declared after it so that it's destroyed before it.
    std::unique_ptr<StampEmotionSettingState> _menuState;
};

} // namespace game
