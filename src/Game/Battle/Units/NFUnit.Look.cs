namespace Keepfall.Game;

/// <summary>What a unit wants to be seen and heard of it. Others draw and play it.</summary>
public partial class NFUnit
{
    const string DEFAULT = "default";

    /// <summary>By occasion, the names by tag; "default" is for all other tags.</summary>
    [RunTime] public Dictionary<NFResType, Dictionary<string, string>>? effects, sounds;

    /// <summary>What it has hidden of itself.</summary>
    readonly HashSet<Visual> showSr = [];

    /// <summary>The effects for an occasion: those of the tags, else the default one.</summary>
    public List<string> GetEffect(NFResType type, params IEnumerable<string> tags) => NamesOf(effects, type, tags);

    /// <summary>The first of them; null when there is none.</summary>
    public string? GetEffectFirst(NFResType type, params IEnumerable<string> tags) => GetEffect(type, tags).FirstOrDefault();

    /// <inheritdoc cref="GetEffect"/>
    public List<string> GetSound(NFResType type, params IEnumerable<string> tags) => NamesOf(sounds, type, tags);

    public virtual void SetEffect(Dictionary<NFResType, Dictionary<string, string>>? effects) => this.effects = effects;

    public void SetSound(Dictionary<NFResType, Dictionary<string, string>>? sounds) => this.sounds = sounds;

    /// <summary>Lets nothing of it be seen but its end, if it is destroyed.</summary>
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

    /// <summary>Hides a part until <see cref="Show"/>; parts of units that hang on this one are theirs.</summary>
    public void HiddenRenderer(Visual sr)
    {
        if (!sr.Enabled || sr.Object.FindAbove<NFUnit>() != this) return;
        showSr.Add(sr);
        sr.Enabled = false;
    }

    /// <summary>Lets all be seen again that was hidden.</summary>
    public virtual void Show()
    {
        foreach (var visual in showSr) visual.Enabled = true;
        showSr.Clear();
        if (GetInfo() is { } record) record.hidden = false;
    }

    /// <summary>Whether the player sees the place.</summary>
    public static bool IsInnerScreen(System.Numerics.Vector2 pos) =>
        NFCamera.current is { cam: var cam } && cam.WorldToViewport(pos.WithZ()) is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>Whether its trees write what they do to the fight log.</summary>
    public bool NeedLog() => false;

    static List<string> NamesOf(Dictionary<NFResType, Dictionary<string, string>>? all, NFResType type, IEnumerable<string> tags)
    {
        if (all?.GetValueOrDefault(type) is not { } names) return [];
        List<string> found = [.. tags.Select(names.GetValueOrDefault).OfType<string>()];
        if (found.Count == 0 && names.TryGetValue(DEFAULT, out var other)) found.Add(other);
        return found;
    }
}
