#include "game/kit/texts/SmartTextField.h"

#include "game/kit/views/Transform.h"

namespace game {

namespace {

constexpr double LEAST_PROPORTIONS = 0.4;
constexpr double FIRST_BOX = 100;
constexpr Property NUMBER = property<&SmartTextField::number, &SmartTextField::setNumber>();

}  // namespace

SmartTextField::SmartTextField(std::string_view text, const TextFormat& format, TextOptions options)
    : _front(make<TextField>(text, format)), _isWrapped(options.wordWrap) {}

void SmartTextField::build() {
    Group::build();
    _front->setTouchable(false);
    if (_isWrapped)
        applyWordWrap(FIRST_BOX, FIRST_BOX);
    else
        _front->alignPivot(_front->format().horizontal, Align::START);
    addChild(_front);
}

void SmartTextField::setText(std::string_view text) {
    _front->setText(text);
    if (_back) _back->setText(text);
    fit();
    if (!_isWrapped) stayAligned();
}

void SmartTextField::setFont(std::string_view font) {
    changeFormat([font](TextFormat& format) { format.font = font; });
}
void SmartTextField::setFontSize(double size) {
    changeFormat([size](TextFormat& format) { format.size = size; });
}
void SmartTextField::setLeading(int leading) {
    changeFormat([leading](TextFormat& format) { format.leading = leading; });
}
void SmartTextField::changeFormat(const std::function<void(TextFormat&)>& change) {
    for (TextField* field : {_front.get(), _back.get()}) {
        if (!field) continue;
        TextFormat format = field->format();
        change(format);
        field->setFormat(format);
    }
}

SmartTextField* SmartTextField::applyShadow(const TextShadow& shadow) {
    _shadow = shadow;
    if (!_back) {
        _back = make<TextField>(text(), _front->format());
        _back->setTouchable(false);
        _back->setPivot(_front->pivotX(), _front->pivotY());
        addChildAt(_back, childIndex(_front));
        if (_isWrapped) fitIntoBox();
    }
    _shadow.applyTo(*_back, *_front);
    return this;
}

SmartTextField* SmartTextField::applyMaxWidth(int width, double minProportions) {
    _maxWidth = width;
    _minProportions = minProportions;
    fit();
    return this;
}

void SmartTextField::fit() {
    if (_isWrapped || _maxWidth < 1) return;
    setScaleX(scaleY());
    if (width() > _maxWidth) setWidth(_maxWidth);
    const bool hasProportions = _minProportions > LEAST_PROPORTIONS && _minProportions <= 1;
    if (hasProportions && scaleX() < _minProportions * scaleY()) setScaleY(scaleX() / _minProportions);
}

SmartTextField* SmartTextField::applyWordWrap(double width, double height) {
    _isWrapped = true;
    _boxWidth = width != 0 ? width : _front->boxWidth();
    _boxHeight = height != 0 ? height : _front->boxHeight();
    wrap();
    return this;
}

SmartTextField* SmartTextField::size(double width, std::optional<double> height) {
    if (!_isWrapped) return this;
    _boxWidth = width;
    _boxHeight = height.value_or(_boxHeight);
    fitIntoBox();
    alignPrecisely();
    return this;
}

void SmartTextField::setAutoScale(bool isScaled) {
    if (!_isWrapped) throw Error("This should be used only for word wrap textfield");
    _isAutoScaled = isScaled;
    wrap();
}

void SmartTextField::wrap() {
    changeFormat([](TextFormat& format) { format.vertical = Align::START; });
    fitIntoBox();
}

void SmartTextField::fitIntoBox() {
    const auto fit = _isAutoScaled ? TextField::Fit::TEXT_TO_BOX : TextField::Fit::BOX_DOWNWARDS;
    for (TextField* field : {_front.get(), _back.get()}) {
        if (!field) continue;
        field->setPivot(0, 0);
        field->wrapIn(_boxWidth, _boxHeight, fit);
    }
}

SmartTextField* SmartTextField::applyTransform(const Transform& transform) {
    Transform::set(this, transform);
    return this;
}

SmartTextField* SmartTextField::move(int x, int y) {
    setPosition(x, y);
    return this;
}

SmartTextField* SmartTextField::rotate(double degrees) {
    return applyTransform(Transform().rotateDeg(degrees));
}

void SmartTextField::alignPivot(Align horizontal, Align vertical) {
    if (_isWrapped) return alignPrecisely(horizontal, vertical);
    Group::alignPivot(horizontal, vertical);
    _pivotAlignX = horizontal;
    _pivotAlignY = vertical;
}

void SmartTextField::setPivotX(double x) {
    _pivotAlignX.reset();
    _isPrecise = false;
    Group::setPivotX(x);
}

void SmartTextField::setPivotY(double y) {
    _pivotAlignY.reset();
    _isPrecise = false;
    Group::setPivotY(y);
}

void SmartTextField::alignTextOnly(std::optional<Align> horizontal, std::optional<Align> vertical) {
    changeFormat([&](TextFormat& format) {
        format.horizontal = horizontal.value_or(format.horizontal);
        format.vertical = vertical.value_or(format.vertical);
    });
}

void SmartTextField::alignPrecisely(std::optional<Align> horizontal, std::optional<Align> vertical) {
    setPivot(0, 0);
    for (TextField* field : {_front.get(), _back.get()})
        if (field) field->setPivot(0, 0);
    _isPrecise = true;
    alignTextOnly(horizontal, vertical);
    const TextFormat& format = _front->format();
    const Rectangle letters = _front->glyphBounds();
    _front->setPosition(-_front->boxWidth() * partBefore(format.horizontal),
                        -letters.y - letters.height * partBefore(format.vertical));
    if (_back) _shadow.applyTo(*_back, *_front);
}

void SmartTextField::setNumber(double number) {
    _number = number;
    setText(join(tweenNumberPrefix, std::floor(number + 0.5), tweenNumberSuffix));
}

void SmartTextField::stayAligned() {
    if (_isPrecise) return alignPrecisely();
    for (TextField* field : {_front.get(), _back.get()})
        if (field) field->setPivotX(field->boxWidth() * partBefore(field->format().horizontal));
    const Rectangle own = bounds(this);
    if (_pivotAlignX) Group::setPivotX(own.x + own.width * partBefore(*_pivotAlignX));
    if (_pivotAlignY) Group::setPivotY(own.y + own.height * partBefore(*_pivotAlignY));
}

void SmartTextField::tweenNumber(int finalValue, double initialValue, double seconds, Clock* clock) {
    if (initialValue == finalValue) return;
    if (isCounting()) throw Error("SmartTextField number is already in tween");
    _finalNumber = finalValue;
    setNumber(initialValue);
    _count = &(clock ? clock : globalClock())
                  ->tween(this, seconds)
                  .to(NUMBER, finalValue)
                  .onComplete(on<&SmartTextField::finishCounting>(this));
}

void SmartTextField::finishCounting() {
    if (!_count) return;
    _count->leaveClock();
    _count = nullptr;
    setNumber(_finalNumber);
}

void SmartTextField::dispose() {
    finishCounting();
    Group::dispose();
}

}  // namespace game
