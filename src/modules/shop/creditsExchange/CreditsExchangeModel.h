#pragma once

#include "server/ServerModel.h"

namespace game {

/// A card of the machine.
struct CreditsExchangeCardVO : Record {
    std::int32_t cid;
    /// 0 until it was drawn.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(CreditsExchangeCardVO, (Record), (cid, flag))

struct PointInfoVO : Record {
    std::int32_t cur_point;
    std::int32_t reduce;
};
BOOST_DESCRIBE_STRUCT(PointInfoVO, (Record), (cur_point, reduce))

struct CreditsExchangeVO : Record {
    Ref<Array> pointChangeCardVO;
    Ref<PointInfoVO> pointInfoVO;
    std::int32_t remain;
};
BOOST_DESCRIBE_STRUCT(CreditsExchangeVO, (Record), (pointChangeCardVO, pointInfoVO, remain))

struct DrawnCardVO : Record {
    std::int32_t cid;
};
BOOST_DESCRIBE_STRUCT(DrawnCardVO, (Record), (cid))

/// Cards for points.
///
/// Services: "openChange", and "changeCard" to draw. Events: "OpenChangeReturn" when the numbers are known anew,
/// "ChangeCardReturn" with the number of the card drawn.
class CreditsExchangeModel : public ServerModel {
public:
    void initialize() override;

    /// The player's points, and how many a draw takes.
    std::int32_t curPoint() const { return _points->cur_point; }
    std::int32_t reduce() const { return _points->reduce; }
    /// Draws until a sure top card.
    std::int32_t remain() const { return _remain; }
    /// Everything that the machine holds, what was drawn included.
    const std::vector<Ref<CreditsExchangeCardVO>>& arrChangeCard() const { return _arrChangeCard; }

private:
    void onOpened(const Value& reply);
    void onDrawn(const Ref<DrawnCardVO>& reply, const Value& sent);

    Ref<PointInfoVO> _points = make<PointInfoVO>();
    std::int32_t _remain = 0;
    std::vector<Ref<CreditsExchangeCardVO>> _arrChangeCard;
};

}
