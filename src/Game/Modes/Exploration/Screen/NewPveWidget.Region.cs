using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The panel with the region that the hero stands in, and the banners over the map.</summary>
public sealed partial class NewPveWidget
{
    const string Unfolded = "展开", Folded = "折叠";

    /// <summary>Seconds of a banner's fades, and for which the one of a new chapter stays.</summary>
    const float BannerFade = .5f, ChapterTime = 1.5f;

    const string GainColor = "#FFF952";

    [OfPlayer] static bool _isUnfold = true;

    /// <summary>The waystone in its state, and the panel in its fold.</summary>
    public VStatusController statusController = null!, godInfoStatusController = null!;

    public Label godInfoText = null!, godRateText1 = null!, godRateText2 = null!;
    public Slider godRateSlider = null!;
    public UiRect godInfoArrowBut = null!;

    /// <summary>Names the region that the hero enters.</summary>
    public SceneObject nameEffect = null!;
    public Label place = null!;

    /// <summary>Says that a new chapter is open.</summary>
    public SceneObject newLevelTip = null!;

    PveGod? _lastRateGod;
    float _newLevelTipPosY;

    /// <summary>Shows the region of a cell.</summary>
    /// <param name="position">Without one, that of the hero.</param>
    /// <param name="showName">Also on the banner, if it is another region than before.</param>
    public void UpdateGodInfoText(GridPos? position, bool showName)
    {
        var god = PveMap.Instance!.GetCurrentGod(position ?? pveMap!.player.GetPos());
        godInfoText.Text = god?.rangeName ?? "未知";
        if (god is null || god != _lastRateGod) UpdateGodRate(god, showName);
    }

    public void UpdateGodRate(PveGod? god, bool showName)
    {
        _lastRateGod = god;
        var (now, max) = god is null ? (0, 100) : NewPveMapData.RateOf(god);
        UpdateGodRate(now, max, god is not null && NewPveMapData.GodUnlock(god.id));
        if (god is not null && showName) SetNameEffect(god.rangeName, 1);
    }

    public void UpdateGodRate(int now, int max, bool activated)
    {
        godRateText1.Text = $"探索度:{now * 100 / max}%";
        godRateSlider.Part = (float)now / max;
        godRateText2.Text = now < max ? $"{now}/{max}" : activated ? "已激活" : "可激活";
        statusController.Apply(activated ? "JiTanYiJiHuo" : now < max ? "JiTanWeiJiHuo" : "JiTanKeJiHuo");
    }

    /// <summary>Shows how a region gains by something that was just found.</summary>
    public Routine AddGodRate(PveFind find) => StartRoutine(AddGodRateEffect(find));

    /// <summary>Shows a text over the map, which fades after some seconds.</summary>
    public void SetNameEffect(string text, float delay)
    {
        ShowNameEffect(text);
        CloseNameEffect(delay);
    }

    /// <summary>Shows a text over the map until <see cref="CloseNameEffect"/>.</summary>
    public void ShowNameEffect(string text)
    {
        var group = nameEffect.Get<CanvasGroup>()!;
        group.StopTweens();
        place.Text = text;
        nameEffect.Active = true;
        group.Alpha = 1;
    }

    public void CloseNameEffect(float delay) =>
        nameEffect.Get<CanvasGroup>()!.Tween(Prop.GroupAlpha, 0, BannerFade).After(delay).WhenDone(() => nameEffect.Active = false);

    /// <summary>Announces the next chapter.</summary>
    public IEnumerator NewLevelTip()
    {
        const int Rise = 100;
        var (group, rect) = (newLevelTip.Get<CanvasGroup>()!, newLevelTip.Rect);
        newLevelTip.Active = true;
        group.Alpha = 0;
        rect.SetAnchoredPosY(_newLevelTipPosY - Rise);
        Move(1, _newLevelTipPosY);
        yield return new WaitSeconds(BannerFade + ChapterTime);
        Move(0, _newLevelTipPosY + Rise);
        yield return new WaitSeconds(BannerFade);
        newLevelTip.Active = false;

        void Move(float alpha, float y)
        {
            group.Tween(Prop.GroupAlpha, alpha, BannerFade);
            rect.Tween(Prop.AnchoredY, y, BannerFade);
        }
    }

    /// <summary>Folds the panel to the edge, or out again.</summary>
    public void ClickFold()
    {
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        _isUnfold = !_isUnfold;
        FlushFold();
    }

    /// <summary>Tells how to explore a region, and shows the stone of one that is explored.</summary>
    public void ClickGodInfo()
    {
        const int HowToExplore = 1216;
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        if (_lastRateGod is { } god && NewPveMapData.IsExplored(god)) pveMap!.MoveCenter(god.pos, animation: true);
        else Ui.ShowMessage(Language.Get(HowToExplore));
    }

    void FlushFold() => godInfoStatusController.Apply(_isUnfold ? Unfolded : Folded);

    IEnumerator AddGodRateEffect(PveFind find)
    {
        const float FlightTime = 1, CountTime = .5f;
        var map = pveMap!;
        if (!(NewPveMapData.HIDDEN_BOX_ID.Contains(find.id) && find is PveAsset) && !(NewPveMapData.HIDDEN_MONSTER_ID.Contains(find.id) && find is PveMonster))
            yield break;
        if (find.godRate == 0 || PveMap.Instance!.GetGod(find.godId) is not { } god || NewPveMapData.GodUnlock(god.id)) yield break;
        var (now, max) = NewPveMapData.RateOf(god);
        godInfoText.Text = god.rangeName;
        UpdateGodRate(now - find.godRate, max, activated: false);
        if (Novice.JudgeNoviceIsNotRunning() && ZResTool.ShowEffect("UI_MapCollect_Trail", Object) is { } spark)
        {
            var place = spark.Transform;
            place.Position = map.scroll.Content.PointToWorld(new(PveMap.Instance.GetAnchoredPos(find.pos), 0));
            place.Tween(Prop.Position, godInfoArrowBut.GetCenterPos(), FlightTime).With(Ease.ExpoIn);
            yield return new WaitSeconds(FlightTime);
            spark.Object.Destroy();
            godRateText1.Transform.Tween(Prop.Zoom, .95f, .1f).Repeat(2, LoopKind.Yoyo);
        }
        godRateText1.Text = $"探索度+<color={GainColor}>{find.godRate * 100 / max}%</color>";
        for (var t = 0f; t < CountTime; t += Time.Delta)
        {
            var shown = now - find.godRate * (1 - t / CountTime);
            godRateText2.Text = $"{shown:F0}/{max}";
            godRateSlider.Part = shown / max;
            yield return null;
        }
        yield return new WaitSeconds(CountTime);
        UpdateGodRate(now, max, activated: false);
    }
}
