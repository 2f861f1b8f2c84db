/*
 * Funnels typed, untyped and numeric writes into SetVal, the one method a subclass has to supply;
 * the initial value goes there too unless SetValInit is overridden.
 */
namespace Keepfall.Game;

/// <summary>A value that nodes and triggers set.</summary>
public abstract class NFCollecterSetable<T> : NFCollecter<T>
{
    public override Type SetableType => typeof(T);

    public abstract void SetVal(T value);

    /// <summary>Sets the initial value.</summary>
    public virtual void SetValInit(T value) => SetVal(value);

    /// <summary>
    /// A value that is already a T passes unchanged, null becomes the default of T, and anything
    /// else goes through PropertyNumber.Convert.
    /// </summary>
    public override void SetObjVal(object? val) => SetVal(val is T same ? same : val is null ? default! : PropertyNumber.Convert<T>(val)!);

    private protected override bool TrySetNumber(double number)
    {
        if (PropertyNumber.Is<T>()) SetVal(PropertyNumber.To<T>(number));
        return PropertyNumber.Is<T>();
    }
}
