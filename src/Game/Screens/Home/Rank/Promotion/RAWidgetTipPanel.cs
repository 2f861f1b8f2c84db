using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The emblem of a new tier drops in and shakes the picture.</summary>
public sealed class RAWidgetTipPanel : Component
{
    public Image rankIcon = null!;
    public Label rankText = null!;
    public Button maskBtn = null!;

    /// <summary>Tells of the prize on the rank road, which only the first time in a tier brings.</summary>
    public SceneObject awardTip = null!, hint = null!;

    [RunTime] public Action? CloseAction;

    Tween show;

    public void Load(int rank)
    {
        var tier = ZUITool.GetDuanWeiDataByRank(rank);
        rankIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.rankicon, tier.GetVal("icon", ""));
        MWCupAward.ShowRankName(rankText, tier.GetVal("name", ""));
        awardTip.Active = hint.Active = false;
        ZSoundTool.PlaySound("Panel_Open");
        ZSoundTool.PlayUISound(UISoundType.发光一下);
        Prop.Zoom.Set(rankIcon.Transform, 10);
        show = Tween.InOrder(
            rankIcon.Transform.Tween(Prop.Zoom, 1, .5f).With(Ease.QuartOut),
            Object.Rect.Shake(Prop.Anchored, new(10), .3f)).WhenDone(() =>
            {
                awardTip.Active = Player.isReJinJi;
                hint.Active = true;
            });
        maskBtn.Clicked += Click;
    }

    /// <summary>The first click only finishes the show.</summary>
    void Click()
    {
        if (show.Active)
        {
            show.Stop(complete: true);
            return;
        }
        Object.Active = false;
        CloseAction?.Invoke();
    }
}
