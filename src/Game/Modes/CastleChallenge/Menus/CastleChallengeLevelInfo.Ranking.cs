using System.Collections;

namespace Keepfall.Game;

/// <summary>The ranking of an endless level. It renews itself while it is open.</summary>
public sealed partial class CastleChallengeLevelInfo
{
    Routine? endlessRankFlushCountTimeTask;

    /// <summary>The player's own place, above the list.</summary>
    public CastleChallengeEndlessRankItem userItem = null!;

    public VScrollLoop rankScroll = null!;

    /// <summary>Breathe until the ranking has come.</summary>
    public SceneObject loadingRows = null!;

    public SceneObject nobodyTip = null!;

    void SetEndlessRankShow()
    {
        endlessRankFlushCountTimeTask?.Stop();
        rankScroll.Clear();
        loadingRows.Active = true;
        nobodyTip.Active = userItem.Object.Active = false;
        Renew();
    }

    void Renew()
    {
        var shown = level;
        Player.GetCastleChallengeEndlessRankDataByLevelId(level.levelId, ranking =>
        {
            if (!this.IsLive() || level != shown || !endlessParent.Active) return;
            loadingRows.Active = false;
            userItem.Object.Active = true;
            userItem.Load(ranking.GetVal<Hashtable>("user") ?? []);
            var all = ranking.GetValList<Hashtable>("all", []);
            nobodyTip.Active = all.Count == 0;
            rankScroll.SetDataList(all);
            endlessRankFlushCountTimeTask?.Stop();
            endlessRankFlushCountTimeTask = StartRoutine(RenewLater(ranking.GetVal("time", 0L)));
        });
    }

    /// <param name="taken">When the server made the ranking, in Unix seconds.</param>
    IEnumerator RenewLater(long taken)
    {
        var age = (GamePara.GetServerTime() - GamePara.TimeStampToTime(taken)).TotalSeconds;
        yield return new WaitSeconds(MathF.Max(1, GamePara.gameConfig.GetVal("pve_endless_rank_flush_time", 0) - (float)age));
        if (endlessParent.Active) Renew();
    }
}
