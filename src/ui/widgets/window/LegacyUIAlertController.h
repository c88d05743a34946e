#pragma once

#include "ui/widgets/animation/LegacyUIAnimationGroup.h"
#include "ui/widgets/window/LegacyUIAlert.h"

namespace engine {
class RawImage;
}

namespace game {

class LegacyUICanvasAutorotation;

// An alert above a darkened screen, from the template "ui/000alert". It blocks all touches to everything below, and
// keeps the focus until it is hidden. Without buttons, it asks the player to wait.
//
//     _alert->SetNoYes("Use this name?", "No", [this] { _alert->Hide(); }, "Yes", [this] { Save(); });
//     _alert->Show();
class LegacyUIAlertController final : public engine::Component {
public:
    using Callback = std::function<void()>;
    Callback didHide;

    void SetTitle(std::string_view title) { _alert->SetTitle(title); }
    void AddAction(LegacyUIAlertAction action, engine::Color color = LegacyUIAlert::actionColor) {
        _alert->AddAction(std::move(action), color);
    }
    void RemoveActoinAll() { _alert->RemoveActoinAll(); }
    void SetOK(std::string_view title, std::string_view okTitle, Callback okAction);
    void SetNoYes(std::string_view title, std::string_view noTitle, Callback noAction, std::string_view yesTitle,
                  Callback yesAction);

    void Show(float delay = 0); // `delay`: seconds until the alert appears
    void Hide();
    bool HasFocus() const;
    void Resize(const LegacyUICanvasAutorotation& canvas); // call this again when the canvas is resized

    void OnWake() override;
    void OnUpdate() override { _uiAnimationGroup.Update(); }

private:
    static constexpr float FadeDuration = 0.2f;
    static constexpr engine::Color FadeColor{0, 0, 0, 0.5f};

    engine::Ref<LegacyUIAlert> _alert;
    engine::Ref<engine::RawImage> _fade;
    LegacyUIAnimationGroup _uiAnimationGroup;
};

} // namespace game
