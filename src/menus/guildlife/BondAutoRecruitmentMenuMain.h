#pragma once

#include "core/state/IScene.h"
#include "menus/guildlife/BondAutoRecruitmentMenu.h"

#include <optional>

namespace game {

// The search for a guild as a menu of the field, which scripts open.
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
