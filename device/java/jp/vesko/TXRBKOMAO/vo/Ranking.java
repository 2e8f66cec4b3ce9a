package jp.vesko.TXRBKOMAO.vo;

/** Part of a ranking, the best player first, and the player's own place in it. */
public final class Ranking {
    public final RankingScore myScore;
    public final long resetTime;
    public final RankingScore[] ranking;

    public Ranking(RankingScore myScore, long resetTime, RankingScore[] ranking) {
        this.myScore = myScore;
        this.resetTime = resetTime;
        this.ranking = ranking;
    }
}
