#pragma once

#include "sandbox/battle/Battle.h"

/// Battles in the words of the game protocol.
namespace sandbox::wire {

engine::Value toValue(const Action& action);
/// An entry for each event: `ak_list` with what is done, `df_list` with what comes of it.
engine::Value toValue(const std::vector<Event>& events);
/// A participant with his hero and pet.
engine::Value participant(const Battle& battle, const Participant& participant);
/// The participants of one side, or of both.
engine::Value participants(const Battle& battle, std::optional<Side> side = {});
/// What a participant holds, and whose turn it is.
engine::Value cards(const Battle& battle, const Participant& participant);
engine::Value cards(const Battle& battle, std::optional<Side> side = {});
/// What the message that opens a battle tells of its participants and their cards.
engine::Value opening(const Battle& battle);
/// Everybody on the field joining it: all in one entry, which is shown as an entrance, or as they stand, with their
/// statuses.
engine::Value entrance(const Battle& battle);
engine::Value standing(const Battle& battle);

}
