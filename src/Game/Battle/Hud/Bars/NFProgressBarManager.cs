using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps a unit's bars on the fight canvas from its start to its destruction: the health bar, and others that stack on it by layer.</summary>
public sealed class NFProgressBarManager : Component
{
    const int HealthLayer = -1;

    /// <summary>Canvas units from the middle of a hero's health bar to its ends, with a small margin.</summary>
    const float HeroBarReach = 76;

    /// <summary>Units with this tag show their health bar from the start, as heroes and servants do. Others do once they are hit.</summary>
    const string CastlePluginTag = "城堡插件";

    /// <summary>So that a missing template is logged once, not for every unit.</summary>
    static readonly HashSet<ProgressBarType> reportedMissing = [];

    /// <summary>Logs why a bar is refused.</summary>
    public bool debug;

    public ProgressBarType MainBarType;

    /// <summary>Starts from the unit's heart instead of this object.</summary>
    public bool useHeart;

    /// <summary>World units from there; x is mirrored for the right side.</summary>
    public Vector2 offset;

    /// <summary>Raises the start to the top of the unit's colliders, or to their bottom when bars stack downwards.</summary>
    public bool checkColliderBounds;

    /// <summary>True stacks upwards.</summary>
    public bool upOrDown = true;

    /// <summary>Gives the bars' start point on the canvas, in place of all the above.</summary>
    [RunTime] public Func<Vector2>? OnGetStartPosFunc;

    readonly List<ProgressBarData> bars = [];
    NFUnit? unit;
    Routine? updateTask;

    /// <summary>The health bar's style; null until there is a health bar.</summary>
    ProgressBarStyle? style;

    /// <summary>The health bar has been created or refused since the unit started.</summary>
    bool getHarm;

    /// <summary>Adds a bar. Returns null when it is refused: a health bar has no name, and names are unique within a layer.</summary>
    /// <param name="layer">Below 0 the health bar; others stack in rising order.</param>
    /// <param name="localOffset">A fixed position instead of a place in the stack.</param>
    public NFBaseSliderUI? Add(
        int layer, ProgressBarType progressBarType, string barName, Func<float> GetMaxFunc, Func<float> GetCurrentFunc, Func<bool>? GetVisableFunc,
        Vector2? size = null, Vector2? localOffset = null)
    {
        if (layer < 0 && barName != "") return Refuse("barName不等空则返回,因为基础血条占用了这个范围");
        if (layer < 0 && (int)progressBarType is < 1 or > 19) return Refuse("如果层级不在1-19(闭区间)直接返回,因为这个范围占据了基础组件");
        if (GetBar(layer, barName) is not null) return Refuse("有同名且同层级的条");
        if (!ProgressBarStyle.Of.TryGetValue(progressBarType, out var own)) return Refuse("配置不存在");
        if (NFCamera.current?.canvas is not { } canvas) return null;
        if (Assets.Load<Template>("hpslider", "hpslider", own.ResourceName, canNull: true)?.Create(canvas.Object).Get<NFBaseSliderUI>() is not { } bar)
        {
            if (reportedMissing.Add(progressBarType)) Log.Error($"找不到进度条:hpslider/hpslider/{own.ResourceName} ({progressBarType}, {unit?.templateId})");
            return null;
        }

        bar.Transform.Position = TrasformTool.WorldPostionToCanvas(Transform.Position, canvas);
        if (layer < 0) style = own;
        else bar.Object.Rect.SizeDelta = size ?? style?.BarSize ?? default;
        bars.Insert(bars.FindLastIndex(other => other.Layer <= layer) + 1, new(bar, layer, barName, localOffset));
        bar.SetMaxFunc(GetMaxFunc);
        bar.SetCurrentFunc(GetCurrentFunc);
        bar.SetVisable(GetVisableFunc);
        bar.SetCanvas(canvas);
        bar.SubjectHidden = !Running;
        StartPlacing();
        // Runs on the bar, so that it starts even if the unit is deactivated meanwhile.
        bar.StartRoutine(WaitInit(bar));
        if (debug) Log.Info("创建进度条:" + barName);
        return bar;
    }

    public NFBaseSliderUI? GetBar(int layer, string barName)
    {
        foreach (var bar in bars)
            if (bar.Layer == layer && bar.Name == barName) return bar.Element;
        return null;
    }

    public NFBaseSliderUI? GetDefaultBar(int defaultLayer = HealthLayer) => GetBar(defaultLayer, "");

    public bool Remove(int layer, string barName)
    {
        if (GetBar(layer, barName) is not { } found) return false;
        bars.RemoveAll(bar => bar.Element == found);
        found.Object.Destroy();
        return true;
    }

