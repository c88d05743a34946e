/*
 * Sends the changed settings to the server as one message and then forgets that they were changed;
 * if a condition for sending isn't met, they stay marked for a later call.
 */
#include "menus/config/ServerSettings.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/SortIdMessages.h"

#include <utility>
#include <vector>

namespace game {

void ServerSettings::SendChanges(const FieldContext& context) {
    ConfigData& config = context.saveData->configData;
    if (!context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::SaveSystemConfigDataVer) ||
        !config.HasChangedServerConfigData() || context.field->GetState() == FieldState::Release ||
        context.field->netField->ErrorHasOccurred()) // without a connection, the changes are sent next time
        return;
    std::vector<SystemConfigDataParameter> changes;
    for (const auto& [key, value] : config.GetChangedServerConfigData()) {
        SystemConfigDataParameter& change = changes.emplace_back();
        // The message carries plain integers, so the numeric values of the keys are part of the
        // protocol.
        change.configKey = static_cast<std::int32_t>(key);
        change.configValue = value;
    }
    context.sendBuffer->SendSetSystemConfigData(std::move(changes));
    // Without this, the next call would send the same changes again. It must come after the loop,
    // which still reads them.
    config.ClearChangedServerConfigData();
}

} // namespace game
