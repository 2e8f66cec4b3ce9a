/*
 * Keeps the quest list and the counts of what happened in runs, reports the counts to the server
 * and shows what the player has earned. Counts wait in `counts`, move to `sentCounts` when a
 * request takes them, and are dropped when a reply arrives; a new log-in puts unanswered ones
 * back. A reply first replaces the quest list, then its cleared ids are looked up there and shown
 * as dialogs, and last the new totals go to User.
 */
#include "game/server/QuestManager.h"

#include "game/phone/Texts.h"
#include "game/server/HttpConnector.h"
#include "game/server/Presents.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"

#include <map>

namespace kirzo {

namespace {

// Each new list from the server replaces these, so code that uses a quest for longer must hold a
// Ptr to it.
std::vector<Ptr<QuestInfo>> quests;
using Counts = std::map<int, int>;    // by QuestConditionType
Counts counts;
Counts sentCounts;    // on their way to the server

const Field<QuestInfo> questFields[] = {
    {"id",         &QuestInfo::id,         0 },
    {"nameJp",     &QuestInfo::nameJp,     0 },
    {"nameEn",     &QuestInfo::nameEn,     0 },
    {"startDate",  &QuestInfo::startDate,  -1},
    {"endDate",    &QuestInfo::endDate,    -1},
    {"clearCount", &QuestInfo::clearCount, 0 },
};

// Conditions and presents arrive as columns: an array for each key.
const Field<QuestCondition> conditionColumns[] = {
    {"type",             &QuestCondition::type,             0},
    {"clearNum",         &QuestCondition::clearNum,         0},
    {"achievementCount", &QuestCondition::achievementCount, 0},
};

const Field<QuestPresent> presentColumns[] = {
    {"presentType",       &QuestPresent::presentType, 0},
    {"presentNum",        &QuestPresent::presentNum,  0},
    {"presentBuddyAttr",  &QuestPresent::buddyAttr,   0},
    {"presentBuddyRank",  &QuestPresent::buddyRank,   0},
    {"presentBuddyLevel", &QuestPresent::buddyLevel,  0},
    {"presentBuddyType",  &QuestPresent::buddyType,   0},
    {"presentBonusStage", &QuestPresent::bonusStage,  0},
};

// A type seen for the first time starts from 0. Counts of 4 and 3 make 7, but distances of 500 and
// 300 leave 300.
void count(Counts& counts, int type, int n) {
    int& sum = counts[type];
    // Distances aren't added up: each replaces the last. The game itself never reports them.
    sum = type == int(QuestConditionType::distance) ? n : sum + n;
}

// As many records as the first column has values.
template <class Record, size_t n>
std::vector<Ptr<Record>> readColumns(const Dictionary* quest, const Field<Record> (&columns)[n]) {
    std::vector<Ptr<Record>> records;
    // The first column decides how many records there are, so without it there are none. Types [3,
    // 5] with clearNum [10, 20] give the records (3, 10) and (5, 20).
    const Array* first = quest->getArray(columns[0].key);
    for (int i = 0; first && i < first->count(); ++i) {
        auto record = make<Record>();
        for (const Field<Record>& column : columns) {
            // If a whole column is missing, each record gets that column's default.
            const Array* values = quest->getArray(column.key);
            readField(values ? values->at(i) : nullptr, *record, column);
        }
        records.push_back(record);
    }
    return records;
}

Ptr<QuestInfo> readQuest(const Dictionary* row) {
    auto quest = make<QuestInfo>();
    readFields(row, *quest, questFields);
    // The two flags aren't in `questFields` because only a positive number sets them; readValue()
    // would take a negative one as true.
    quest->dispFlag = row->getInt("dispFlag") > 0;
    quest->newFlag = row->getInt("newFlag") > 0;
    quest->conditions = readColumns(row, conditionColumns);
    quest->presents = readColumns(row, presentColumns);
    for (const Ptr<QuestPresent>& present : quest->presents) {
        // A negative attribute resets all four companion values to 0, their defaults.
        if (present->buddyAttr < 0)
            present->buddyAttr = present->buddyRank = present->buddyLevel = present->buddyType = 0;
    }
    return quest;
}

QuestInfo* findQuest(int id) {
    for (const Ptr<QuestInfo>& quest : quests) {
        if (quest->id == id) return quest;
    }
    return nullptr;
}

bool isFinalRaidBossQuest(const QuestInfo* quest) {
    // Only the first condition decides, and the list may be empty, so that is tested before the
    // access.
    return !quest->conditions.empty() && quest->conditions[0]->type == int(QuestConditionType::finalRaidBoss);
}

std::string describeReward(const QuestInfo* quest, const Present* goods, int count) {
    if (isFinalRaidBossQuest(quest)) {
        // Quests have their own names for some goods, but this sentence uses the general one: type
        // 11 is t00294 in the quest table and t00262 under its kind, 10. The mascot has no kind,
        // so the search gives null and its own name is used.
        const Present* named = goods ? findPresentOfKind(goods->kind) : nullptr;
        return format(t00507, named ? *named->name : goods ? *goods->name : "");
    }
    // Unknown goods give an empty text instead of an error. Listed quests still get their heading
    // line.
    const std::string reward = goods ? describePresent(*goods, count) : "";
    return quest->dispFlag ? std::string(t00297) + "\n" + reward : reward;
}

// Whoever already has the mascot gets gems. A run's result stores a new owner's heroes only after this.
void remunerate(const QuestPresent* present, const QuestInfo* quest, const Callback& onClose) {
    // Local copies, so that exchanging the mascot for gems leaves the quest's own record as it
    // was.
    int type = present->presentType, count = present->presentNum;
    if (type == mascotPresent && User::getInstance()->isPossessionCharacter(MOKKA)) {
        type = gemPresent;
        count = gemsForMascot;
    }
    const Present* goods = findPresentOfType(type);
    auto dialog = ZTDialog::create();
    dialog->message = describeReward(quest, goods, count);
    if (type != mascotPresent) dialog->number = count;
    // For an unknown type the dialog appears without a picture. It must still appear, because the
    // caller counts one dialog, and one `onClose`, for each present.
    if (goods)
        dialog->imageFileName =
            getPresentPicture(*goods, present->buddyAttr, present->buddyRank, present->buddyType);
    dialog->okSelector = onClose;
    dialog->showOkDialog();
}

}

// Null leaves an empty list, and rows that aren't dictionaries are skipped.
void QuestManager::setQuestCondition(const Array* rows) {
    quests.clear();
    for (int i = 0; rows && i < rows->count(); ++i) {
        if (const Dictionary* row = rows->getDictionary(i)) quests.push_back(readQuest(row));
    }
}

const std::vector<Ptr<QuestInfo>>& QuestManager::getQuestInfoArray() { return quests; }

bool QuestManager::isNewQuestExists() {
    return std::any_of(quests.begin(), quests.end(),
                       [](const Ptr<QuestInfo>& quest) { return quest->newFlag; });
}

void QuestManager::addCount(QuestConditionType type, int n) { count(counts, int(type), n); }

void QuestManager::addRequestParameter(Dictionary* parameters) {
    auto types = Array::create(), achievements = Array::create();
    // `counts` is emptied as it is read, so a second request before the reply can't report the
    // same events again.
    for (const auto& [type, n] : std::exchange(counts, {})) {
        types->append(type);
        achievements->append(n);
        // Adds to what earlier requests have left unanswered: 4 on their way and 3 more now make
        // 7.
        count(sentCounts, type, n);
    }
    fillList(types);
    fillList(achievements);
    parameters->set("type", types);
    parameters->set("achievement", achievements);
}

void QuestManager::restoreSentCounts() {
    // The inner exchange runs first: the sent counts become the current ones, and the newer ones
    // move to `later`. Adding those afterwards keeps the order of events, so a sent distance of
    // 500 and a later one of 800 give 800, not 500.
    const Counts later = std::exchange(counts, std::exchange(sentCounts, {}));
    for (const auto& [type, n] : later) count(counts, type, n);
}

void QuestManager::sendToServer() {
    auto parameters = Dictionary::create({
        {"m", "add"}
    });
    // From here on the counts are in `sentCounts`. If no reply comes, they stay there until
    // restoreSentCounts().
    addRequestParameter(parameters);
    auto receiver = make<Ref>();    // lives as long as the request
    HttpConnector::create(
        {receiver, [](Ref* reply) { onReceiveQuestResponse(dynamic_cast<Dictionary*>(reply)); }})
        ->connect(serverAddress + "quest.qvx", parameters);
}

int QuestManager::onReceiveQuestResponse(const Dictionary* reply, const Callback& onClose) {
    // Without a reply the sent counts are kept, as nothing shows that they arrived.
    if (!reply) return 0;
    sentCounts.clear();
    // Must come before the loop, which looks up the cleared quests in the new list. A reply
    // without a list leaves the old one in place.
    if (const Array* rows = reply->getArray("questInfoList")) setQuestCondition(rows);

    int dialogs = 0;
    const Array* cleared = reply->getArray("clearQuestIdList");
    for (int i = 0; cleared && i < cleared->count(); ++i) {
        const Ptr<QuestInfo> quest = findQuest(cleared->getInt(i, -1));
        // An id that isn't in the list shows nothing and adds nothing to the result.
        if (!quest) continue;
        for (const Ptr<QuestPresent>& present : quest->presents) remunerate(present, quest, onClose);
        // One for each present, so a caller can wait for that many calls of `onClose`: quests with
        // 2, 1 and 0 presents give 3.
        dialogs += int(quest->presents.size());
    }
    // Has to follow the dialogs. It stores added heroes, and remunerate() would then take a mascot
    // that was just won for one already owned and show gems.
    User::getInstance()->setQuestRemuneration(reply);
    return dialogs;
}

}
