#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <memory>
#include <string_view>

namespace game {

class FieldMessageResource;
class SaveData;
class UICanvas;
struct WebTopicInfo;

// The window in which banners are shown, one after the other. Its buttons wait until the picture is seen, so that
// nobody closes what is still to come. The menu updates it once a frame and asks what was pushed.
class LegacyUIAdvertisingList final {
public:
    static constexpr float Width = 552, Height = 636, ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    LegacyUIAdvertisingList(UICanvas& canvas, const FieldMessageResource& message, const SaveData& saveData,
                            const LegacyUICreator& uiCreator);
    void Destroy();

    void SetTitle(std::string_view title) { _window.SetTitle(title); }
    void SetSpecialButtonName(std::string_view name); // of a second button; without a name there is none
    void UpdateData(const WebTopicInfo& banner);      // slides in with it

    bool GetPushedFlagBanner() const { return CanBePushed() && _banner.GetPushedFlag(); }
    bool GetPushedFlagCloseButton() const; // also by its key
    bool GetPushedFlagDeclineButton() const;

    void Update();
    void SetEnableControl(bool enabled);
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    enum ButtonIndex { ButtonIndexCancel, ButtonIndexSpecialAction, ButtonIndexMax };
    static constexpr float TopicLoadingTimeToTimeout = 60, DisableCloseTimeSinceTopicReady = 0.3f; // seconds

    bool CanBePushed() const { return !_isTopicLoading && !IsAnimation(); }
    void SetButtonEnableControl(bool enabled);
    void ShowPicture();

    const SaveData& _saveData;
    UIResourceManager _uiResourceManager{1};
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIRawImageButton _banner;
    std::shared_ptr<IResource> _loadingResource; // null once the picture is shown
    float _elapsedTimeTopicLoading = 0, _elapsedTimeSinceTopicReady = 0;
    bool _isTopicLoading = false;
    bool _enableReserve = true;
};

} // namespace game
