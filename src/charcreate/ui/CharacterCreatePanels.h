#pragma once

#include "charcreate/CharacterCreateModes.h"
#include "charcreate/ui/widgets/CharacterCreateUIAnimationList.h"
#include "engine/math/Vector.h"

#include <functional>
#include <string>

namespace game {

class CharacterCreateMenuUI;
class LegacyUIAnimationGroup;
class LegacyUIView;
class Message;

// Moves the panels of the creation screen in and out, and shows the title and the help of its pages. What moves takes
// no touches. A panel that comes in goes to its root position.
class CharacterCreatePanels {
public:
    // All arguments belong to the caller, who also updates `animations`. The panels use ids from 3 on.
    CharacterCreatePanels(CharacterCreateMenuUI& menuUI, LegacyUIAnimationGroup& animations, const Message& message)
        : _menuUI(menuUI), _animations(animations), _message(message) {}

    std::function<void()> viewShown; // called when a panel has come in

    void InView(LegacyUIView& view, bool quick, engine::Vector2 offset);
    void OutView(LegacyUIView& view, bool quick, engine::Vector2 offset);
    void InRightPanel(LegacyUIView& view, bool quick = false);
    void OutRightPanel(LegacyUIView& view, bool quick = false);
    void InLeftPanel(LegacyUIView& view);
    void OutLeftPanel(LegacyUIView& view);
    void InCursor(LegacyUIView& view); // fades, if it isn't there yet
    void OutCursor(LegacyUIView& view);
    void InPageDot();
    bool IsMoving(const LegacyUIView& view) const;

    void SetNextTitle(CharacterCreateMode mode, CharacterCreateMode previous, CharacterCreateMode next);
    const std::string& GetTitleMessage(CharacterCreateMode mode) const; // empty for None
    const std::string& GetHelpMessage(CharacterCreateMode mode) const;
    // Two lines of help take turns: the one leaves while the other comes.
    void SetNextHelp(const std::string& message);
    void InHelp(bool quick);
    void OutHelp(bool quick);

private:
    CharacterCreateMenuUI& _menuUI;
    LegacyUIAnimationGroup& _animations;
    const Message& _message;
    CharacterCreateUIAnimationList _animationList{3};
    std::size_t _helpIndex = 0;
};

} // namespace game
