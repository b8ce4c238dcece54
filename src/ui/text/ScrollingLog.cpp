#include "ui/text/ScrollingLog.h"

#include "core/ResourceManager.h"

namespace game {

ScrollingLog::ScrollingLog(const Rules& rules) : _rules(rules) {
    setMarkup(true);
    setFormat(textFormat(18));
}

void ScrollingLog::setLines(std::vector<std::string> newestFirst) {
    _log = std::move(newestFirst);
    std::ranges::reverse(_log);
    if (_shown.empty()) {
        while (_next < std::min(_log.size(), _rules.atOnce) && !_log[_next].empty())
            showNext();
        write();
    }
    if (_log.size() >= _rules.fullLog && !_shown.empty()) {
        const auto newest = std::ranges::find(_log, _shown.front());
        if (newest != _log.end())
            _next = static_cast<std::size_t>(newest - _log.begin()) + 1;
    }
    _timer->start();
}

void ScrollingLog::tick() {
    if (_next >= _log.size())
        return _timer->stop();
    showNext();
    write();
}

void ScrollingLog::showNext() {
    _shown.push_front(_log[_next++]);
    if (_shown.size() > _rules.kept)
        _shown.pop_back();
}

void ScrollingLog::write() {
    std::string text;
    for (const std::string& line : _shown)
        text += line + std::string(static_cast<std::size_t>(_rules.lineBreaks), '\n');
    setText(std::move(text));
}

void ScrollingLog::dispose() {
    _timer->stop();
    ScrollText::dispose();
}

}
