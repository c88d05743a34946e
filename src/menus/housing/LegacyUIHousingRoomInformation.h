#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <array>
#include <cstdint>
#include <string_view>

namespace game {

class Message;
struct UIHousingRoomItemData;

// The panel beside the floor plan: the selected room with its functions, or an explanation. The menu polls its buttons
// once per frame.
class LegacyUIHousingRoomInformation final {
public:
    enum class Tool : std::size_t { Edit, Create, Setting, Entrance, Replace };

    LegacyUIHousingRoomInformation(UICanvas& canvas, const LegacyUICreator& uiCreator, const Message& message);
    void Destroy() { _window.Destroy(); }

    void UpdateRoomInfo(const UIHousingRoomItemData* room); // null if no room is selected
    void UpdateRoomExplanation(std::string_view text);      // shown instead of a room
    bool GetPushedFlag(Tool tool) const;

    void SetEnableControl(bool enabled);
    void LocateObject() { _window.LocateObject(); }
    void StartOpenAnimation() { _window.StartOpenAnimation(); }
    void StartCloseAnimation() { _window.StartCloseAnimation(); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }

private:
    struct ToolButton {
        std::unique_ptr<LegacyUIRawImageButton> button;
        engine::Ref<CustomText> caption;
    };

    void AddToolButton(Tool tool, std::int32_t x, std::int32_t y, std::int32_t caption,
                       const LegacyUICreator& uiCreator);
    ToolButton& Get(Tool tool) { return _tools[static_cast<std::size_t>(tool)]; }
    void ShowFace(bool isInfo);

    const Message& _message;
    LegacyUIInformationWindow _window;
    LegacyUIObjectBase _infoObject, _explanationObject; // only one of them is visible
    engine::Ref<CustomText> _textRoomName, _textRoomPlace, _textRoomExplanation;
    std::array<ToolButton, 5> _tools;
    bool _enableControl = true;
};

} // namespace game
