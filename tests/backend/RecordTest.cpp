// What a world keeps from one start to the next.
#include "backend/Ledger.h"

#include <gtest/gtest.h>

#include <typeinfo>

namespace {

struct Anything {    // can initialise any member
    template <class T> operator T() const;
};

template <class Record, class... Members> constexpr int countMembers() {
    if constexpr (requires { Record{Members()..., Anything()}; })
        return countMembers<Record, Members..., Anything>();
    else return sizeof...(Members);
}

template <class T> void expectToBeKept() {
    if constexpr (backend::Record<T>) {
        int named = 0;
        T record;
        const auto field = [&]<class Member>(const char*, Member&) {
            ++named;
            expectToBeKept<Member>();
        };
        record.fields(field);
        constexpr int fromWorld = std::is_same_v<T, backend::Ledger> ? 2 : 0;    // `now` and `zone`
        EXPECT_EQ(named, countMembers<T>() - fromWorld) << typeid(T).name();
    } else if constexpr (requires { typename T::mapped_type; }) expectToBeKept<typename T::mapped_type>();
    else if constexpr (requires { typename T::value_type; }) expectToBeKept<typename T::value_type>();
}

}

// A member that fields() leaves out is forgotten at the next start.
TEST(SavedWorld, ContainsEveryFieldOfTheLedger) { expectToBeKept<backend::Ledger>(); }
