#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"

#include <cstdint>

namespace game {

class Message;
struct HousingBlockItemData;
struct HousingObjectData;

// Shows the object to be placed next, and how many are left. A tap opens the selection.
class LegacyUICurrentHousingBlockButton {
public:
    LegacyUICurrentHousingBlockButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                      const Message& housingMessage);
    void Destroy() { _button.Destroy(); }

    void Update(const HousingBlockItemData* block); // call once per frame; null if no object is selected
    bool GetPushedFlag() const { return _button.GetPushedFlag(); }
    void SetActive(bool active) { _button.SetActive(active); }
    void SetEnableControl(bool enabled) { _button.SetEnableControl(enabled); }
    void SetPosition(float x, float y) { _button.SetPosition(x, y); }

private:
    const Message& _message;
    UIResourceManager _icons{1};
    LegacyUIRawImageButton _button;
    LegacyUILoadedImage _iconImage;
    engine::Ref<CustomText> _countText;
    const HousingObjectData* _object = nullptr; // the displayed object; _stack is its displayed quantity
    std::int32_t _stack = -1;
};

} // namespace game
