namespace Keepfall.Game;

/// <summary>
/// A named value of a tree or unit: either a variable or a live reading of the fight. Derive from <see cref="NFCollecterSetable{T}"/> or <see
/// cref="NFCollecterRead{T}"/>.
/// </summary>
public abstract class NFCollecterBase : NFInitAble, ISetParams
{
    /// <summary>Definitions may set it; nothing reads it.</summary>
    [NFParam] public bool changeTeamInitData;

    public string name = "";
    public NFClassInfo? info;

    public IHasCollecter owner = null!;

    /// <summary>The unit's status modifiers of the same name apply to this value.</summary>
    public bool canSecondData;

    public static NFCollecterBase Create(IHasCollecter owner, NFClassInfo info)
    {
        var collecter = NFExt.Collecters.Take(info);
        collecter.Init(owner, info);
        return collecter;
    }

    /// <summary>Creates a collecter at run time, without a definition.</summary>
    public static C Create<C>(IHasCollecter owner, string name, bool canSecondData = false) where C : NFCollecterBase
    {
        var collecter = (C)Create(owner, NFClassInfo.Create<C>(name));
        collecter.canSecondData = canSecondData;
        return collecter;
    }

    public sealed override void Init() => throw new QelException("禁止调用!");

    public virtual void Init(IHasCollecter owner, NFClassInfo info)
    {
        base.Init();
        this.owner = owner;
        name = info.name ?? "";
        canSecondData = false;
        if (this.info is null)
        {
            this.info = info;
            NFExt.SetParams(this, info);
        }
        Reset();
    }

    /// <summary>The record of the owning unit; null before the unit's first start.</summary>
    protected NFUnitInfo? UnitInfo => owner.GetUnit().GetInfo();

    public virtual object? GetObjVal(bool noSec) => throw new QelException("禁止调用!");

    public virtual void SetObjVal(object? val) => throw new QelException("禁止调用!");

    /// <summary>Null for a read-only collecter.</summary>
    public virtual Type? SetableType => null;

    /// <summary>The value as <typeparamref name="T"/>. Numbers are converted; false for a value of another kind.</summary>
    public bool TryRead<T>(bool noSec, out T? value)
    {
        if (this is NFCollecter<T> same) value = same.GetSecVal(noSec);
        else if (PropertyNumber.Is<T>())
            value = TryGetNumber(noSec, out var number) ? PropertyNumber.ToChecked<T>(number) : PropertyNumber.Convert<T>(GetObjVal(noSec));
        else
        {
            var found = GetObjVal(noSec);
            value = found is T fits ? fits : default;
            return found is T || found is null && default(T) is null;
        }
        return true;
    }

    /// <summary>Sets the value. Numbers are converted; false when it can't take that kind.</summary>
    public bool TryWrite<T>(T val)
    {
        if (this is NFCollecterSetable<T> same) same.SetVal(val);
        else if (SetableType?.IsAssignableFrom(typeof(T)) == true) SetObjVal(val);
        else return PropertyNumber.Is<T>() && TrySetNumber(PropertyNumber.From(val));
        return true;
    }

    /// <summary>Copies a number, a vector or the like to a variable of the same type, without boxing it. False for all other values.</summary>
    public virtual bool TryCopyTo(NFCollecterBase target) => false;

    /// <summary>Restores the configured value; called by <c>Init</c>.</summary>
    protected virtual void Reset() { }

    private protected virtual bool TryGetNumber(bool noSec, out double number)
    {
        number = 0;
        return false;
    }

    private protected virtual bool TrySetNumber(double number) => false;
}
