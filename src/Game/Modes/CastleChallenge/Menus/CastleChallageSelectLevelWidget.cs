using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The map of the castle challenge's levels, with the chosen one beside it. This file has the map; the others have the star boxes and what a fight leaves
/// for the map.
/// </summary>
public sealed partial class CastleChallageSelectLevelWidget : ZWidget<CastleChallageSelectLevelWidget>, IJumpTarget
{
    /// <summary>Where a level comes to lie that the map jumps to, in canvas units.</summary>
    const float Focus = 350;

    /// <summary>What is left of the map behind the last level, and when the first one is a boss's.</summary>
    const float BehindLast = 273, BehindLastOfBosses = 323;

    /// <summary>How far left of the view a level is that the left button leads to.</summary>
    const float OutOfView = 111;

    /// <summary>How far left of the view signs still show.</summary>
    const float SignWidth = 200;

    const float JumpTime = .5f;

    const float PathOpen = .7f, PathClosed = .3f;

    readonly Dictionary<int, LevelInfo> levelInfos = [];
    readonly List<(LevelInfo From, LevelInfo To, SceneObject Path)> lines = [];

    /// <summary>The level to play next; null when all have stars.</summary>
    int? defaultLevelId;

    int selectId = -1;
    bool isSkipAnim;

    public ScrollView levelScroll = null!;

    /// <summary>Its right edge is that of the visible part of the map.</summary>
    public UiRect viewport = null!;

    public SceneObject levelParent = null!, lineParent = null!;
    public CastleChallageLevelItem levelTemplate = null!;
    public Image lineTemplate = null!;
    public SkipLevelButton leftSkip = null!, rightSkip = null!;
    public CastleChallengeLevelInfo levelInfo = null!;

    UiRect Content => levelScroll.Content;

    /// <summary>1 goes on to the cards with which the player fights.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (parameters.Number() == 1) ZUITool.instance?.OpenWidget<CastleChallageSettingWidget>();
    }

    public override void Open()
    {
        base.Open();
        topUI!.Load(SystemType.战塔大作战);
        foreach (var info in levelInfos.Values) info.item.Load(info);
        foreach (var (from, _, path) in lines) path.Get<Image>()!.Color = Color.White.WithAlpha(from.Star > 0 ? PathOpen : PathClosed);

        defaultLevelId = GamePara.pveLevelInfos is [{ Stars: 0 } next, ..] ? next.Id : null;
        var start = SETTING_BACK_ID ?? (WasOpen ? selectId : defaultLevelId)
            ?? levelInfos.Values.First(static info => info.type != PVELevelType.Unlock && info.config.GetVal("isstart", -1) == 0).levelId;
        SETTING_BACK_ID = null;
        JumpToTargetChallageLevel(start, animate: false);
        ShowVisible();
        selectId = -1;
        ClickItem(start);
        ShowStars();
    }

    /// <summary>Chooses a level.</summary>
    public void ClickItem(int level)
    {
        if (selectId == level) return;
        if (levelInfos.TryGetValue(selectId, out var before)) before.item.SetSelect(false);
        selectId = level;
        levelInfos[level].item.SetSelect(true);
        levelInfo.SetLevelInfoShow(levelInfos[level]);
    }

    /// <summary>Scrolls to a level.</summary>
    public void JumpToTargetChallageLevel(int level, bool animate)
    {
        if (!levelInfos.TryGetValue(level, out var info))
        {
            Log.Error("要跳转的数据有问题 " + level);
            return;
        }
        levelScroll.Stop();
        var x = -Math.Clamp(info.place.X - Focus, 0, MathF.Max(0, Content.Size.X - viewport.Size.X));
        Content.StopTweens();
        if (!animate)
        {
            Content.SetAnchoredPosX(x);
            return;
        }
        isSkipAnim = true;
        Content.Tween(Prop.AnchoredX, x, JumpTime).WhenDone(() => isSkipAnim = false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack = () =>
        {
            ZSoundTool.PlaySound("Form_Close");
            ZUITool.instance?.SkipWidget(SystemType.玩法);
        };
        topUI.TipCallBack = () => ZUITool.instance?.OpenTextPopWindow(HowItWorks);
        foreach (var row in GamePara.castlecore_conf.Values)
        {
            if (row.GetVal("id", 0) == 0 || row.GetVal("lastid", 0) == -1) continue;
            var info = new LevelInfo(row) { item = levelTemplate.Copy(levelParent) };
            info.item.Object.Rect.AnchoredPosition = info.place;
            info.item.Object.Active = false;
            info.item.Click += ClickItem;
            levelInfos[info.levelId] = info;
        }
        foreach (var to in levelInfos.Values)
            if (levelInfos.TryGetValue(to.Before, out var from)) lines.Add((from, to, DrawPath(from.place, to.place)));
        var isBossFirst = levelInfos.Values.FirstOrDefault(static info => info.config.GetVal("isstart", -1) == 0) is { type: PVELevelType.Boss };
        Content.SetSizeDeltaX(levelInfos.Values.Max(static info => info.place.X) + (isBossFirst ? BehindLastOfBosses : BehindLast));
        leftSkip.Clicked += Skip;
        rightSkip.Clicked += Skip;
        WireBoxes();
    }

    protected override void OnFrame() => ShowVisible();

    SceneObject DrawPath(Vector2 from, Vector2 to)
    {
        var path = lineTemplate.CopyShown(lineParent).Rect;
        var way = to - from;
        path.AnchoredPosition = (from + to) / 2;
        path.SetSizeDeltaX(way.Length());
        path.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        return path.Object;
    }

    /// <summary>Shows the signs in view, and where the buttons lead: to the next big level beyond either side, or to the level to play next.</summary>
    void ShowVisible()
    {
        var (width, shift) = (viewport.Size.X, Content.AnchoredPosition.X);
        LevelInfo? left = null, right = null;
        foreach (var info in levelInfos.Values)
        {
            var x = info.place.X + shift;
            info.item.SetShown(x > -SignWidth && x < Object.Rect.Size.X + SignWidth);
            if (x > width && Leads(info, right, info.place.X < right?.place.X)) right = info;
            if (x < -OutOfView && Leads(info, left, info.place.X > left?.place.X)) left = info;
        }
        foreach (var (from, to, path) in lines) path.SetActiveWithCheck(from.item.Object.Active || to.item.Object.Active);
        leftSkip.Show(left);
        rightSkip.Show(right);

        bool Leads(LevelInfo info, LevelInfo? than, bool isNearer) =>
            info.levelId == defaultLevelId || info.IsBigLevel && (than is null || than.levelId != defaultLevelId && isNearer);
    }

    void Skip(int level)
    {
        if (isSkipAnim) return;
        ZSoundTool.PlaySound("Btn_SetOn");
        JumpToTargetChallageLevel(level, animate: true);
        ClickItem(level);
    }
}
