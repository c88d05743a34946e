#pragma once

#include "platform/device/SoftwareKeyboard.h"
#include "ui/widgets/LegacyUIView.h"

#include <memory>

namespace engine {
class Image;
}

namespace game {

class LegacyUIButton;
class LegacyUIInputView;
class LegacyUITextField;

// The input widgets for a name.
class LegacyUICharacterCreateName final : public LegacyUIView {
public:
    engine::Ref<LegacyUITextField> textField;
    engine::Ref<LegacyUIInputView> inputView;
    engine::Ref<LegacyUIButton> button; // confirms the name
    engine::Ref<engine::Image> namePlate;
    std::unique_ptr<SoftwareKeyboard> softwareKeyboard;
};

} // namespace game
