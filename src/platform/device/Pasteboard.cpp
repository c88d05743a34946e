/*
 * Passes text unchanged between the game and the engine's clipboard, without a copy here.
 */
#include "platform/device/Pasteboard.h"

#include "engine/device/Clipboard.h"

namespace game {

void Pasteboard::SetText(const std::string& text) { engine::Clipboard::Get().SetText(text); }
std::string Pasteboard::GetText() { return engine::Clipboard::Get().GetText(); }

} // namespace game
