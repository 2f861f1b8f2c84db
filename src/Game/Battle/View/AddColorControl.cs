using System.Collections;

namespace Keepfall.Game;

/// <summary>Tints everything that shows a unit, at once: white flashes, fading, lights. All its pictures share one material for that.</summary>
public class AddColorControl : Component
{
    const float RiseTime = .1f;
    const float FallTime = .4f;

    readonly Material material = new();
    readonly List<Visual> found = [];
    Color tint = Color.White;
    Color normal = Color.White;
    float alpha = 1;
    Routine? flash;

    /// <summary>Also takes what is hidden when it collects the pictures.</summary>
    public bool selectHidden;

    /// <summary>Keeps its colours when the unit is switched on again.</summary>
    public bool dontInit;

    /// <summary>The light that is added from the start.</summary>
    public Color DefaultBackColor = Color.Black;

    /// <summary>The tint from the start.</summary>
    public Color _defaultColor = Color.White;

    /// <summary>They keep their own colours.</summary>
    public List<Visual> OtherSpriteRenderers = [];

    /// <summary>Multiplies all colours; above 1 it brightens up to white.</summary>
    [RunTime]
    public Color Color
    {
        get => tint;
        set
        {
            tint = value;
            Apply();
        }
    }

    /// <summary>Light added to all colours.</summary>
    [RunTime]
    public Color BackColor
    {
        get => material.Added;
        set => material.Added = value;
    }

    /// <summary>The tint to which flashes return.</summary>
    [RunTime]
    public Color DefaultColor
    {
        get => normal;
        set => Color = normal = value;
    }

    /// <summary>Collects the pictures anew, after some were added.</summary>
    public virtual void InitDatas()
    {
        found.Clear();
        Object.CollectBelow(found, selectHidden);
        foreach (var visual in found)
            if (visual.Material is null && visual.Get<IgnoreAddColor>() is null && !OtherSpriteRenderers.Contains(visual)) visual.Material = material;
    }

    public virtual void SetAlpha(float value)
    {
        alpha = value;
        Apply();
    }

    /// <summary>Makes the unit this much brighter; 0 is its usual colour.</summary>
    public virtual void SetFlashWhiteRate(float rate) => Color = Brighter(rate);

    /// <summary>Flashes white, the more the greater the harm.</summary>
    /// <param name="timeRate">How fast it goes.</param>
    /// <param name="loops">How often; -1 until <see cref="InitFlashWhite"/>.</param>
    public virtual void FlashWhite(float harm, float timeRate = 1, float whiteRate = 1, int loops = 1)
    {
        if (!Object.ActiveInScene) return;
        InitFlashWhite();
        if (loops == 0) return;
        // It goes on while the unit is hidden.
        flash = ((Component?)ZUITool.instance ?? this).StartRoutine(Flash(VectorMaths.Lerp(.8f, 1, (harm - 40) / 120) * whiteRate, timeRate, loops));
    }

    public void InitFlashWhite()
    {
        flash?.Stop();
        flash = null;
        Color = normal;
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

    protected override void OnDisable() => Color = normal;

    void Restore()
    {
        BackColor = DefaultBackColor;
        DefaultColor = _defaultColor;
        SetAlpha(1);
        SetFlashWhiteRate(0);
    }

    void Apply() => material.Tint = tint.WithAlpha(tint.A * alpha);

    Color Brighter(float by) => new(normal.R + by, normal.G + by, normal.B + by, normal.A);

    IEnumerator Flash(float strength, float timeRate, int loops)
    {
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
            Color = normal;
        }
    }
}
