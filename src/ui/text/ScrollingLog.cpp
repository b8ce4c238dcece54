/*
 * Matches each new log against the lines already shown, then lets a timer bring in the rest. Lines
 * wait in _log from _next on, and write rebuilds the whole text.
 */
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
    _next = countShown();
    if (_next == 0) {
        _shown.clear();
        // A fresh log starts with some lines at once, up to the first empty one.
        while (_next < std::min(_log.size(), _rules.atOnce) && !_log[_next].empty())
            showNext();
        write();
    }
    _timer->start();
}

std::size_t ScrollingLog::countShown() const {
    if (_shown.empty())
        return 0;
    // Only in a full log lines move up.
    const std::size_t earliest = _log.size() < _rules.fullLog ? std::min(_next - 1, _log.size()) : 0;
    const auto newest = std::find(_log.begin() + static_cast<std::ptrdiff_t>(earliest), _log.end(), _shown.front());
    return newest == _log.end() ? 0 : static_cast<std::size_t>(newest - _log.begin()) + 1;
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
