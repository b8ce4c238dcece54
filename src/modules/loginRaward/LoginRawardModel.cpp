/*
 * Turns the server's rows of login rewards into a week of days, and marks a day as collected when
 * its reward has been given. onWeek builds the week anew from each accepted reply and then raises
 * "openLoginRawardResult". Days count from 1 in messages and from 0 in the week.
 */
#include "modules/loginRaward/LoginRawardModel.h"

#include "server/MessageTypes.h"

namespace game {

namespace {

Ref<BaseAwardData> awardOf(const LoginRawardVo& row) {
    const auto award = make<BaseAwardData>();
    award->type = row.type == "2" ? "card" : row.type == "3" ? "item" : row.type;
    // Where the type was renamed above, "2" to "card" or "3" to "item", the id comes from item_id;
    // other types keep the row's own id.
    award->id = award->type == row.type ? row.id : row.item_id;
    award->num = row.item_num;
    return award;
}

}

void LoginRawardModel::initialize() {
    addService("openLoginRawardService", LoginRawardCmd::LOGIN_AWARD_INFO, &LoginRawardModel::onWeek);
    addService("giveLoginRawardService", LoginRawardCmd::LOGIN_AWARD_GIVE, &LoginRawardModel::onCollected,
               {.success = Success::AnyResult, .onceEach = "openLoginRawardService"});
}

void LoginRawardModel::onWeek(const Value& reply) {
    if (!isAgreed(reply, Success::AnyResult))
        return;
    _week = {};
    const Value& rows = reply["loginAwardVO"];
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const Ref<LoginRawardVo> row = toRecord<LoginRawardVo>(rows[i]);
        // A day outside the week would index past the array, so its row is left out.
        if (!row || row->day < 1 || row->day > static_cast<std::int32_t>(_week.days.size()))
            continue;
        LoginDay& day = _week.days[static_cast<std::size_t>(row->day - 1)];
        // Several rows may share a day: each adds a reward, and the first one sets the flag.
        if (day.rewards.empty())
            day.flag = row->flag;
        day.rewards.emplace_back(awardOf(*row));
    }
    _week.today = reply["curDay"].toInt() - 1;
    _week.isFirst = ActionResult::headOf(reply)->cold_time == 1;
    dispatchEventWith("openLoginRawardResult");
}

void LoginRawardModel::onCollected(const Ref<ActionResult>& reply, const Value& sent) {
    _week.days.at(static_cast<std::size_t>(sent["day"].toInt() - 1)).flag = LoginDay::Collected;
    showMessage(*reply);
}

}
