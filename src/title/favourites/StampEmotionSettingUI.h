#pragma once

#include "title/favourites/LegacyUIStampEmotionSettingItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>
#include <memory>
#include <string_view>

namespace game {

class FieldMessageResource;
class LegacyUIMenuInputButtonHintList;
class UICanvas;
class UIPopupWindow;

// Base class of the two panels in the favourites menu. Each contains a grid of stamps or emotions, and slides in when
// the menu opens.
class StampEmotionSettingPanel : private IUIAnimationLoop {
protected:
    using Layout = LegacyUIStampEmotionSettingItemList::Layout;
    using AnimationType = LegacyUIAnimationObjectNew::AnimationType;

    // `margin`: total difference in size between the panel and the frame around the grid. `top`: distance of the frame
    // from the top of the panel.
    StampEmotionSettingPanel(engine::RectTransform& parent, engine::Vector2 size, engine::Vector2 margin, float top,
                             AnimationType animation, const LegacyUICreator& uiCreator, Layout layout,
                             std::int32_t lines, std::int32_t cells);

    LegacyUIAnimationObjectNew _animObject;

private:
    LegacyUIRawImage _baseImage, _baseFrameImage;

public:
    StampEmotionSettingPanel(const StampEmotionSettingPanel&) = delete;
    virtual ~StampEmotionSettingPanel() = default;
    void Destroy();

    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    virtual void SetEnableControl(bool enabled) { list.SetEnableControl(enabled); }

    LegacyUIStampEmotionSettingItemList list;

private:
    void UpdateLoopAnimation(float t) override { list.UpdateLoopAnimation(t); }
};

// The panel with the favourite slots, and buttons to remove one favourite, to clear all, and to save.
class LegacyUIStampEmotionSettingFavoriteList final : public StampEmotionSettingPanel {
public:
    enum Button { Remove, Reset, Save };

    LegacyUIStampEmotionSettingFavoriteList(engine::RectTransform& parent, const FieldMessageResource& message,
                                            const LegacyUICreator& uiCreator);

    void SetTitle(std::string_view title);
    void SetButtonEnabled(Button button, bool enabled);
    bool GetPushedFlag(Button button) const { return _buttons[button]->GetPushedFlag(); }
    void SetEnableControl(bool enabled) override;

private:
    engine::Ref<CustomText> _nameText;
    std::array<std::unique_ptr<LegacyUIRawImageButton>, 3> _buttons;
};

// The panel with the stamps or emotions that the player owns.
class LegacyUIStampEmotionSettingHaveList final : public StampEmotionSettingPanel {
public:
    LegacyUIStampEmotionSettingHaveList(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
};

// The widgets of the favourites menu. They are shared by stamps and emotions.
class StampEmotionSettingUI {
public:
    StampEmotionSettingUI(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~StampEmotionSettingUI();
    StampEmotionSettingUI(const StampEmotionSettingUI&) = delete;

    void CreateInputButtonHintList(); // only needed for keyboard or gamepad
    void LocateObjects();             // call again when the screen size changes
    void Update();                    // once a frame
    bool IsAnimation() const { return favoriteList.IsAnimation() || haveList.IsAnimation(); }
    void Close();
    void TotalizedEnableStatedChanged(bool enable);
    void SetHaveList(std::vector<UIStampEmotionSettingItemData> items, std::string_view emptyText);

    // Shows one dialog at a time. GetAnswer returns -1 until the player has answered, which closes the dialog.
    void ShowAlert(std::string_view title, std::string_view text);
    void ShowConfirm(std::string_view title, std::string_view text);
    std::int32_t GetAnswer();

    LegacyUIStampEmotionSettingFavoriteList favoriteList;
    LegacyUIStampEmotionSettingHaveList haveList;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> uiInputButtonHintList; // null without keyboard or gamepad

private:
    void ShowConfirm(std::shared_ptr<UIPopupWindow> question);

    UICanvas& _uiCanvas;
    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    std::shared_ptr<UIPopupWindow> _question;
};

} // namespace game
