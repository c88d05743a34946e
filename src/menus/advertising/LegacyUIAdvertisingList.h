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

// A window that shows banners in sequence. Its buttons stay disabled until the image is visible, so that players don't
// close a banner they haven't seen yet. The menu updates it once per frame, and polls its buttons.
class LegacyUIAdvertisingList final {
public:
    static constexpr float Width = 552, Height = 636, ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    LegacyUIAdvertisingList(UICanvas& canvas, const FieldMessageResource& message, const SaveData& saveData,
                            const LegacyUICreator& uiCreator);
    void Destroy();

    void SetTitle(std::string_view title) { _window.SetTitle(title); }
    void SetSpecialButtonName(std::string_view name); // second button; hidden if the name is empty
    void UpdateData(const WebTopicInfo& banner);      // shows this banner, and slides in

    bool GetPushedFlagBanner() const { return CanBePushed() && _banner.GetPushedFlag(); }
    bool GetPushedFlagCloseButton() const; // also true for the close key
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
    std::shared_ptr<IResource> _loadingResource; // null once the image is shown
    float _elapsedTimeTopicLoading = 0, _elapsedTimeSinceTopicReady = 0;
    bool _isTopicLoading = false;
    bool _enableReserve = true;
};

} // namespace game
