#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
struct UIConfigData;

// A row in the list of settings: name, explanation and current value.
class LegacyUIConfigButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIConfigButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetSize(float width, float height) override;
    void SetData(const UIConfigData& data);

private:
    LegacyUIRawImage _baseImage, _lineImage;
    engine::Ref<CustomText> _name, _configValue, _explanation;
};

} // namespace game
