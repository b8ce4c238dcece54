#pragma once

#include "ui/alerts/BaseAlert.h"

namespace game {

/// A message with a heading and large buttons, each of which raises an event of its own.
class LoginNoticePanel : public BaseAlert {
public:
    struct Choice {
        const char* captionKey;
        const char* style;
        const char* event;
    };
    LoginNoticePanel(const char* textKey, std::vector<Choice> choices)
        : BaseAlert(ALERT_TWO), _textKey(textKey), _choices(std::move(choices)) {}

protected:
    void initialize() override;

private:
    const char* _textKey;
    const std::vector<Choice> _choices;
};

}
