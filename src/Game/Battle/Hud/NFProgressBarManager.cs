using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the bars over a unit: its health, which comes by itself, and others that stack on it by their layers.</summary>
public sealed class NFProgressBarManager : Component
{
    const int HealthLayer = -1;

    sealed record Bar(NFBaseSliderUI Element, int Layer, string Name, Vector2? LocalOffset);

    readonly List<Bar> bars = [];
    NFHarmableUnit? unit;
    Routine? updateTask;
    ProgressBarStyle style = ProgressBarStyle.Of[ProgressBarType.无血条];

    public ProgressBarType MainBarType;

    /// <summary>Seen from the unit's middle instead of from this object.</summary>
    public bool useHeart;

    /// <summary>World units from there; to the other side for units of the right.</summary>
    public Vector2 offset;

    /// <summary>Further bars lie above it, not below.</summary>
    public bool upOrDown = true;

    /// <summary>Says in the canvas's world where the bars are, in place of all the above.</summary>
    [RunTime] public Func<Vector2>? OnGetStartPosFunc;

    /// <summary>Null when it is refused: health bars have no name, and each name counts once on a layer.</summary>
    /// <param name="layer">Below 0 the health bar, above it others from the bottom up.</param>
    /// <param name="localOffset">A place of its own instead of one in the stack.</param>
    public NFBaseSliderUI? Add(int layer, ProgressBarType progressBarType, string barName, Func<float> GetMaxFunc, Func<float> GetCurrentFunc, Func<bool>? GetVisableFunc, Vector2? size = null, Vector2? localOffset = null)
    {
        if (layer < 0 && (barName != "" || (int)progressBarType is < 1 or > 19) || GetBar(layer, barName) is not null) return null;
        if (!ProgressBarStyle.Of.TryGetValue(progressBarType, out var own) || NFCamera.current?.canvas is not { } canvas) return null;
        if (Assets.Load<Template>("hpslider", "hpslider", own.ResourceName, canNull: true)?.Create(canvas.Object).Get<NFBaseSliderUI>() is not { } bar) return null;

        if (layer < 0) style = own;
        else bar.Object.Rect.SizeDelta = size ?? style.BarSize;
        var at = bars.FindIndex(other => other.Layer > layer);
        bars.Insert(at < 0 ? bars.Count : at, new(bar, layer, barName, localOffset));
        bar.SetMaxFunc(GetMaxFunc);
        bar.SetCurrentFunc(GetCurrentFunc);
        bar.SetVisable(GetVisableFunc);
        bar.SetCanvas(canvas);
        if (updateTask is not { Running: true }) updateTask = StartRoutine(UpdateTask(canvas));
        StartRoutine(WaitInit(bar));
        return bar;
    }

    public NFBaseSliderUI? GetBar(int layer, string barName) => bars.Find(bar => bar.Layer == layer && bar.Name == barName)?.Element;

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
        unit = Object.FindAbove<NFHarmableUnit>();
        if (unit is not null) unit.OnHPChanged += _ => ShowHealth();
    }

    // Heroes and their helpers show their health from the beginning, others once they are hit.
    protected override void OnStart()
    {
        if (unit is NFRole or NFServant) ShowHealth();
    }

    protected override void OnEnable()
    {
        foreach (var bar in bars) bar.Element.SubjectHidden = false;
        if (bars.Count > 0 && NFCamera.current?.canvas is { } canvas) updateTask = StartRoutine(UpdateTask(canvas));
    }

    protected override void OnDisable()
    {
        foreach (var bar in bars) bar.Element.SubjectHidden = true;
    }

    protected override void OnDestroy()
    {
        foreach (var bar in bars)
        {
            if (bar.Element.Destroyed) continue;
            bar.Element.MyDestroy();
            bar.Element.Object.Destroy();
        }
        bars.Clear();
    }

    void ShowHealth()
    {
        if (!Running || unit!.hp <= 0 || GetDefaultBar() is not null) return;
        Add(HealthLayer, MainBarType, "", () => unit.maxHp, () => unit.hp, () => unit.hp > 0);
    }

    IEnumerator WaitInit(NFBaseSliderUI bar)
    {
        yield return null;
        if (bar.IsLive()) bar.Init(unit);
    }

    IEnumerator UpdateTask(Canvas canvas)
    {
        while (true)
        {
            var start = OnGetStartPosFunc?.Invoke().WithZ() ?? TrasformTool.WorldPostionToCanvas(StartPlace, canvas);
            var stacked = 0f;
            foreach (var (bar, layer, _, own) in bars)
            {
                if (!bar.Visable) continue;
                bar.Transform.Position = start;
                if (layer < 0) continue;
                bar.Transform.LocalPosition += (style.BarStartPos + (own ?? new(0, stacked))).WithZ();
                if (own is null) stacked += (upOrDown ? 1 : -1) * (style.IntervalDis + style.BarSize.Y);
            }
            yield return WaitEndOfFrame.Instance;
        }
    }

    Vector3 StartPlace
    {
        get
        {
            var from = useHeart && unit is not null ? unit.heart! : Transform;
            return from.Position + new Vector3(offset.X * MathF.Sign(Transform.Right.X), offset.Y, 0);
        }
    }
}
