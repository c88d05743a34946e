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

// The songs of the game to listen to. The field is silent meanwhile; whoever opens the menu starts its music again.
class JukeboxMenuMain final : public SidePanelMenu {
public:
    JukeboxMenuMain();
    ~JukeboxMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        None = 0,
        Normal = 1, // this one and the next are also the category of their songs
        Event = 2,
        Root = 3, // the choice of a category, for keys and pads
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
    void ShowSongs(); // those of the chosen category
    void SelectSong(std::int32_t index);
    void UpdateInfo(); // updates the panel and the hints, which say the same
    void OnPointerUpPlayButton();
    void OnPointerUpRandomPlayButton();
    void TellNotUnlocked();
    void InitInputNavigation();
    void UpdateInputButtonHint() override;

    MenuType _menuType = MenuType::None, _prevMenuType = MenuType::None;
    bool _isTouch = true;
    UIJukeboxDataList _jukeboxDataList;
    std::optional<JukeboxPlayer> _player;
    std::int32_t _shownCueId = 0; // the song that the list marks as playing
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIListWindow<UIJukeboxData, UIJukeboxItem>> _uiJukeboxList;
    std::unique_ptr<UIJukeboxInfomation> _uiJukeboxInfo;
};

} // namespace game
