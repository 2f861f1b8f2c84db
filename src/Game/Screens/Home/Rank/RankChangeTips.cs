namespace Keepfall.Game;

/// <summary>A banner that tells of a better place in a ranking. It rises, stays and fades.</summary>
public sealed class RankChangeTips : Component
{
    const float ACTION_TIME = .3f, STAY_TIME = 2, GAP_Y = 198.5f, Pitch = 62;

    float height = GAP_Y;

    public Label rankName_Text = null!, lastRank_Text = null!, currentRank_Text = null!;

    public void Show(RankChangeTipsInfo info)
    {
        rankName_Text.Text = info.rankName;
        lastRank_Text.Text = info.lastRank;
        currentRank_Text.Text = info.currentRank;
        var group = Object.GetOrAdd<CanvasGroup>();
        group.FadeIn(ACTION_TIME).WhenDone(() => group.FadeOut(ACTION_TIME).After(STAY_TIME).WhenDone(Object.Destroy));
        Object.Rect.Tween(Prop.AnchoredY, height, ACTION_TIME);
    }

    /// <summary>Rises by its own height.</summary>
    public void MakeRoom()
    {
        height += Pitch;
        Object.Rect.StopTweens();
        Object.Rect.Tween(Prop.AnchoredY, height, ACTION_TIME);
    }
}
