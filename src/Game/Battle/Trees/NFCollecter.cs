/*
 * Gives the untyped reads of the base class a typed source. GetVal supplies the raw value, and
 * GetSecVal wraps it with modifiers and error context; GetObjVal, TryCopyTo and TryGetNumber all
 * go through GetSecVal.
 */
namespace Keepfall.Game;

/// <summary>A named value of one type.</summary>
public abstract class NFCollecter<T> : NFCollecterBase
{
    public abstract T GetVal();

    /// <summary>The value with status modifiers applied, unless <paramref name="noSec"/>.</summary>
    public virtual T GetSecVal(bool noSec)
    {
        try
        {
            var value = GetVal();
            // Modifiers need a unit as the owner; a value owned by a tree is returned raw even
            // with canSecondData set.
            return !noSec && canSecondData && owner is NFUnit of ? of.CalculateSecVal(value, name, ignoreMinValue: false) : value;
        }
        catch (Exception e)
        {
            var unit = owner.GetUnit().Live();
            var unitText = unit is null ? "" : $"{unit.Name}--{unit.templateId}--{unit.id}";
            throw new QelException($"获取读写器数据出错:\r\n阵营{unit?.team?.type}\r\n单位:{unitText}\r\n行为树:{(owner as NFActionTree)?.name}\r\n{e.Message}", e);
        }
    }

    public override object? GetObjVal(bool noSec) => GetSecVal(noSec);

    public override bool TryCopyTo(NFCollecterBase target)
    {
        // Both sides must have the same T, so an int is not copied to a float variable. Reference
        // types are refused.
        if (!typeof(T).IsValueType || target is not NFCollecterSetable<T> same) return false;
        // Stores the modified value, not the raw one.
        same.SetVal(GetSecVal(noSec: false));
        return true;
    }

    private protected override bool TryGetNumber(bool noSec, out double number)
    {
        number = PropertyNumber.Is<T>() ? PropertyNumber.From(GetSecVal(noSec)) : 0;
        return PropertyNumber.Is<T>();
    }
}
