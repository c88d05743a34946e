#pragma once

#include "menus/album/LegacyUIAlbumListItem.h"
#include "menus/status/StatusSubMenu.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace game {

template <class Data, class Cell>
class LegacyUIListWindow;
class UIPopupWindow;
struct TrophyEvent;

// The titles that there are, and how each is earned. Of those that the player has, one can be shown to others with the
// player's name; the server is told when the menu closes.
class TrophyMenuMain final : public StatusSubMenu {
public:
    TrophyMenuMain();
    ~TrophyMenuMain() override;

    void Start(const FieldContext& fieldContext);

private:
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool StaysOpen() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvTrophyEvent(const TrophyEvent& event);

    void UpdateItemList();
    const std::string& GetText(std::int32_t number) const; // of the status menu
    void SetWaiting(bool waiting);

    std::unique_ptr<LegacyUIListWindow<UIAlbumItemData, LegacyUIAlbumListItem>> _uiTrophyList;
    std::shared_ptr<UIPopupWindow> _uiPopupOk; // why the title can't be shown; null for none
    std::int32_t _selectedId = 0;              // of the title to be shown; 0 for none
    bool _isWaiting = false;                   // for the server
};

} // namespace game
