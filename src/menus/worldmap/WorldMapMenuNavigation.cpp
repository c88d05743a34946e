/*
 * Lets the player without touch pick a location: one key confirms the selected place, another
 * opens the list. Moving through the list highlights places on the map, and choosing an entry
 * highlights it and then decides it. List entries and map share one numbering, the index in
 * _places, and the button hints depend on whether the list is open.
 */
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/map/MasterWorldMapData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/worldmap/UIFieldWorldMapPlace.h"
#include "menus/worldmap/WorldMapMenuMain.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

// Keyboard and gamepad input of the world map, which uses a list of the locations.
namespace game {

void WorldMapMenuMain::InitInputControlTarget() {
    const auto decide = [this] {
        // A negative index means that no place is selected, so the key does nothing and plays no
        // sound.
        if (_selectedPlace < 0)
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        DecidePlace();
    };
    const auto choose = [this] {
        if (!_places.empty())
            OpenPlaceList();
    };
    // With touch no keys are set, so neither lambda is ever called.
    if (!_isTouch)
        SetKeys({.submit = decide, .context2 = choose});
}

bool WorldMapMenuMain::IsPlaceListOpen() const { return _uiWorldMapPlaceList && _uiWorldMapPlaceList->IsOpen(); }

void WorldMapMenuMain::OpenPlaceList() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The list is built once and reused. Its tags are indexes in _places (the first entry gets 0),
    // so _places must keep its order afterwards.
    if (!_uiWorldMapPlaceList) {
        std::vector<SideMenuButtonData> places;
        for (const auto& place : _places)
            places.push_back(
                {.tag = static_cast<std::int32_t>(places.size()),
                 .text = GetFieldContext().messageResource->placeNameMessage.GetMessage(place->GetData().nameId)});
        const auto choose = [this](std::int32_t place) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _uiWorldMapPlaceList->StartCloseAnimation();
            // DecidePlace takes no argument, so the entry has to be highlighted first.
            HighlightPlace(place);
            DecidePlace();
        };
        _uiWorldMapPlaceList = AddButtonList(
            CreateMenuButtonList(GetFieldContext(), places, choose, UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE));
        _uiWorldMapPlaceList->onMoved = [this](const UISystemMenuItemData& place) { HighlightPlace(place.itemType); };
    }
    _uiWorldMapPlaceList->StartOpenAnimation(_selectedPlace);
    UpdateInputButtonHint();
}

// Returns true if it closed the list, and false if there was no open list to step back from.
bool WorldMapMenuMain::GoBackByStep() {
    if (!IsPlaceListOpen())
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _uiWorldMapPlaceList->StartCloseAnimation();
    UpdateInputButtonHint();
    return true;
}

// Without touch, _overlay must hold a value before this runs.
void WorldMapMenuMain::UpdateInputButtonHint() {
    if (_isTouch)
        return;
    const MenuButtonHint confirm = MenuButtonHints::Confirm.EnabledIf(CanDecidePlace());
    if (IsPlaceListOpen())
        _overlay->SetHints({confirm, MenuButtonHints::Back});
    else
        _overlay->SetHints({confirm, MenuButtonHints::Back, MenuButtonHints::SubMenu});
}

} // namespace game
