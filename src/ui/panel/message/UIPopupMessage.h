#pragma once

#include "engine/math/Vector.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>

namespace engine {
class Camera;
} // namespace engine

namespace game {

class Character;
class UIIconPushButton;
class UIMenuButton;
class UIMessageWindow;
class UIWrapButton;
class UIWrapImage;
struct UIImageData;

// A speech balloon that follows the speaker's head. It closes when tapped or answered, after a timeout, or when the
// speaker is removed. UIPopupMessageManager owns all balloons. To use one, set its content, resume it, and call
// setStartPosition.
class UIPopupMessage : public UIBase {
public:
    enum class MESSAGE_TYPE : std::int32_t {
        DEFAULT = 0,                 // a player's chat message
        NPC_TALK = 1,                // speech of an NPC; can contain ruby text
        TUTORIAL = 2,                // an explanation without a speaker, at a fixed position; can contain ruby text
        PARTNER_TALK = 3,            // speech of the partner; can have choices
        PARTNER_TALK_QUEST_MENU = 4, // speech of the partner, at a fixed position; can have choices
    };
    // The situation in which the text is shown. The balloon only passes it to the close callback, in CloseEventArgs.
    enum class SPEAKER_MODE : std::int32_t {
        NONE = 0,
        MAP_FIELD_SPEAKER = 1,
        QUEST_FIELD_SPEAKER = 2,
        QUEST_FIELD_NONSPEAKER = 3,
        QUEST_BATTLE_SPEAKER = 4,
        QUEST_BATTLE_NONSPEAKER = 5,
    };
    struct CloseEventArgs {
        SPEAKER_MODE speakerMode = SPEAKER_MODE::NONE;
        std::int32_t questId = 0;
        std::int32_t speakerId = 0;
    };
    using TalkCallback = std::function<void(std::int32_t answer)>;
    using CloseCallback = std::function<void(const CloseEventArgs&)>;
    using CharacterPtr = std::shared_ptr<Character>;

    static constexpr std::int32_t ANSOR_MAX = 4, ANSOR_WIDTH = 200, ANSOR_HEIGHT = 64;

    UIPopupMessage(UICanvas& canvas, MESSAGE_TYPE type) : UIBase(canvas), messageType(type) {}

    void setMessage(std::string_view text); // wraps the text, and shows it letter by letter
    void setQuestFieldMessage(std::string_view text);
    void setStamp(const UIImageData* imageData); // shows a stamp instead of a text; null: no stamp
    void clearChoices();
    void setChoice(std::int32_t index, std::string_view msg); // call this in ascending order of `index`
    void setAutoCloseTime(float seconds) { autoCloseTime = seconds; }
    void setCharacter(CharacterPtr speaker) { speakingCharacter = std::move(speaker); }
    const CharacterPtr& getCharacter() const { return speakingCharacter; }
    void setCloseEventArgs(const CloseEventArgs& args) { closeEventArgs = args; }
    void setChoiceCallBack(TalkCallback callback) { choiceCallback = std::move(callback); }
    void setCloseCallBack(CloseCallback callback) { closeCallback = std::move(callback); } // not called by setSuspend
    void setStartPosition();                                                               // call this after resume

    // Returns whether a tap at this position hits the balloon. If so, the balloon closes.
    bool takeTap(engine::Vector2 screen, const engine::Camera* camera);

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void CalledChangedScreenSize() override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    template <class T>
    std::shared_ptr<T> addLater(std::shared_ptr<T> element);
    bool hasAnswers() const;
    void setWindowBackGround();
    void showBody();
    bool isClosed();
    bool isAnswered();
    void setPositionByCharacter();
    void locateFixed();
    void locateObjects();

    std::shared_ptr<UIMessageWindow> uiMessageWindow;
    std::shared_ptr<UIWrapImage> uiImageStamp;
    bool drawStamp = false;
    CharacterPtr speakingCharacter;
    CloseEventArgs closeEventArgs;
    float autoCloseTime = -1; // time in seconds until the balloon closes; 0 or less: unlimited
    MESSAGE_TYPE messageType;
    std::shared_ptr<UIIconPushButton> uiIconPushButton;
    std::shared_ptr<UIWrapButton> uiButton; // touch area that covers the whole balloon
    bool buttonPush = false;
    PressListener listener{PressListener::Kind::Note}; // only opened for type TUTORIAL, while the balloon is visible
    std::int32_t choiceNum = 0;
    std::array<std::shared_ptr<UIMenuButton>, ANSOR_MAX> uiChoiceButton;
    TalkCallback choiceCallback;
    CloseCallback closeCallback;
};

} // namespace game
