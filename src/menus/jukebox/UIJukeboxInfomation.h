#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMessageResource;
struct UIJukeboxData;

// The details panel of a song: where it is played, how to unlock it, and a play button.
class UIJukeboxInfomation final {
public:
    UIJukeboxInfomation(const FieldMessageResource& messageResource, const LegacyUICreator& uiCreator);
    ~UIJukeboxInfomation() { _window.Destroy(); }
    UIJukeboxInfomation(const UIJukeboxInfomation&) = delete;

    void UpdateInfo(const UIJukeboxData& data, std::int32_t playingCueId);
    bool GetPushedFlagPlayButton() const { return _window.IsOpen() && _uiPlayButton.GetPushedFlag(); }

    void LocateObject() { _window.LocateObject(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void Show(bool isShown); // does nothing if the panel is already in that state
    void SetEnableControl(bool enabled) { _uiPlayButton.SetEnableControl(enabled && _window.IsOpen()); }

private:
    void UpdateCondition(const UIJukeboxData& data);

    const FieldMessageResource& _messageResource;
    LegacyUIInformationWindow _window;
    LegacyUIRawImageButton _uiPlayButton;
    engine::Ref<CustomText> _textCondition, _textInterval;
};

} // namespace game
