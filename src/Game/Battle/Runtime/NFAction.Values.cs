namespace Keepfall.Game;

/// <summary>Helpers that read and write the tree values named by a node's parameters. An empty key means that the parameter isn't set.</summary>
public abstract partial class NFAction
{
    protected T? Read<T>(string? key, T? fallback = default) => key.IsNullOrEmpty() ? fallback : tree.GetP<T>(key);

    /// <summary>Throws when the value is null or of another type.</summary>
    protected T Require<T>(string key) where T : class => tree.GetObjP(key) as T ?? throw new QelException($"{key} holds no {typeof(T).Name}");

    /// <summary>Does nothing when the key is empty.</summary>
    protected void Write<T>(string? key, T value)
    {
        if (!key.IsNullOrEmpty()) tree.SetP(key, value);
    }

    protected float Evaluate(string? formula, float fallback = 0) => formula.IsNullOrEmpty() ? fallback : tree.GetExpressionVal(formula);

    /// <summary>The unit of the record under a key; null without a key or a record, and once the unit is gone.</summary>
    protected NFUnit? UnitAt(string? key) => Read<NFUnitInfo>(key)?.unit.Live();

    /// <summary>As <see cref="UnitAt"/>, but an empty key gives the node's own unit.</summary>
    protected NFUnit? UnitAtOrOwn(string? key) => key.IsNullOrEmpty() ? unit : UnitAt(key);

    /// <summary>As <see cref="UnitAt"/>, but also null for a destroyed unit that is still playing its death.</summary>
    protected NFUnit? StandingUnitAt(string? key) => Read<NFUnitInfo>(key) is { destroyed: false } record ? record.unit.Live() : null;

    protected bool NamesCollecter(string? name) => !name.IsNullOrEmpty() && tree.GetCollecter(name) is not null;

    /// <summary>The record under a key; without a key that of the node's own unit.</summary>
    protected NFUnitInfo? RecordAtOrOwn(string? key) => key.IsNullOrEmpty() ? unit.GetInfo() : tree.GetP<NFUnitInfo>(key);

    /// <summary>The record under a key; null instead of an error when the tree has no such value.</summary>
    protected NFUnitInfo? RecordIfAny(string? key) => key.IsNullOrEmpty() ? null : tree.GetDefP<NFUnitInfo>(key, null);

    protected static QelException NoUnit(string? key) => new($"{key} holds no live unit");

    /// <summary>The value of the collecter of that name, else the text itself.</summary>
    protected string TextOrCollecter(string text) => tree.GetCollecter(text) is null ? text : tree.GetP<string>(text) ?? "";

    /// <summary>Draws from the fight's seeded generator, which effects don't use, so a seed reproduces a fight. Not synchronised between clients.</summary>
    protected static float RandomRange(float min, float max) => NFFight.current!.GetRandom(MathF.Min(min, max), MathF.Max(min, max));

    /// <inheritdoc cref="RandomRange"/>
    protected static int RandomIndex(int count) => (int)RandomRange(0, count);

    /// <summary>A seed for a node that was given none, drawn from the fight's generator so that a seeded fight repeats.</summary>
    protected static int FreshSeed() => RandomIndex(1_000_000);
}
