package jp.vesko.TXRBKOMAO.vo;

/** A player's place in a ranking. */
public final class RankingScore {
    public final long memberNo;
    public final int grade;
    public final double score;
    public final String photoURL;
    public final String nickname;

    public RankingScore(long memberNo, int grade, double score, String photoURL, String nickname) {
        this.memberNo = memberNo;
        this.grade = grade;
        this.score = score;
        this.photoURL = photoURL;
        this.nickname = nickname;
    }
}
