using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The end of a season for whoever stands on the rank road: the old tier folds up, and the new one unfolds in the colours of its level.</summary>
public sealed class SettlementSkeleton : Component
{
    /// <summary>By level: the state of the card, the words on its emblem and its plate, and what its seal does.</summary>
    static readonly (string State, string Emblem, string Plate, string? Seal)[] looks =
        [("蓝色", "守", "坚守", null), ("紫色", "攻", "进阶", "B_B"), ("金色", "冠", "王者", "C_C")];

    public VStatusController statusController = null!;
    public Skeleton seal = null!;
    public Image rankIma = null!;
    public Label rankName = null!, cupCount = null!, seasonNumber = null!, emblem = null!, plate = null!;
    public SceneObject cupParent = null!, maskBtn = null!;

    /// <summary>What folds up and unfolds: the season, the tier, the cups.</summary>
    public CanvasGroup[] parts = [];

    /// <param name="data">"before_weiwang" and "after_weiwang": the points before and after the reset.</param>
    public void Load(Hashtable data)
    {
        ZSoundTool.PlaySound("Form_Open");
        maskBtn.Active = false;
        seasonNumber.Text = (GamePara.GetCurrentSeasonNum() - 1).ToString(CultureInfo.InvariantCulture);
        foreach (var part in parts) part.Alpha = 0;
        StartRoutine(Turn(data.GetVal("before_weiwang", 0), data.GetVal("after_weiwang", 0)));
    }

    public void Close() => Object.Destroy();

    void Show(int points)
    {
        var level = GamePara.GetRankLevel(points);
        var look = looks[level - 1];
        statusController.Apply(look.State);
        rankIma.Sprite = ZResTool.GetRankIcon(points);
        MWCupAward.ShowTierName(rankName, points);
        cupCount.Text = points.ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < cupParent.ChildCount; i++) cupParent.Child(i).Active = i < level;
        (emblem.Text, plate.Text) = (look.Emblem, look.Plate);
    }

    IEnumerator Turn(int before, int after)
    {
        const float Pause = .3f, Read = 1, Fold = .2f, Stamp = .7f;
        Show(before);
        if (looks[GamePara.GetRankLevel(after) - 1].Seal is { } motion)
        {
            seal.Play(1, motion);
            yield return new WaitSeconds(Stamp);
        }
        yield return new WaitSeconds(Pause);
        foreach (var part in parts)
        {
            part.FadeIn();
            part.Transform.PopIn(Pause);
            yield return new WaitSeconds(Pause);
        }
        yield return new WaitSeconds(Read);
        foreach (var part in parts)
        {
            part.FadeOut(Fold);
            part.Transform.Tween(Prop.Zoom, .8f, Fold);
        }
        yield return new WaitSeconds(2 * Fold);
        Show(after);
        ZSoundTool.PlaySound("Effect_roleup");
        foreach (var part in parts)
        {
            part.FadeIn(Fold);
            part.Transform.Tween(Prop.Zoom, 1, Pause).With(Ease.BackOut);
        }
        yield return new WaitSeconds(Pause);
        maskBtn.Active = true;
    }
}
