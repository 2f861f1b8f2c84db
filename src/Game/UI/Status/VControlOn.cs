namespace Keepfall.Game;

/// <summary>A setter that runs an action on its target and has no value.</summary>
public abstract class VControlOn<TTarget>(string title, Action<TTarget> apply) : VControlBase where TTarget : EngineObject
{
    public TTarget target = null!;

    public override void Apply() => apply(Need(target));

    public override string GetName() => string.Format(title, NameOf(target));
}
