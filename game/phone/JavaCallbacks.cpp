/*
 * Receives answers from Java through JNI and hands them to JavaAnswers or the login listener. Java
 * objects are first copied field by field into the game's own Ref types, so that no JNI reference
 * is needed after the call returns. Most answers bring back the id they were asked with; log-in
 * and purchase have none.
 */
#include "game/phone/Java.h"
#include "game/phone/JavaAnswers.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/RankingInfo.h"

// What the app's Java side calls, always on the game thread.

using namespace kirzo;

// JNI finds a native method by its exported name, built from package, class and method. If either
// side is renamed alone, the call fails only when Java first makes it.
#define GKB_CALLBACK(name) extern "C" JNIEXPORT void JNICALL Java_jp_vesko_TXRBKOMAO_GKBUtil_##name

namespace {

// A row uses at least 8. For a ranking row these are the row, a class for each of five readField()
// calls and two strings; for a friend, the row, four classes and three strings. Leave room when
// adding fields.
constexpr jint referencesARow = 16;
constexpr const char *rowType = "Ljp/vesko/TXRBKOMAO/vo/RankingScore;",
                     *rowsType = "[Ljp/vesko/TXRBKOMAO/vo/RankingScore;";

// Each row's Java objects are released with it, so that a long list fits.
template <class Take> void forEachRow(JNIEnv* env, jobjectArray rows, Take take) {
    // A null array counts as one without rows.
    const jsize count = rows ? env->GetArrayLength(rows) : 0;
    for (jsize i = 0; i < count; ++i) {
        env->PushLocalFrame(referencesARow);
        // A null element is skipped, so the result can be shorter than the array. `take` must copy
        // what it needs, as its references end with the frame.
        if (jobject row = env->GetObjectArrayElement(rows, i)) take(row);
        env->PopLocalFrame(nullptr);
    }
}

// For fields whose class has no JavaType. Returns null both for a missing field and for one that
// holds null.
jobject readObject(JNIEnv* env, jobject holder, const char* name, const char* type) {
    jfieldID id = env->GetFieldID(env->GetObjectClass(holder), name, type);
    // GetFieldID leaves an exception pending when it finds nothing, and most JNI calls are
    // forbidden until it is cleared.
    if (!id) env->ExceptionClear();
    return id ? env->GetObjectField(holder, id) : nullptr;
}

Ptr<RankingScore> gkbScoreToOriginalScore(JNIEnv* env, jobject row) {
    auto score = make<RankingScore>();
    score->memberNo = readField<int64_t>(env, row, "memberNo");
    score->grade = readField<int>(env, row, "grade");
    score->score = readField<double>(env, row, "score");
    score->photoURL = readField<std::string>(env, row, "photoURL");
    score->nickname = readField<std::string>(env, row, "nickname");
    return score;
}

Ptr<Array> jobjectArrayToFriendArray(JNIEnv* env, jobjectArray rows) {
    auto friends = Array::create();
    forEachRow(env, rows, [&](jobject row) {
        auto info = make<FriendInfo>();
        info->memberNo = readField<int64_t>(env, row, "memberNo");
        info->displayName = readField<std::string>(env, row, "displayName");
        info->photoURL = readField<std::string>(env, row, "photoURL");
        info->mid = readField<std::string>(env, row, "mid");
        friends->append(info);
    });
    return friends;
}

Ptr<RankingInfo> toRankingInfo(JNIEnv* env, jobject holder) {
    auto info = make<RankingInfo>();
    // Without a score of the player's own, the blank one made by RankingInfo stays, so myScore
    // isn't null.
    if (jobject mine = readObject(env, holder, "myScore", rowType))
        info->myScore = gkbScoreToOriginalScore(env, mine);
    info->resetTime = readField<int64_t>(env, holder, "resetTime");
    forEachRow(env, static_cast<jobjectArray>(readObject(env, holder, "ranking", rowsType)),
               [&](jobject row) { info->ranking.push_back(gkbScoreToOriginalScore(env, row)); });
    return info;
}

}

GKB_CALLBACK(callbackLogin)(JNIEnv*, jclass, jint code) {
    // Codes other than 0 and 1 end as errors, so a new code in Java is a failed log-in until it is
    // handled here.
    if (code == 0) loginListener.success();
    else if (code == 1) loginListener.maintenance();
    else loginListener.error();
}

GKB_CALLBACK(callbackGetBalance)(JNIEnv*, jclass, jlong gems, jint id) {
    answerQuestion(id, true, Integer::create(int(gems)));
}

// Even an unsuccessful result arrives as an Integer, which sets it apart from the null of a shop
// that wasn't asked.
GKB_CALLBACK(callbackPurchase)(JNIEnv*, jclass, jint result) { answerPurchase(Integer::create(result)); }

GKB_CALLBACK(callbackLoadRanking)(JNIEnv* env, jclass, jobject ranking, jint id) {
    // A null ranking is a failure, and is not converted.
    answerQuestion(id, ranking, ranking ? toRankingInfo(env, ranking) : nullptr);
}
GKB_CALLBACK(callbackLoadRankingError)(JNIEnv*, jclass, jstring, jint id) { answerQuestion(id, false); }

GKB_CALLBACK(callbackReportRankingScore)(JNIEnv*, jclass, jboolean ok, jint id) { answerQuestion(id, ok); }

GKB_CALLBACK(callbackRequestMupoFriends)(JNIEnv* env, jclass, jobjectArray friends, jint id) {
    answerQuestion(id, friends, friends ? jobjectArrayToFriendArray(env, friends) : nullptr);
}

GKB_CALLBACK(callbackLoadProfiles)(JNIEnv* env, jclass, jobjectArray profiles, jint id) {
    // Unlike the friends above, a null array succeeds here, with an empty Array.
    answerQuestion(id, true, jobjectArrayToFriendArray(env, profiles));
}
GKB_CALLBACK(callbackLoadProfilesError)(JNIEnv*, jclass, jstring, jint id) { answerQuestion(id, false); }

GKB_CALLBACK(callbackShowNativeDialog)(JNIEnv*, jclass, jint okId, jint cancelId, jint pressed) {
    answerNativeDialog(okId, cancelId, pressed);
}

extern "C" JNIEXPORT void JNICALL Java_jp_vesko_TXRBKOMAO_RunOnGLThread_callbackRunOnGLThread(JNIEnv*, jclass,
                                                                                              jint id) {
    answerOnGLThread(id);
}
