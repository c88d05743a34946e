#pragma once

#include "menus/status/profile/UIProfileItem.h"
#include "menus/status/profile/UIProfilePage.h"
#include "ui/widgets/list/LegacyUISimpleListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <vector>

namespace game {

enum class CostIconType : std::int32_t;

// The profile page of a character. The player's page has a title, wallets and an editable comment; the partner's page
// shows the partner's affection for the player.
class UIProfileMenu final : public UIProfilePage, private LegacyUITableViewListener {
public:
    UIProfileMenu(engine::RectTransform& parent, const StatusMenuContext& context);

    void Destroy() override;
    void SetSize(float width, float height) override;
    void SetEnableControl(bool enabled) override { _scrollArea.SetEnableControl(enabled); }
    void SetStatus() override;
    void Update() override { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    // These return true only once for each push.
    bool GetPushedEditMoodButton();
    bool GetPushedJobButton();
    bool GetPushedTrophyButton();

private:
    enum ItemType : std::size_t {
        Name,
        Id,
        Trophy,
        TotalPower,
        Job,
        Level,
        Exp,
        NextExp,
        Bond,
        Favorability,
        Like,
        CasinoMedal,
    };

    void CreateItem(std::int32_t name, float width, engine::Vector2 offset, engine::TextAnchor alignment);
    void AddIcon(ItemType type, CostIconType icon);
    CustomText& CreateLabel(std::int32_t name);
    void SetMapId(std::int32_t mapId);
    void LocateObjects(bool isPlayer);

    void UpdateItem(std::int32_t /*viewIndex*/, std::int32_t /*dataIndex*/) override {}
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    LegacyUISimpleListBase _scrollArea;
    std::vector<UIProfileItem> _items; // by ItemType
    LegacyUIRawImage _homePointImage, _moodImage, _editImage;
    LegacyUIRawImage _jobArea, _trophyArea, _editArea; // areas that can be tapped
    engine::Ref<CustomText> _homePointText, _moodNameText, _moodText;
    bool _editMoodButtonPushed = false, _jobButtonPushed = false, _trophyButtonPushed = false;
};

} // namespace game
