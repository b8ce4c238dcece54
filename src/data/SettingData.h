#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// What the player has set on this device.
struct SettingData : Record {
    bool isShowCardMove;
    bool isShowBattleGrid;
    bool isShowTearEffect;
    /// The server's invitation flag less 1.
    std::int32_t isShowInviteEffect;
    std::int32_t isMusic;
    std::int32_t isEffect;
    /// The batch switch of the dissolve screen.
    bool isBatch;
    /// The server is chosen automatically.
    bool isSelectedChannel;
    /// Above 0 when an account of the micro-blog service is bound.
    std::int32_t isBindingMicroBlog;
    std::int32_t isBindingMicroBlogTencent;
    bool isAssistant;

    /// Reads what was stored, and the defaults for the rest.
    void load();
    /// Changes a setting by its name, for good. False when it could not be written and ends with the program.
    bool store(std::string_view field, const Value& value);
};
BOOST_DESCRIBE_STRUCT(SettingData, (Record),
                      (isShowCardMove, isShowBattleGrid, isShowTearEffect, isShowInviteEffect, isMusic, isEffect,
                       isBatch, isSelectedChannel, isBindingMicroBlog, isBindingMicroBlogTencent, isAssistant))

}
