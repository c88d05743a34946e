#pragma once

#include "ui/textinput/dictionary/UIUserDictionaryScreen.h"

#include <array>
#include <functional>
#include <string>
#include <string_view>

namespace game {

class FieldMessageResource;
class LegacyUIInputView;
class LegacyUITextField;
class UILegacyTextFieldAndBG;
class UIPopupWindow;
class UITextAndBG;

// The form for a word of the user dictionary: its reading, and the phrase that the keyboard suggests for this reading.
// The owner applies the changes.
class UIUserDictionaryEdit final : public UIUserDictionaryScreen {
public:
    static constexpr std::int32_t EditMaxLength = 30; // in half-width characters

    UIUserDictionaryEdit(UICanvas& canvas, const FieldMessageResource& messages);

    std::function<void()> OnBack, OnDelete;
    std::function<void(const std::string& shortcut, const std::string& phrase)> OnRegist;

    void Setup(bool isNew, std::string_view shortcut = {}, std::string_view phrase = {});

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;
    void LocateObjects(std::int32_t middleX, std::int32_t middleY) override;

private:
    enum ItemKind { Shortcut = 0, Phrase = 1, Max = 2 };
    struct Item {
        std::shared_ptr<UITextAndBG> titleText;
        std::shared_ptr<UILegacyTextFieldAndBG> editText;
    };

    void CreateItem(ItemKind kind, std::string_view title);
    void CreateKeyboard();
    void ShowKeyboard(ItemKind kind, LegacyUITextField& field);
    void HideKeyboard();
    bool IsTyping() const; // whether the keyboard contains uncommitted text
    bool IsRegistButtonEnable() const;
    void ShowConfirm(std::int32_t messageId, std::function<void()> onYes);
    void UpdatePopup();

    const FieldMessageResource& message;
    std::array<Item, ItemKind::Max> itemAry;
    std::shared_ptr<UIMenuButton> uiRegistButton, uiDeleteButton, uiBackButton;
    engine::Ref<LegacyUIInputView> inputView;
    std::shared_ptr<UIPopupWindow> uiPopupWindow; // the open dialog, or null
    std::function<void()> popupPushAct;
};

} // namespace game
