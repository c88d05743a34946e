#pragma once

#include "menus/SidePanelMenu.h"
#include "menus/config/UIConfigItemDataList.h"

#include <memory>

namespace game {

class Character;
class LegacyUIConfigControlAreaView;
class LegacyUIConfigExplanation;
class LegacyUIConfigList;
class LegacyUIConfigWindow;

// The settings of one category. Changes apply immediately, and are saved when the menu closes.
class ConfigMenuMain final : public SidePanelMenu {
public:
    ConfigMenuMain();
    ~ConfigMenuMain() override;

    void Start(const FieldContext& fieldContext, UIConfigItemDataList::ListType type);
    bool IsClose() const { return IsAllClosed(); } // true once the player has closed all menus

private:
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    void OnPointerUpConfig(UIConfigData& data);
    void ChangeConfig(const UIConfigData& data);
    void CloseConfigWindow();
    void LocateControlArea();

    // Applies the immediate effects of a changed setting.
    void ChangeParameter(const UIConfigData& data);
    void SetVisibleHeadAccessory() const;
    void SetVisibleWeapon() const;
    template <class Type>
    void SetVisibleMotion(void (Character::*set)(Type), Type type) const;

    UIConfigItemDataList::ListType _type{};
    const UIConfigData* _currentConfigData = nullptr; // set while a setting is being edited
    std::unique_ptr<LegacyUIConfigList> _uiConfigList;
    std::unique_ptr<LegacyUIConfigWindow> _uiConfigWindow;
    std::unique_ptr<LegacyUIConfigExplanation> _uiConfigExplanation;
    std::unique_ptr<LegacyUIConfigControlAreaView> _uiControlArea;
};

} // namespace game
