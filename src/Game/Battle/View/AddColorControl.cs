using System.Collections;

namespace Keepfall.Game;

/// <summary>Tints, fades and flashes all visuals of a unit at once, through one material that they share.</summary>
public class AddColorControl : Component
{
    const float RiseTime = .1f, FallTime = .4f;

    readonly Material material = new();
    readonly List<Visual> parts = [];
    Color _color = Color.White;
    Color defaultColor = Color.White;
    float alpha = 1;
    Routine? _flashWhiteTask;
    bool flashing;

    /// <summary>Also collects the visuals of inactive children.</summary>
    public bool selectHidden;

    /// <summary>Doesn't reset the colours when the unit is enabled again.</summary>
    public bool dontInit;

    /// <summary>Applied on creation and on every enable.</summary>
    public Color DefaultBackColor = Color.Black, _defaultColor = Color.White;

    /// <summary>Pictures that keep their own colours.</summary>
    public List<Visual> OtherSpriteRenderers = [];

    /// <summary>Multiplies all colours; above 1 it brightens up to white.</summary>
    [RunTime]
    public Color Color
    {
        get => _color;
        set
        {
            _color = value;
            material.Tint = value.WithAlpha(value.A * alpha);
        }
    }

    /// <summary>Added to all colours.</summary>
    [RunTime]
    public Color BackColor
    {
        get => material.Added;
        set => material.Added = value;
    }

    /// <summary>The tint to which flashes return; setting it applies it.</summary>
    [RunTime]
    public Color DefaultColor
    {
        get => defaultColor;
        set
        {
            defaultColor = value;
            Color = value;
        }
    }

    /// <summary>Collects the pictures; call it again after some were added or taken away. Particles, trails and lines keep their colours.</summary>
    public virtual void InitDatas()
    {
        foreach (var part in parts)
            if (part.Live()?.Material == material) part.Material = null;
        parts.Clear();
        foreach (var visual in selectHidden ? Object.FindAllBelow<Visual>(inactiveToo: true) : Object.FindAllSwitchedOn<Visual>())
        {
            if (visual is Particles or Trail or Line || visual.Material is not null || OtherSpriteRenderers.Contains(visual)) continue;
            if (visual is not Label && visual.Get<IgnoreAddColor>() is not null) continue;
            visual.Material = material;
            parts.Add(visual);
        }
    }

    public virtual void SetAlpha(float value)
    {
        alpha = value;
        Color = _color;
    }

    /// <summary>Brightens the default tint by this much; 0 restores it.</summary>
    public virtual void SetFlashWhiteRate(float rate) => Color = Brighter(rate);

    /// <summary>Flashes white, the stronger the greater the damage.</summary>
    /// <param name="timeRate">Speed factor; at 1 a flash lasts half a second.</param>
    /// <param name="loops">Negative flashes until <see cref="InitFlashWhite"/>.</param>
    public virtual void FlashWhite(float harm, float timeRate = 1, float whiteRate = 1, int loops = 1)
    {
        if (!Object.ActiveInScene) return;
        InitFlashWhite();
        Color = defaultColor;
        if (loops == 0) return;
        // Runs on the UI manager, so that it goes on while the unit is inactive.
        var runner = (Component?)ZUITool.instance ?? this;
        _flashWhiteTask = runner.StartRoutine(Flash(VectorMaths.Lerp(.8f, 1, (harm - 40) / 120) * whiteRate, timeRate, loops));
    }

    /// <summary>Stops the running flash.</summary>
    public void InitFlashWhite()
    {
        _flashWhiteTask?.Stop();
        if (flashing) Color = defaultColor;
        flashing = false;
    }

    protected override void OnWake()
    {
        InitDatas();
        Restore();
    }

    protected override void OnEnable()
    {
        if (!dontInit) Restore();
    }

    protected override void OnDisable()
    {
        if (flashing) Color = defaultColor;
    }

    protected override void OnDestroy() => InitFlashWhite();

    void Restore()
    {
        BackColor = DefaultBackColor;
        DefaultColor = _defaultColor;
        SetAlpha(1);
        SetFlashWhiteRate(0);
    }

    Color Brighter(float by) => new(defaultColor.R + by, defaultColor.G + by, defaultColor.B + by, defaultColor.A);

    IEnumerator Flash(float strength, float timeRate, int loops)
    {
        flashing = true;
        for (var loop = 0; loop != loops; loop++)
        {
            for (var left = RiseTime; left > 0; left -= Time.Delta * timeRate)
            {
                Color = Brighter(strength * (RiseTime - left) / RiseTime);
                yield return null;
            }
            for (var left = FallTime; left > 0; left -= Time.Delta * timeRate)
            {
                Color = Brighter(MathF.Pow(strength * left / FallTime, 1.3f));
                yield return null;
            }
            Color = defaultColor;
        }
        flashing = false;
    }
}
