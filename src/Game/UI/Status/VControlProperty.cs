namespace Keepfall.Game;

/// <summary>A setter that writes a stored value into its target; see <c>Setters.cs</c>.</summary>
/// <param name="get">Reads the current value; null if the target has no readable one.</param>
/// <param name="say">Describes the value for authors.</param>
public abstract class VControlProperty<TTarget, TValue>(string title, Func<TTarget, TValue>? get, Action<TTarget, TValue> set, Func<TValue, string>? say = null)
    : VControlBase where TTarget : EngineObject
{
    public TTarget target = null!;

    protected abstract ref TValue Stored { get; }

    public override void Apply() => set(Need(target), Stored);

    public override void SetValue()
    {
        if (get is not null) Stored = get(Need(target));
    }

    public override string GetName() => string.Format(title, NameOf(target), say is null ? Stored : say(Stored));
}

/// <summary>A property setter whose value is in the field <c>val</c>.</summary>
public abstract class VControlVal<TTarget, TValue>(string title, Func<TTarget, TValue>? get, Action<TTarget, TValue> set, Func<TValue, string>? say = null)
    : VControlProperty<TTarget, TValue>(title, get, set, say) where TTarget : EngineObject
{
    public TValue val = default!;

    protected sealed override ref TValue Stored => ref val;
}
