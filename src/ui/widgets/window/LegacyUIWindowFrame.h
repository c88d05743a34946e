#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>
#include <string_view>
#include <vector>

namespace game {

class CustomText;

// Base class of the frames of menus and of the popups that they create (not UIPopupWindow): a panel with a frame, a
// title, and a row of buttons at the lower edge. The owner polls the buttons.
class LegacyUIWindowFrame : public LegacyUIObjectBase {
public:
    void SetSize(float width, float height) override;
    void SetTitle(std::string_view title);
    void SetEnableControl(bool enabled) override; // enables or disables all buttons
    LegacyUIRawImageButton& GetButton(std::int32_t index) const {
        return *_extensionButtons[static_cast<std::size_t>(index)];
    }
    std::int32_t GetButtonNum() const { return static_cast<std::int32_t>(_extensionButtons.size()); }

protected:
    LegacyUIWindowFrame(engine::RectTransform& parent, std::string_view name, const LegacyUICreator& uiCreator);

    LegacyUIRawImage CreateImage(LegacyUIRawImage::ImageType type);
    CustomText& CreateText(RectTransformAnchor anchor, float x, float y); // `x`, `y`: centre of the text
    void CreateButtons(std::int32_t num, const std::shared_ptr<const engine::Asset>& texture);

    const LegacyUICreator& _uiCreator;
    LegacyUIRawImage _windowImage; // the derived class sets the region of the common texture
    engine::Ref<CustomText> _titleText;
    std::vector<std::unique_ptr<LegacyUIRawImageButton>> _extensionButtons;
};

} // namespace game