    protected override void OnWake()
    {
        unit = Object.FindAbove<NFUnit>();
        if (unit is null) return;
        unit.OnMyDestroy += _ => DestroyBars();
        if (unit is not NFHarmableUnit harmable) return;
        harmable.OnMyStart += _ => StartLife(harmable);
        harmable.OnHPChanged += _ => ShowHealth(harmable);
    }

    protected override void OnEnable()
    {
        foreach (var bar in bars) bar.Element.SubjectHidden = false;
        if (bars.Count > 0) StartPlacing();
    }

    protected override void OnDisable()
    {
        updateTask?.Stop();
        foreach (var bar in bars) bar.Element.SubjectHidden = true;
    }

    protected override void OnDestroy() => DestroyBars();

    NFBaseSliderUI? Refuse(string reason)
    {
        if (debug) Log.Info(reason);
        return null;
    }

    void StartLife(NFHarmableUnit harmable)
    {
        // A unit that was stopped without being destroyed still has its old bars.
        if (getHarm) DestroyBars();
        getHarm = harmable is NFRole or NFServant || harmable.tags?.HasTag(CastlePluginTag) == true;
        if (getHarm) CreateDefaultBar(harmable);
    }

    void ShowHealth(NFHarmableUnit harmable)
    {
        if (getHarm) return;
        getHarm = true;
        var destroyed = harmable.GetInfo()?.destroyed != false;
        if (harmable.hp > 0 && !destroyed) CreateDefaultBar(harmable);
        else Refuse($"单位血量为0或被销毁,不创建进度条:{harmable.hp}  {destroyed}");
    }

    void CreateDefaultBar(NFHarmableUnit harmable) => Add(
        HealthLayer, MainBarType, "", () => harmable.maxHp, () => harmable.hp,
        () => harmable.ShowSliderUI && harmable.showHP && NFFight.current is { fightEnd: false });

    void DestroyBars()
    {
        updateTask?.Stop();
        foreach (var (bar, _, _, _) in bars)
        {
            if (bar.Destroyed) continue;
            try
            {
                bar.MyDestroy();
            }
            catch (Exception e)
            {
                Log.Warning($"{bar.Object.Name}: {e}");
            }
            bar.Object.Destroy();
        }
        bars.Clear();
    }

    void StartPlacing()
    {
        if (Running && updateTask is not { Running: true } && NFCamera.current?.canvas is { } canvas) updateTask = StartRoutine(UpdateTask(canvas));
    }

    IEnumerator WaitInit(NFBaseSliderUI bar)
    {
        yield return null;
        bar.Init(unit as NFHarmableUnit);
    }

    IEnumerator UpdateTask(Canvas canvas)
    {
        while (true)
        {
            var start = OnGetStartPosFunc?.Invoke().WithZ() ?? TrasformTool.WorldPostionToCanvas(StartPlace(), canvas);
            if (unit is NFRole) start.X = KeepInside(start.X, canvas.Object.Rect);
            var stacked = 0f;
            foreach (var (bar, layer, _, own) in bars)
            {
                if (!bar.Visable) continue;
                bar.Transform.Position = start;
                if (layer < 0) continue;
                bar.Transform.LocalPosition += ((style?.BarStartPos ?? default) + (own ?? new(0, stacked))).WithZ();
                if (own is null && style is not null) stacked += (upOrDown ? 1 : -1) * (style.IntervalDis + style.BarSize.Y);
            }
            yield return WaitEndOfFrame.Instance;
        }
    }

    /// <summary>A hero at the edge of the screen still shows the whole bar.</summary>
    static float KeepInside(float x, UiRect canvas)
    {
        var screen = canvas.WorldRectByAnchor();
        var reach = HeroBarReach * canvas.WorldScale.X;
        return Math.Clamp(x, screen.Min.X + reach, screen.Max.X - reach);
    }

    Vector3 StartPlace()
    {
        var place = (useHeart ? unit?.heart ?? Transform : Transform).Position;
        if (checkColliderBounds && unit is NFColliderUnit { nfCollider.colls: { } shapes })
            foreach (var shape in shapes) place.Y = Math.Max(place.Y, upOrDown ? shape.Bounds.Max.Y : shape.Bounds.Y);
        return place + new Vector3(unit?.team?.type == TeamType.Right ? -offset.X : offset.X, offset.Y, 0);
    }

    sealed record ProgressBarData(NFBaseSliderUI Element, int Layer, string Name, Vector2? LocalOffset);
}
