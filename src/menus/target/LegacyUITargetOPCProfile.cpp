#include "menus/target/LegacyUITargetOPCProfile.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

constexpr float cardLeft = 72, cardRight = 336, cardTop = -92, cardRow = -62;

} // namespace

LegacyUITargetOPCProfile::LegacyUITargetOPCProfile(const FieldContext& context, const TargetOPCData& data)
    : _context(context),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), "CharacterMenu", 48,
              *context.uiCreator) {
    using No = StatusMenuMsgNo;
    const JobData* const job = context.masterDatas->masterJobData->GetById(data.jobId);
    const std::string& unknown = context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_UNKNOWN_NAME);
    const auto getNumber = [&](std::int32_t number) { return number < 1 ? unknown : std::to_string(number); };
    _window.frame.SetName(context.messageResource->statusMenuMessage.GetMessage(No::STATUS_WINDOW_TAB_PROFILE));
    AddItem(No::PROFILE_MENU_NAME, data.name, {cardLeft, cardTop}, 170, false);
    AddItem(No::PROFILE_MENU_ID, getNumber(data.id), {cardRight, cardTop}, 160, false);
    AddItem(No::PROFILE_MENU_TOTAL_POWER,
            data.totalPower < 1 ? unknown : TextUtil::GetNumberTextWithComma(data.totalPower),
            {cardLeft, cardTop + cardRow}, 170, true);
    AddItem(No::PROFILE_MENU_JOB, job ? job->jobName : unknown, {cardLeft, cardTop + 2 * cardRow}, 170, false);
    AddItem(No::PROFILE_MENU_LEVEL, getNumber(data.level), {cardRight, cardTop + 2 * cardRow}, 160, true);
    AddItem(No::PROFILE_MENU_BOND, data.bondName, {cardLeft, cardTop + 3 * cardRow}, 170, false);
    AddMood(data.mood);
}

void LegacyUITargetOPCProfile::AddItem(std::int32_t name, const std::string& value, engine::Vector2 position,
                                       float width, bool isNumber) {
    UIProfileItem item(_window.GetTransform(), *_context.uiCreator);
    item.SetName(_context.messageResource->statusMenuMessage.GetMessage(name));
    item.SetBaseWidth(width);
    item.SetBaseOffset(30 + width / 2, 0);
    item.SetAlignment(isNumber ? engine::TextAnchor::MiddleRight : engine::TextAnchor::MiddleCenter);
    item.SetValue(value);
    item.SetPosition2(position.x, position.y);
}

void LegacyUITargetOPCProfile::AddMood(const std::string& mood) {
    constexpr engine::Vector2 size{465, 110}, margin{26, 24};
    const float top = cardTop + 4 * cardRow;
    CustomText& label = StatusMenuParts::CreateText(_window.GetTransform(),
                                                    {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                     .position = {38, top},
                                                     .size = {200, 22},
                                                     .alignment = engine::TextAnchor::MiddleLeft,
                                                     .fontSize = 20},
                                                    *_context.uiCreator);
    label.SetText(_context.messageResource->statusMenuMessage.GetMessage(StatusMenuMsgNo::PROFILE_MENU_COMMENT));
    LegacyUIRawImage box = StatusMenuParts::CreateImage(StatusMenuParts::ImageType::NinePatch, _window.GetTransform(),
                                                        StatusMenuParts::Field, *_context.uiCreator);
    box.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    box.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    box.SetSize(size.x, size.y);
    box.SetPosition(280, top - 22 - size.y / 2);
    CustomText& text = StatusMenuParts::CreateText(box.GetRectTransform(),
                                                   {.position = {-(size.x - margin.x) / 2, (size.y - margin.y) / 2},
                                                    .size = size - margin,
                                                    .alignment = engine::TextAnchor::UpperLeft,
                                                    .fontSize = 20},
                                                   *_context.uiCreator);
    text.SetText(mood);
    CustomTextExtension::FitScaleByTextSize(text, size - margin);
}

} // namespace game
