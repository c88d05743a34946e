#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <string_view>

namespace game {

class LegacyUICreator;
class MasterDatas;
class Message;
class SaveData;
class UIAnimationImage;
class UIGauge;
class UIItemExplanationInLoading;
class UIWrapButton;
class UIWrapImage;
class UIWrapText;

// The loading screen: the progress, a running character that jumps when tapped, tips and items. The owner resumes the
// screen in one of three modes, and updates the percentages in each frame.
class UILoadingScreen : public UIBase {
public:
    enum class LOADING_MODE {
        FULL_SCREEN = 0, // the only mode with tips and items
        NO_HIDE_LOADING = 1,
        NO_HIDE_GAME_SCREEN = 2,
    };

    UILoadingScreen(UICanvas& canvas, const Message& commonMessage, const MasterDatas& masterDatas,
                    const SaveData& saveData, const LegacyUICreator& uiCreator);

    void resumeLoadingScreen() { resumeAs(LOADING_MODE::FULL_SCREEN, true); }
    void resumeLoadingScreenNoHide() { resumeAs(LOADING_MODE::NO_HIDE_LOADING, true); }
    void resumeLoadingScreenOnlyProgressBar() { resumeAs(LOADING_MODE::NO_HIDE_LOADING, false); }

    // Functions that take effect with the next apply().
    void setLoadingMode(LOADING_MODE mode) { loadingMode = mode; }
    void setShowProgressBar(bool show) { progressbarShowFlag = show; }
    void setShowAnimationImageFlag(bool show) { showAnimationImageFlag = show; }
    void apply();

    void setTotalProgressBarPercentage(float percentage, bool immediately);
    void setItemProgressBarPercentage(float percentage, bool immediately);
    void setDownloadingText(std::string_view text);
    void setNextTips();
    void OnClickJump();

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    static constexpr float JumpRate = 100; // virtual pixels per unit of jumpHeight

    void resumeAs(LOADING_MODE mode, bool showRunner);
    template <class Part>
    std::shared_ptr<Part> addPart(std::shared_ptr<Part> part); // the part is hidden until apply() shows it
    std::shared_ptr<UIWrapImage> addLetters(std::int32_t uvX, std::int32_t uvY, std::int32_t w, std::int32_t h);
    std::shared_ptr<UIWrapText> addText(POSX anchor, std::int32_t fontSize);
    void locateObjects();
    void UpdateJump();
    void locateRunner();

    const Message& commonMessage;
    const MasterDatas& masterDatas;
    const SaveData& saveData;
    const LegacyUICreator& uiCreator;
    LOADING_MODE loadingMode = LOADING_MODE::FULL_SCREEN;
    bool showAnimationImageFlag = false, progressbarShowFlag = false;
    std::shared_ptr<UIWrapImage> uiImageNowLoading, uiImageDot[3];
    std::shared_ptr<UIAnimationImage> uiAnimationImage;
    std::shared_ptr<UIWrapButton> uiJumpButton;
    std::shared_ptr<UIWrapText> uiTextExplainTips, uiTextTipsTitle;
    std::size_t tipsIndex = 0;
    std::shared_ptr<UIWrapImage> uiImageProgressBase;
    std::shared_ptr<UIWrapText> uiTextDownloading, uiTextTotalProgressPercentage;
    std::shared_ptr<UIGauge> uiGaugeTotalProgress, uiGaugeItemProgress;
    std::shared_ptr<UIItemExplanationInLoading> uiItemExplanation;
    float progressPercentage = 0;

    // The vertical speed of the running character in units per second, and its height above the ground. The character
    // stumbles if it lands too fast.
    float jumpSpeed = 0, jumpHeight = 0;
    bool stumbled = false, jumping = false;
};

} // namespace game
