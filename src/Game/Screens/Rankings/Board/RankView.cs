using System.Collections;

namespace Keepfall.Game;

/// <summary>A ranking that loads page by page, with the player's own row below it. At its end it asks for the next page.</summary>
public sealed class RankView : Component
{
    public LoopScrollViewV list = null!;
    public TempBase row = null!;
    public RankingRow selfRank = null!;

    /// <summary>Nobody is in the ranking; a page is coming.</summary>
    public SceneObject rankNull_games = null!, rankLoad_games = null!;

    /// <summary>Stands below the last row while more could join the list.</summary>
    public UiRect rankEnd = null!;

    /// <summary>Canvas units that the sign takes.</summary>
    const float EndHeight = 36;

    bool hasMore, hasRoom;

    /// <summary>The end of the list is in view, and there is more.</summary>
    public event Action? NeedsMore;

    /// <summary>The entry whose profile was opened. It stands out until the list changes.</summary>
    [RunTime]
    public Hashtable? Opened
    {
        get;
        set
        {
            field = value;
            list.FlushData();
        }
    }

    /// <summary>How far the list is scrolled.</summary>
    public float Offset => list.Content.AnchoredPosition.Y;

    /// <param name="width">Of a row.</param>
    public void Show(RankingServiceInfos ranking, float width, float offset)
    {
        rankLoad_games.Active = false;
        var shown = ranking.RankingInfos.Count;
        hasMore = ranking.HasMore;
        hasRoom = !hasMore && shown > 0 && shown < RankingDataCenter.RankMaxValue;
        row.Object.Rect.SetSizeDeltaX(width);
        selfRank.Object.Rect.SetSizeDeltaX(width);
        list.Load(ranking.RankingInfos);
        list.Padding = new(0, 0, 0, hasRoom ? EndHeight : 0);
        list.BuildContent();
        list.Content.AnchoredPosition = new(0, Math.Clamp(offset, 0, Math.Max(0, list.Content.Size.Y - list.Object.Rect.Size.Y)));
        rankNull_games.Active = shown == 0;
        ShowEnd();
        selfRank.Object.Active = ranking.SelfRankInfo is not null;
        if (ranking.SelfRankInfo is { } own) selfRank.Load(own);
    }

    /// <summary>Nothing but the sign that it loads.</summary>
    public void Wait()
    {
        list.Clear();
        hasMore = hasRoom = false;
        rankNull_games.Active = rankEnd.Object.Active = selfRank.Object.Active = false;
        rankLoad_games.Active = true;
    }

    protected override void OnWake()
    {
        selfRank.isSelf = true;
        list.Moved += _ =>
        {
            ShowEnd();
            if (!hasMore || list.VerticalPosition > 0 || list.Content.Size.Y < list.Object.Rect.Size.Y) return;
            hasMore = false;
            rankLoad_games.Active = true;
            NeedsMore?.Invoke();
        };
    }

    /// <summary>The sign moves with the rows.</summary>
    void ShowEnd()
    {
        rankEnd.Object.Active = hasRoom;
        rankEnd.SetAnchoredPosY(list.Content.AnchoredPosition.Y - list.Content.Size.Y + EndHeight / 2);
    }
}
