using System.Globalization;

namespace Keepfall.Game;

/// <summary>Base of the nodes that add modifiers to a unit's statuses or remove them.</summary>
public abstract class NFStatusAction : NFActionParam
{
    /// <summary>Rate bonus, rate reduction, override.</summary>
    public enum StatusAddType { 加成, 减成, 覆盖 }

    [NFReads<NFUnitInfo>(Needed = true)] public string targetUnitName = "";
    [NFParam] public NFUnit.StatusType statusType;
    [NFParam] public StatusAddType addType;

    /// <summary>Names the value: a number, or for overrides also a flag or a text.</summary>
    [NFParam(Needed = true)] public string buffDataStr = "";

    NFUnitInfo? lastTarget;

    public override void Init(NFUnit unit, NFActionInfo? info, NFActionTree? tree)
    {
        base.Init(unit, info, tree);
        lastTarget = null;
    }

    /// <summary>The target unit; while the key holds no record, the target of the previous start.</summary>
    protected NFUnit? TargetOrLast() => (lastTarget = Read<NFUnitInfo>(targetUnitName) ?? lastTarget)?.unit.Live();

    protected void Add(NFUnit target, NFUnit.StatusType status, object value)
    {
        if (addType == StatusAddType.加成) target.AddPRateAdd(status, Number(value));
        else if (addType == StatusAddType.减成) target.AddPRateDiff(status, Number(value));
        else if (IsTextList(status)) EditText(target, status, value, NFA_SetBuffStatus.Add_Conver_String);
        else
        {
            target.AddPConver(status, OverrideOf(status, value));
            if (status == NFUnit.StatusType.SEALHPUPPERLIMIT && target is NFHarmableUnit body) body.hp = MathF.Min(body.hp, body.maxHp - body.SealedHp);
        }
    }

    protected void Remove(NFUnit target, NFUnit.StatusType status, object value)
    {
        if (addType == StatusAddType.加成) target.RemovePRateAdd(status, Number(value));
        else if (addType == StatusAddType.减成) target.RemovePRateDiff(status, Number(value));
        else if (IsTextList(status)) EditText(target, status, value, NFA_SetBuffStatus.Remove_Conver_String);
        else target.RemovePConver(status, OverrideOf(status, value));
    }

    static bool IsTextList(NFUnit.StatusType status) => StatusKind.Of(status).Default is string;

    /// <summary>Converts ints for a float status, whose readers would skip an int override.</summary>
    static object OverrideOf(NFUnit.StatusType status, object value) => StatusKind.Of(status).Default is float ? Number(value) : value;

    static float Number(object value) => value is int whole ? whole : (float)value;

    /// <summary>A text status has one override, which holds all its items.</summary>
    static void EditText(NFUnit target, NFUnit.StatusType status, object value, Func<string, string, string> edit)
    {
        var items = target.GetStatusP<string>(status);
        target.RemovePConver(status, items);
        target.AddPConver(status, edit(items, Convert.ToString(value, CultureInfo.InvariantCulture)!));
    }
}
