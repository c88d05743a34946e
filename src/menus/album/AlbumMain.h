#pragma once

#include "menus/MenuOverlay.h"
#include "menus/MenuPartner.h"
#include "menus/SidePanelMenu.h"
#include "menus/album/LegacyUIAlbumListItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class FieldMain;
class UISimpleButtonListMenu;
enum class InputControlType;
struct CutsceneData;
struct QuestData;

// Replays story scenes that the player has already seen. A category leads to its quests, a quest to its scenes. Maps
// lead to their scenes directly. The partner stands beside the list and comments on it.
//
// With keyboard or gamepad, the categories have a list of their own, and hints show the keys (AlbumNavigation.cpp).
class AlbumMain final : public SidePanelMenu {
public:
    AlbumMain();
    ~AlbumMain() override;

    void Start(FieldMain& field);
    void Start(FieldMain& field, InputControlType control);

private:
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        MainQuest = 1,
        SubQuest = 2,
        JobQuest = 3,
        Event = 4,
        Map = 5,
        Root = 6,
    };
    enum class StateId { Update, UpdateSceneList, Cutscene };
    struct Category;
    static const Category categories[];

    // A window and the selected sort order of its rows.
    struct List {
        List(UICanvas& canvas, const LegacyUICreator& uiCreator) : window(canvas, uiCreator) {}

        LegacyUIListWindow<UIAlbumItemData, LegacyUIAlbumListItem> window;
        AlbumSortType sortType = AlbumSortType::IdAsc;
    };

    // SidePanelMenu
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    const std::string& GetText(std::int32_t number) const; // from the album's messages
    static const Category* FindCategory(MenuType type);    // null if `type` isn't a category
    const std::string& GetCaption(MenuType type) const;
    std::unique_ptr<List> CreateList();
    List& GetOpenList() { return _state == StateId::Update ? *_uiAlbumList : *_uiSceneList; }
    void ShowRows(List& list, std::vector<UIAlbumItemData> rows, std::string_view title, std::int32_t emptyText);
    void FillAlbumList();
    void FillSceneList();

    void SelectMenu(MenuType type);
    void OpenSceneList(const QuestData* quest); // quest: null for the scenes of maps
    void OnPointerUpSortButton();
    void Play(const CutsceneData& cutscene);
    void UpdateCutscene();

    void PlayPartnerTalkAboutAlbum();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void OpenRootMenu(MenuType selected);
    void UpdateInputButtonHint() override;

    FieldMain* _field = nullptr;
    bool _isTouch = true;
    StateId _state = StateId::Update;
    MenuType _menuType = MenuType::None, _prevMenuType = MenuType::None; // open page, and the one open before Map
    const QuestData* _quest = nullptr;                                   // the quest whose scenes are shown

    std::optional<MenuPartner> _partner;
    std::optional<MenuOverlay> _overlay;

    std::unique_ptr<List> _uiAlbumList, _uiSceneList;
    std::unique_ptr<LegacyUISortFilterAlbum> _uiAlbumSortPopup; // created lazily
    UISimpleButtonListMenu* _uiRootMenuList = nullptr;          // null with a touch screen
};

} // namespace game
