#pragma once

#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/jukebox/JukeboxPlayer.h"
#include "menus/jukebox/UIJukeboxDataList.h"
#include "menus/jukebox/UIJukeboxItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class UIJukeboxInfomation;
enum class InputControlType;

// Plays the songs of the game. Meanwhile, the field's music is stopped. The caller must restart it.
class JukeboxMenuMain final : public SidePanelMenu {
public:
    JukeboxMenuMain();
    ~JukeboxMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        Normal = 1, // Normal and Event are also song categories
        Event = 2,
        Root = 3, // the category list for keyboard and gamepad
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override { SelectMenu(MenuType::Root); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    const std::string& GetText(std::int32_t number) const;
    std::vector<SideMenuButtonData> MakeButtons(const FieldContext& fieldContext) const;
    void CreateList();
    void SelectMenu(MenuType menu);
    void OpenRootMenu();
    void ShowSongs(); // lists the songs of the selected category
    void SelectSong(std::int32_t index);
    void UpdateInfo(); // updates the details panel and the button hints
    void OnPointerUpPlayButton();
    void OnPointerUpRandomPlayButton();
    void ShowNotUnlockedMessage();
    void InitInputNavigation();
    void UpdateInputButtonHint() override;

    MenuType _menuType = MenuType::None, _prevMenuType = MenuType::None;
    bool _isTouch = true;
    UIJukeboxDataList _jukeboxDataList;
    std::optional<JukeboxPlayer> _player;
    std::int32_t _shownCueId = 0; // the song marked as playing in the list
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIListWindow<UIJukeboxData, UIJukeboxItem>> _uiJukeboxList;
    std::unique_ptr<UIJukeboxInfomation> _uiJukeboxInfo;
};

} // namespace game
