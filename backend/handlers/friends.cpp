// Friends: their teams, invitations, last week's reward, and the players of the world war.
#include "backend/Handlers.h"
#include "backend/WorldWar.h"

#include <algorithm>

namespace backend {

namespace {

// Looks the friend up by number. One that the ledger doesn't know is refused with code 1, so the
// lines after that can rely on owner.
Json::Value team(Ledger& ledger, const Asked& asked) {
    const Person* owner = ledger.person(asked.text("friendsno"));
    if (!owner) throw Refusal("errorCode", 1);
    Json::Value reply = teamOf(*owner);
    reply["friendopenflg"] = owner->lends;
    reply["isrental"] = owner->hiredToday;
    return reply;
}

Json::Value setLending(Ledger& ledger, const Asked& asked) {
    ledger.player.lends = asked.flag("open");
    return Json::objectValue;
}

Json::Value invitedList(Ledger& ledger, const Asked&) {
    Json::Value reply;
    // Set before the loop, so that a player who has invited nobody gets an empty list and not a
    // missing one.
    reply["invitedList"] = Json::arrayValue;
    for (const std::string& mid : ledger.player.invited)
        reply["invitedList"].append(Json::Value())["targetmid"] = mid;
    return reply;
}

// An invitation that doesn't count is no error: the reply keeps its shape, with isClear 0 and the
// count unchanged.
Json::Value invite(Ledger& ledger, const Asked& asked) {
    std::vector<std::string>& invited = ledger.player.invited;
    const std::string mid = asked.text("targetMid");
    const auto person = std::ranges::find(ledger.friends, mid, &Person::mid);
    // Only a friend whose sno is empty counts, and each mid only once. The comparison with end()
    // has to come first, as the next test reads what person points to.
    const bool counts = person != ledger.friends.end() && person->sno.empty() &&
                        std::ranges::find(invited, mid) == invited.end();
    const bool running = ledger.now < ledger.player.invitationEnd;
    // Kept even when no campaign is running, so the count that is compared with the milestones
    // grows between campaigns, too.
    if (counts) invited.push_back(mid);

    const Json::Value& campaign = campaigns()["invitations"];
    Gift reached;
    // A milestone must be met exactly: with one at 10, the tenth counted invitation brings the
    // gift and the eleventh doesn't. Repeating the tenth mid doesn't count, so it can't pay twice.
    for (Json::ArrayIndex i = 0; running && counts && i < campaign["gifts"].size(); ++i)
        if (campaign["milestones"][i] == int(invited.size())) reached = giftFrom(campaign["gifts"][i]);
    const bool clear = !reached.goods.empty();
    if (clear) ledger.give(reached);

    Json::Value news = object({{"isClear", int(clear)},
                               {"clearPresentId", clear ? goodsRow(reached.goods).kind : 0},
                               {"clearPresentCnt", clear ? reached.num : 0},
                               {"clearBuddyAttr", reached.attr},
                               {"clearBuddyRank", reached.rank},
                               {"clearBuddyType", reached.type},
                               {"userInvitationCnt", int(invited.size())}});
    Json::Value reply = news;
    reply["mid"] = mid;
    if (running) {
        reply["invitationEventData"] = invitationEvent(ledger);
        put(reply["invitationEventData"], news);
    }
    // Read after the gift has been given, so that the reply already includes it.
    reply["userData"] = totals(ledger);
    put(reply, withBuddies(ledger, "buddylist"));
    return reply;
}

// Last week's friend ranking pays once, for the place that the server itself works out.
Json::Value rankingPresent(Ledger& ledger, const Asked&) {
    const Json::Value& gifts = campaigns()["friendRankingGifts"];
    const int place = ledger.lastWeekPlace();
    // Places count from 1, so place 3 takes gifts[2]. A place of 0 or one beyond the list earns
    // nothing, nor does a second request in the same week.
    const bool due = place > 0 && place <= int(gifts.size()) && ledger.player.rankingPaid != ledger.week;
    // Without a reward, 0 gold fills the same fields below; only "rank" is left out.
    const Gift gift = due ? giftFrom(gifts[place - 1]) : Gift{"gold", 0};
    if (due) ledger.give(gift);
    // Marked even if nothing was due: a place that changes later in the week brings no reward any
    // more.
    ledger.player.rankingPaid = ledger.week;

    Json::Value reply;
    if (due) reply["rank"] = place;
    reply["presentType"] = goodsRow(gift.goods).kind;
    reply["num"] = gift.num;
    reply["buddyAttr"] = gift.attr;
    reply["buddyRank"] = gift.rank;
    reply["buddyType"] = gift.type;
    reply["userData"] = totals(ledger);
    put(reply, withBuddies(ledger, "buddyList"));
    return reply;
}

// The stored flag also appears in the player's own row of the ranking table.
Json::Value showInWorldWar(Ledger& ledger, const Asked& asked) {
    ledger.worldWar.showFlg = asked.flag("showFlg");
    Json::Value reply;
    reply["showFlg"] = ledger.worldWar.showFlg;
    return reply;
}

// A player of the world war as others see them.
Json::Value worldWarPlayer(Ledger& ledger, const Asked& asked) {
    const std::string sno = asked.text("sno");
    const WorldWar& war = ledger.worldWar;
    Json::Value reply;
    // Both branches first assign the whole team to this reference, which replaces everything in
    // it, so the other fields must follow.
    Json::Value& detail = reply["detail"];
    if (sno == ledger.player.sno) {
        detail = teamOf(ledger.player.team, ledger.player.leader);
        detail["name"] = ledger.player.name;
        detail["score"] = war.score;
        detail["latestHighClassId"] = war.bestClass;
        detail["latestHighScore"] = war.bestScore;
        detail["modiHighClassDt"] = dateText(ledger, war.bestClassTime);
        detail["modiHighScoreDt"] = dateText(ledger, war.bestScoreTime);
        detail["showFlg"] = war.showFlg;
    } else {
        const Person* rival = ledger.rival(sno);
        if (!rival) throw Refusal("error", 1);
        detail = teamOf(*rival);
        detail["name"] = rival->name;
        // The same daily share as in the table. With a final score of 100000 and three days from
        // the next midnight to the week's end, it is 1 - 0.15 * 3 / 7, which gives 93571.
        detail["score"] = scoreNow(ledger, *rival);
        detail["latestHighClassId"] = war.classId;
        detail["latestHighScore"] = int(rival->best);
        // Rivals are made anew each week and have no dates of their own, so both show the start of
        // the previous week.
        detail["modiHighClassDt"] = detail["modiHighScoreDt"] =
            dateText(ledger, ledger.weekStart(ledger.thisWeek() - 1));
        detail["showFlg"] = 1;
    }
    detail["sno"] = sno;
    detail["classId"] = war.classId;
    reply["error"] = 0;
    return reply;
}

constexpr Route routes[] = {
    {"social", "", team},
    {"social", "setting", setLending},
    {"invite", "", invite},
    {"invite", "invited", invitedList},
    {"rankingPresent", "", rankingPresent},
    {"worldRanking", "changeShowFlg", showInWorldWar},
    {"worldRanking", "detail", worldWarPlayer},
};

}

// The span only points to the table, which lives as long as the program.
std::span<const Route> friendRoutes() { return routes; }

}
