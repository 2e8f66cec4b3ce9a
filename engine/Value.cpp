/*
 * Converts between text and numbers, and keeps the objects of arrays and dictionaries. The free
 * readers go through a dynamic_cast to Value, so a null element and one of another kind both end
 * in the caller's fallback. A dictionary holds its entries in order of insertion, with an index
 * from key to position; removal leaves an entry with a null value behind until compact() drops it
 * and renumbers the index.
 */
#include "engine/Value.h"

#include <algorithm>
#include <charconv>
#include <system_error>

namespace engine {

namespace {

// 2 to the power of 63, exact as a double. The largest int64_t is not, so the upper bound in cut()
// excludes the limit itself.
constexpr double int64Limit = 9223372036854775808.0;

// The whole text as one number, or nothing.
template <class T> std::optional<T> parse(std::string_view text) {
    // from_chars accepts a minus sign but no plus.
    if (text.starts_with('+')) text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

std::optional<int64_t> cut(double value) {
    // Written as a negation so that NaN, which fails every comparison, is turned away too. Casting
    // a double outside the range would be undefined.
    if (!(value >= -int64Limit && value < int64Limit)) return std::nullopt;
    return int64_t(value);
}

}

std::optional<int64_t> String::toInteger() const {
    // Whole numbers go first because a double can't hold every 64-bit integer. "2.7" leaves ".7"
    // unread here, so it is parsed as a double and cut to 2.
    if (const auto whole = parse<int64_t>(text)) return whole;
    const auto fraction = toDouble();
    return fraction ? cut(*fraction) : std::nullopt;
}

std::optional<double> String::toDouble() const { return parse<double>(text); }

std::optional<int64_t> Double::toInteger() const { return cut(value); }

std::string Double::toText() const {
    const auto whole = toInteger();
    // 3.0 becomes "3", while 2.5 is cut to 2, differs, and gets the shortest text that reads back
    // as the same double.
    if (whole && double(*whole) == value) return std::to_string(*whole);
    char text[32];
    const auto end = std::to_chars(text, text + sizeof(text), value).ptr;
    return std::string(text, end);
}

int64_t toInt64(const Ref* element, int64_t missing) {
    const auto* value = dynamic_cast<const Value*>(element);
    return value ? value->toInteger().value_or(missing) : missing;
}

int toInt(const Ref* element, int missing) {
    const int64_t value = toInt64(element, missing);
    // A value that doesn't survive the narrowing is out of range: 4294967297 would become 1.
    return value == int32_t(value) ? int(value) : missing;
}

double toDouble(const Ref* element, double missing) {
    const auto* value = dynamic_cast<const Value*>(element);
    return value ? value->toDouble().value_or(missing) : missing;
}

std::string toText(const Ref* element, std::string_view missing) {
    const auto* value = dynamic_cast<const Value*>(element);
    return value ? value->toText() : std::string(missing);
}

// ---- Array

Ptr<Array> Array::create(std::initializer_list<Element> elements) {
    Ptr<Array> array = create();
    for (const Element& element : elements) array->append(element);
    return array;
}

Ref* Array::at(int index) const { return index >= 0 && index < count() ? elements[index].get() : nullptr; }
Dictionary* Array::getDictionary(int index) const { return at<Dictionary>(index); }

void Array::replace(int index, const Ptr<Ref>& element) {
    if (index >= 0 && index < count()) elements[index] = element;
}

void Array::removeAt(int index) {
    if (index < 0 || index >= count()) return;
    const Ptr<Ref> removed = elements[index];    // its destructor may look at this list
    elements.erase(elements.begin() + index);
}

void Array::remove(const Ref* element) { removeAt(indexOf(element)); }

int Array::indexOf(const Ref* element) const {
    const auto place = std::find(elements.begin(), elements.end(), element);
    return place == elements.end() ? -1 : int(place - elements.begin());
}

void Array::sort(const std::function<bool(Ref* a, Ref* b)>& before) {
    std::stable_sort(elements.begin(), elements.end(),
                     [&before](const Ptr<Ref>& a, const Ptr<Ref>& b) { return before(a.get(), b.get()); });
}

// ---- Dictionary

Ptr<Dictionary> Dictionary::create(std::initializer_list<Pair> pairs) {
    Ptr<Dictionary> dictionary = create();
    for (const Pair& pair : pairs) dictionary->set(pair.key, pair.value);
    return dictionary;
}

Ref* Dictionary::at(std::string_view key) const {
    const auto place = index.find(std::string(key));
    return place == index.end() ? nullptr : entries[place->second].value.get();
}

void Dictionary::set(std::string_view key, const Element& value) {
    // Copied first, since the key may point into an entry that remove() destroys by compacting.
    std::string name(key);
    remove(name);
    if (!value) return;
    // The position that the next line fills. It must be read after remove(), which can shorten the
    // list.
    index[name] = entries.size();
    entries.push_back({std::move(name), value});
}

void Dictionary::remove(std::string_view key) {
    const auto place = index.find(std::string(key));
    if (place == index.end()) return;
    // Held until the method returns, so the object's destructor finds the index already up to
    // date.
    const Ptr<Ref> removed = std::exchange(entries[place->second].value, nullptr);
    index.erase(place);
    // Compacts once the removed entries outnumber the live ones by more than 8: with 10 keys left,
    // at 29 entries. This keeps the cost of renumbering rare.
    if (entries.size() > 2 * index.size() + 8) compact();
}

void Dictionary::removeAll() {
    // Both members are empty before the old objects are released at the end of the scope.
    index.clear();
    const std::vector<Entry> removed = std::exchange(entries, {});
}

void Dictionary::compact() {
    std::erase_if(entries, [](const Entry& entry) { return !entry.value; });
    for (size_t i = 0; i < entries.size(); ++i) index[entries[i].key] = i;
}

std::vector<std::string> Dictionary::keys() const {
    std::vector<std::string> keys;
    for (const Entry& entry : entries) {
        if (entry.value) keys.push_back(entry.key);
    }
    return keys;
}

std::vector<Ptr<Ref>> Dictionary::values() const {
    std::vector<Ptr<Ref>> values;
    for (const Entry& entry : entries) {
        if (entry.value) values.push_back(entry.value);
    }
    return values;
}

}
