/*
 * Wraps one optional dialog as a scene. Update needs a dialog, so it may run only between
 * StartForFollower and Destroy; without a dialog, the scene counts as finished.
 */
#pragma once

#include "core/state/IScene.h"
#include "menus/MenuDialog.h"

#include <optional>

namespace game {

struct CommunityFollowerInfo;

// Notifies the player of new followers.
class CommunityConfirm final : public IScene {
public:
    void StartForFollower(const FieldContext& context, const CommunityFollowerInfo& follower);

    void Destroy() override { _dialog.reset(); }
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return !_dialog || !_dialog->IsOpen(); }

private:
    std::optional<MenuDialog> _dialog;
};

} // namespace game
