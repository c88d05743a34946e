/*
 * Chooses which topic page to open, and later turns the link chosen on a closed page into a
 * transition of the field. ShowTopics opens at most one page per call. The two update functions
 * take the stored result out of its member and leave an empty one behind, so a link acts once even
 * if they are called again. Success is judged by comparing the field's state before and after, so
 * a transition that leaves the state as it was counts as nothing opened.
 */
#include "field/FieldNews.h"

#include "data/master/event/MasterCampaignData.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuTypes.h"
#include "menus/quest/QuestMenuStartInfo.h"
#include "menus/webshop/WebShopMenuStartParameter.h"

#include <utility>

namespace game {

FieldNews::FieldNews(FieldMain& field)
    : topicRequests(*field.fieldContext.authenticate, *field.fieldContext.gameConfigData, *field.fieldContext.saveData),
      _field(field) {}

// Shows news or a campaign, unless the player is waiting in matchmaking. Returns whether it has opened one.
bool FieldNews::ShowTopics() {
    if (_field.others->IsGroupFinderMatching() || _field.others->matchingInfo.IsMatching())
        return false;
    const FieldState before = _field.GetState();
    SaveData& saveData = *_field.fieldContext.saveData;
    // The order of the branches is the priority: comeback campaign, web news, in-game topics. The
    // first list that needs showing is the one that decides. If it is the comeback list but no
    // comeback campaign is there, nothing opens in this call and the other lists aren't tried.
    if (saveData.comebackTopicList.NeedsShowTopic()) {
        if (topicRequests.HasComebackCampaign())
            _field.sceneDirector.TransitionComebackCampaign();
    } else if (saveData.webTopicList.NeedsShowTopic()) {
        if (topicRequests.HasNews())
            _field.sceneDirector.TransitionAdvertising();
    } else if (saveData.ingameTopicList.NeedsShowTopic()) {
        _field.sceneDirector.TransitionInGameAdvertising();
    }
    return _field.GetState() != before;
}

// If the player has left the news by tapping a banner, opens the banner's target. Returns whether the field's state has
// changed.
bool FieldNews::UpdateAdvertisingTransition() {
    const FieldState before = _field.GetState();
    const auto openShop = [this](WebShopBootType page) { _field.sceneDirector.TransitionWebShopMode(false, page, 0); };
    // The query is taken out even for links that don't use it, so that an old query can't end up
    // with a later link.
    const std::string query = std::exchange(advertisingQuery, {});
    switch (std::exchange(advertisingResult, AdvertisingResultType::NONE)) {
        case AdvertisingResultType::GACHA:
            openShop(WebShopBootType::Gacha);
            break;
        case AdvertisingResultType::GEM:
            openShop(WebShopBootType::GemShop);
            break;
        case AdvertisingResultType::CHANGE:
            openShop(WebShopBootType::Change);
            break;
        case AdvertisingResultType::GOODS:
            openShop(WebShopBootType::Shop);
            break;
        case AdvertisingResultType::SHOP_MENU:
            _field.CloseSidePanel();
            _field.sceneDirector.TransitionWebShopModeWithParam(false, WebShopMenuStartParameter::InitByQuery(query));
            break;
        case AdvertisingResultType::PRESENT:
            _field.sceneDirector.TransitionPresentBoxMenuMode(false);
            break;
        case AdvertisingResultType::NAVI_MENU:
            // Without a partner in the party the link is already used up at this point, so it is
            // dropped and not kept for later.
            if (_field.fieldContext.saveData->IsPartyMember(_field.fieldContext.saveData->GetPartner().id))
                _field.sceneDirector.TransitionQuestMenuModeWithParam(QuestMenuStartInfo::InitByQuery(query));
            break;
        case AdvertisingResultType::COURSE_MENU:
            // This goes through the HUD and not the scene director, so the function returns true
            // here only if opening the menu also changes the field's state.
            _field.uiField->uiSideMenus->OpenCourseMenu();
            break;
        default:
            break;
    }
    return _field.GetState() != before;
}

// Navigates to the location of the chosen campaign. The partner leads the way, so this does nothing without one.
bool FieldNews::UpdateCampaignTransition() {
    const FieldState before = _field.GetState();
    // Taken out before the checks, so a campaign chosen without a partner is forgotten and doesn't
    // start once a partner joins.
    const CampaignMenuResult campaign = std::exchange(campaignResult, {});
    if (campaign.resultCategory == CampaignCategory::None ||
        !_field.fieldContext.saveData->IsPartyMember(_field.fieldContext.saveData->GetPartner().id))
        return false;
    // One category leads to the blacksmith; the others share the quest menu, which gets the
    // category and its argument to find the right entry.
    if (campaign.resultCategory == CampaignCategory::EquipBuildUpProbUp)
        _field.sceneDirector.TransitionBlacksmithMode(false, BlackSmithBootType::BuildUp);
    else
        _field.sceneDirector.TransitionQuestMenuModeWithParam(
            QuestMenuStartInfo::InitForCampaignCategory(campaign.resultCategory, campaign.resultTransitionArgs1));
    return _field.GetState() != before;
}

} // namespace game
