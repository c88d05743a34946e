#pragma once

#include "ui/menuwidgets/cost/LegacyUIBoxGachaInformationCostLabel.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <array>
#include <cstdint>

namespace game {

class FieldMessageResource;
class MasterDatas;
class SaveData;
class UICanvas;
struct Inventory;
struct UIBoxGachaData;

// The details panel of a box: image, end date, cost of a draw, and buttons for one or many draws. The menu updates it
// once per frame, and polls its buttons.
class LegacyUIBoxGachaInformation final {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    LegacyUIBoxGachaInformation(UICanvas& uiCanvas, const LegacyUICreator& uiCreator);
    LegacyUIBoxGachaInformation(const LegacyUIBoxGachaInformation&) = delete;
    void Destroy() { _animObject.Destroy(); }

    void SetBoxGachaData(const UIBoxGachaData& box, const MasterDatas& masterDatas, const SaveData& saveData,
                         const Inventory& inventory, const FieldMessageResource& message);
    std::int32_t GetPushedStack() const; // the number of draws requested; 0 for none

    void Update() { _iconImage.Update(_uiResourceManager); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void SetEnableControl(bool enabled);

private:
    struct ExchangeButton {
        ExchangeButton(engine::RectTransform& parent, std::int32_t stack, float x, const LegacyUICreator& uiCreator);

        void SetCost(CostIconType icon, std::string_view text);
        void SetEnabled(bool enabled);

        const std::int32_t stack;
        LegacyUIRawImageButton button;
        LegacyUIRawImage costIcon;
        engine::Ref<CustomText> costText;
    };

    // In drawing order, from back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIInformationFrame _frame;
    std::array<ExchangeButton, 2> _exchangeButtons;
    LegacyUIBoxGachaInformationCostLabel _costLabel;
    engine::Ref<CustomText> _exchangePeriod;
    LegacyUILoadedImage _iconImage;
    UIResourceManager _uiResourceManager{1};
};

} // namespace game
