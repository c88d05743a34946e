/*
 * Keeps the menu in an optional that is empty before Start and after Destroy, which IsFinished
 * reports as finished; in between, updates and server events pass straight to the menu, which
 * decides when it is done.
 */
#pragma once

#include "core/state/IScene.h"
#include "menus/guildlife/BondAutoRecruitmentMenu.h"

#include <optional>

namespace game {

// The guild search as a field menu, opened by scripts.
class BondAutoRecruitmentMenuMain final : public IScene, public MenuEventReceiver {
public:
    void Start(const FieldContext& fieldContext) { _menu.emplace(fieldContext, nullptr).Start(); }

    void Destroy() override { _menu.reset(); }
    void Update() override { _menu->Update(); }
    bool IsFinished() override { return !_menu || _menu->IsFinished(); }

private:
    void OnRecvEvent(const EventPacketBase& event) override { _menu->OnRecvEvent(event); }

    std::optional<BondAutoRecruitmentMenu> _menu;
};

} // namespace game
