#pragma once

#include "menus/SidePanelMenu.h"

#include <memory>

namespace game {

class UIUserDictionary;

// Edits the words that the player has added to the game's input method.
class UserDictionaryMenuMain final : public SidePanelMenu {
public:
    UserDictionaryMenuMain();
    ~UserDictionaryMenuMain() override;

    void Start(const FieldContext& fieldContext) { Open(fieldContext); }
    bool IsClose() const { return IsAllClosed(); } // whether the player has closed the whole side panel

private:
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override {} // the dictionary sets its own position
    void UpdateMenu() override {}

    std::shared_ptr<UIUserDictionary> _uiUserDictionary;
};

} // namespace game
