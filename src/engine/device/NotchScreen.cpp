/*
 * Hands the listener on to Screen, which holds it from Open until Close. Call Close before
 * anything the listener refers to is destroyed.
 */
#include "engine/device/NotchScreen.h"

#include "engine/app/Screen.h"

namespace engine {
namespace {

class DesktopNotchScreen final : public NotchScreen {
public:
    void Open(Listener listener) override { Screen::SetInsetsListener(std::move(listener)); }
    void SetCutoutMode(bool) override {} // a window has no cutouts
    void Close() override { Screen::SetInsetsListener(nullptr); }
};

} // namespace

std::unique_ptr<NotchScreen> NotchScreen::CreateForDesktop() { return std::make_unique<DesktopNotchScreen>(); }

} // namespace engine
