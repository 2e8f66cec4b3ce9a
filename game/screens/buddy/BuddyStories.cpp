/*
 * Finds the story of a companion from its attribute, rank and costume and puts its attack value
 * into the text. Attributes 0 to 3 index a table of elements, the rest are searched in a second
 * table, and a companion found in neither gets an empty string.
 */
#include "game/screens/buddy/BuddyStories.h"

#include "game/phone/Texts.h"
#include "game/server/BuddyMaster.h"

#include <algorithm>

namespace kirzo {

namespace {

using Text = const char* const*;

// The four elements, with a text for each rank and costume.
constexpr int rank4Types[] = {PLAIN, SWEETS, METAL, SUPERMETAL};
// The order has to match the rank5 texts in each element, as that of rank4Types has to match
// rank4.
constexpr int rank5Types[] = {PLAIN, NEWYEAR, VALENTINE, FANTASY, SWAT, BEACH};
// clang-format off
constexpr struct {
    Text low[3], rank4[4], rank5[6], top;
} elements[] = {
    {{&t00055, &t00056, &t00057}, {&t00324, &t00376, &t00556, &t00564},
     {&t00373, &t00444, &t00512, &t00496, &t00532, &t00592}, &t00512},
    {{&t00058, &t00059, &t00060}, {&t00325, &t00375, &t00557, &t00565},
     {&t00401, &t00445, &t00475, &t00497, &t00533, &t00593}, &t00527},
    {{&t00061, &t00062, &t00063}, {&t00326, &t00374, &t00558, &t00566},
     {&t00427, &t00446, &t00476, &t00498, &t00534, &t00594}, &t00528},
    {{&t00064, &t00065, &t00066}, {&t00327, &t00377, &t00559, &t00567},
     {&t00390, &t00447, &t00513, &t00499, &t00535, &t00595}, &t00513},
};
// clang-format on

// The others, which have two ranks each
constexpr struct {
    // `lower` belongs to this rank and `upper` to the next: CURE has texts for ranks 2 and 3.
    int attr, rank;
    Text lower, upper;
} others[] = {
    {CURE, 2, &t00277, &t00278},
    {MASTER, 2, &t00279, &t00280},
    {MECHA, 5, &t00474, &t00569},
    {COSMO, 5, &t00614, &t00615},
};

template <size_t n> int placeOf(int type, const int (&types)[n]) {
    const auto found = std::ranges::find(types, type);
    return found == std::end(types) ? -1 : int(found - types);
}

Text storyOf(const UserBuddyData& buddy) {
    if (buddy.attr >= 0 && buddy.attr < int(std::size(elements))) {
        const auto& element = elements[buddy.attr];
        const int costume4 = placeOf(buddy.type, rank4Types), costume5 = placeOf(buddy.type, rank5Types);
        if (buddy.rank >= 1 && buddy.rank <= 3) return element.low[buddy.rank - 1];
        // Tested before rank 5, because PLAIN is in both lists. A rank 4 companion in NEWYEAR
        // isn't found here and takes its text from rank5; a rank 5 one in SWEETS is in neither
        // case and gets `top`.
        if (buddy.rank == 4 && costume4 >= 0) return element.rank4[costume4];
        if (buddy.rank <= 5 && costume5 >= 0) return element.rank5[costume5];
        return element.top;
    }
    for (const auto& other : others) {
        if (other.attr == buddy.attr && buddy.rank - other.rank >= 0 && buddy.rank - other.rank <= 1)
            return buddy.rank == other.rank ? other.lower : other.upper;
    }
    return nullptr;
}

}

std::string getBuddyExpression(const UserBuddyData* buddy) {
    const Text story = storyOf(*buddy);
    // The tables hold addresses of the texts, so the text is read at the time of the call.
    return story ? format(*story, getStaticBuddyData(buddy).attack) : "";
}

}
