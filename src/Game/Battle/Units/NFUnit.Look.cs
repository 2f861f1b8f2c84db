namespace Keepfall.Game;

/// <summary>Looks up a unit's effects and sounds, and hides or shows its renderers.</summary>
public partial class NFUnit
{
    const string DEFAULT = "default";

    /// <summary>Names by occasion and tag; "default" covers all other tags.</summary>
    [RunTime] public Dictionary<NFResType, Dictionary<string, string>>? effects, sounds;

    /// <summary>Renderers that <see cref="Show"/> enables again.</summary>
    readonly HashSet<Visual> showSr = [];

    /// <summary>The effects for an occasion: those of the tags, else the default one.</summary>
    public List<string> GetEffect(NFResType type, params IEnumerable<string> tags) => NamesOf(effects, type, tags);

    /// <summary>The first result of <see cref="GetEffect"/>, or null.</summary>
    public string? GetEffectFirst(NFResType type, params IEnumerable<string> tags) => GetEffect(type, tags).FirstOrDefault();

    /// <inheritdoc cref="GetEffect"/>
    public List<string> GetSound(NFResType type, params IEnumerable<string> tags) => NamesOf(sounds, type, tags);

    public virtual void SetEffect(Dictionary<NFResType, Dictionary<string, string>>? effects) => this.effects = effects;

    public void SetSound(Dictionary<NFResType, Dictionary<string, string>>? sounds) => this.sounds = sounds;

    /// <summary>Hides the unit's renderers and effects. With a destroy event, its destroy animations start and stay visible.</summary>
    public virtual void Hidden(NFDestroyEvent? e)
    {
        if (!this.IsLive()) return;
        var anims = e is null ? [] : Object.FindAllBelow<NFDestoryAnim>();
        foreach (var anim in anims) anim.Destroy(e);
        foreach (var effect in Object.FindAllBelow<FightEffect>()) effect.Object.Active = false;
        foreach (var visual in Object.FindAllBelow<Visual>())
            if (!anims.Exists(anim => anim.Object == visual.Object)) HiddenRenderer(visual);
        if (GetInfo() is { } record) record.hidden = true;
    }

    /// <summary>Disables a renderer until <see cref="Show"/>. Skips renderers of units attached to this one.</summary>
    public void HiddenRenderer(Visual sr)
    {
        if (!sr.Enabled || sr.Object.FindAbove<NFUnit>() != this) return;
        showSr.Add(sr);
        sr.Enabled = false;
    }

    /// <summary>Enables the hidden renderers again.</summary>
    public virtual void Show()
    {
        foreach (var visual in showSr) visual.Enabled = true;
        showSr.Clear();
        if (GetInfo() is { } record) record.hidden = false;
    }

    /// <summary>Whether a world position is on screen.</summary>
    public static bool IsInnerScreen(System.Numerics.Vector2 pos) =>
        NFCamera.current is { cam: var cam } && cam.WorldToViewport(pos.WithZ()) is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>Whether the unit and its trees trace to the fight log.</summary>
    public bool NeedLog() => FightLog.Tracing;

    static List<string> NamesOf(Dictionary<NFResType, Dictionary<string, string>>? all, NFResType type, IEnumerable<string> tags)
    {
        if (all?.GetValueOrDefault(type) is not { } names) return [];
        List<string> found = [.. tags.Select(names.GetValueOrDefault).OfType<string>()];
        if (found.Count == 0 && names.TryGetValue(DEFAULT, out var other)) found.Add(other);
        return found;
    }
}
