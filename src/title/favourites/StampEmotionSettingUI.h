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

// A panel that slides in with a grid on it.
class StampEmotionSettingPanel : private IUIAnimationLoop {
protected:
    using Layout = LegacyUIStampEmotionSettingItemList::Layout;
    using AnimationType = LegacyUIAnimationObjectNew::AnimationType;

    // The frame around the grid is smaller by the margin, and its top lies below that of the panel.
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

// The places for favourites, and buttons to remove one, to empty all, and to save.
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

// What the player has.
class LegacyUIStampEmotionSettingHaveList final : public StampEmotionSettingPanel {
public:
    LegacyUIStampEmotionSettingHaveList(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
};

// All that is seen while the player chooses favourites. The menu keeps it for both kinds of them.
class StampEmotionSettingUI {
public:
    StampEmotionSettingUI(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~StampEmotionSettingUI();
    StampEmotionSettingUI(const StampEmotionSettingUI&) = delete;

    void CreateInputButtonHintList(); // for who plays with keys or a pad
    void LocateObjects();             // again when the screen has changed
    void Update();                    // once a frame
    bool IsAnimation() const { return favoriteList.IsAnimation() || haveList.IsAnimation(); }
    void Close();
    void TotalizedEnableStatedChanged(bool enable);
    void SetHaveList(std::vector<UIStampEmotionSettingItemData> items, std::string_view emptyText);

    // One question at a time. The answer is -1 until there is one, which closes it.
    void ShowAlert(std::string_view title, std::string_view text);
    void ShowConfirm(std::string_view title, std::string_view text);
    std::int32_t GetAnswer();

    LegacyUIStampEmotionSettingFavoriteList favoriteList;
    LegacyUIStampEmotionSettingHaveList haveList;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> uiInputButtonHintList; // null for none

private:
    void Ask(std::shared_ptr<UIPopupWindow> question);

    UICanvas& _uiCanvas;
    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    std::shared_ptr<UIPopupWindow> _question;
};

} // namespace game
