#pragma once

#include "core/state/IScene.h"
#include "menus/MenuTypes.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Authenticate;
class UIWebView;
struct FieldContext;

// Shows one of the game's web pages until the player closes it. Meanwhile, connection losses aren't reported to the
// player.
class HelpMenuMain final : public IScene {
public:
    HelpMenuMain();
    ~HelpMenuMain() override;

    void Start(HelpType type, FieldContext& fieldContext, const Authenticate& authenticate);
    // Shows a page of the guide. `page`: its path on the shop's site.
    void StartGuide(std::string_view page, FieldContext& fieldContext, const Authenticate& authenticate);
    void SetTitle(std::string_view title); // overrides the page's own title

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_uiWebView; }

private:
    void CreateWebView(std::int32_t title, FieldContext& fieldContext);

    FieldContext* _fieldContext = nullptr;
    std::shared_ptr<UIWebView> _uiWebView;
};

} // namespace game
