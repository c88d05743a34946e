#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <array>
#include <cstdint>
#include <string_view>

namespace game {

class CustomText;
class LegacyUICreator;
class Message;
class NinePatchRawImage;
enum class GenderType;

// Shows two labelled values: the height and weight of a body, or any two strings that the page sets.
class LegacyUICharacterCreateBodyShape final : public LegacyUIView {
public:
    engine::Ref<NinePatchRawImage> background;

    void CreateObjects(const LegacyUICreator& uiCreator);
    void SetMessage(const Message& message) { _message = &message; } // contains the units; owned by the caller
    void SetTitle(std::string_view height, std::string_view weight);
    void SetContent(std::string_view height, std::string_view weight);
    void SetContent(float height, float weight); // displayed as integers
    // `age`, `weight` and `height` are slider values from -100 to 100.
    void SetBodyShape(GenderType gender, std::int32_t age, std::int32_t weight, std::int32_t height);
    void Compute(); // recalculates and displays height and weight

private:
    enum TextType { HeightTitle = 0, WeightTitle = 1, HeightValue = 2, WeightValue = 3, TextMax = 4 };

    std::array<engine::Ref<CustomText>, TextMax> _texts;
    GenderType _gender{};
    std::int32_t _age = 0, _weight = 0, _height = 0;
    const Message* _message = nullptr;
};

} // namespace game
