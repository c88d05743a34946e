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

// Opens and closes the panels of character creation with animations, and shows the title and help of each page. Panels
// ignore touches while moving. A panel opens at its root position.
class CharacterCreatePanels {
public:
    // All arguments must outlive this object. The caller updates `animations`, in which the panels use IDs from 3.
    CharacterCreatePanels(CharacterCreateMenuUI& menuUI, LegacyUIAnimationGroup& animations, const Message& message)
        : _menuUI(menuUI), _animations(animations), _message(message) {}

    std::function<void()> viewShown; // called when a panel has opened

    void InView(LegacyUIView& view, bool quick, engine::Vector2 offset);
    void OutView(LegacyUIView& view, bool quick, engine::Vector2 offset);
    void InRightPanel(LegacyUIView& view, bool quick = false);
    void OutRightPanel(LegacyUIView& view, bool quick = false);
    void InLeftPanel(LegacyUIView& view);
    void OutLeftPanel(LegacyUIView& view);
    void InCursor(LegacyUIView& view); // fades the view in, unless it is visible
    void OutCursor(LegacyUIView& view);
    void InPageDot();
    bool IsMoving(const LegacyUIView& view) const;

    void SetNextTitle(CharacterCreateMode mode, CharacterCreateMode previous, CharacterCreateMode next);
    const std::string& GetTitleMessage(CharacterCreateMode mode) const; // empty for None
    const std::string& GetHelpMessage(CharacterCreateMode mode) const;
    // Two lines of help are used alternately: one leaves while the next one enters.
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
