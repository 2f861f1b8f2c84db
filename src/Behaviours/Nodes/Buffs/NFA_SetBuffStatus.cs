using System.Collections;

namespace Keepfall.Game;

/// <summary>Adds a modifier to one or more statuses. With a stay time it removes them again when it stops, however early.</summary>
public sealed class NFA_SetBuffStatus : NFStatusAction
{
    /// <summary>Used instead of the single status, except for overrides of the special statuses 200 to 204.</summary>
    [NFParam] public List<NFUnit.StatusType>? status;

    /// <summary>Seconds. Without it, or below 0, the modifiers stay.</summary>
    [NFFormula] public string? stayTimeStr;

    public static string Add_Conver_String(string oldString, string addSkill) => oldString.IsNullOrEmpty() ? addSkill : $"{oldString},{addSkill}";

    /// <summary>Removes each item once.</summary>
    public static string Remove_Conver_String(string oldString, string removeSkill)
    {
        var items = Split_Conver_String(oldString);
        foreach (var item in Split_Conver_String(removeSkill)) items.Remove(item);
        return Combin_Conver_StringSplit(items);
    }

    public static List<string> Split_Conver_String(string skillString) => [.. skillString.Split(',', StringSplitOptions.RemoveEmptyEntries)];

    public static string Combin_Conver_StringSplit(IEnumerable<string> items) => string.Join(',', items);

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        var stayTime = Evaluate(stayTimeStr, -1);
        if (TargetOrLast() is { } target && tree.GetObjP(buffDataStr) is { } value)
            foreach (var kind in Statuses()) Apply(target, kind, value, undoAtStop: stayTime >= 0);
        RunRoutine(Stay(stayTime));
    }

    List<NFUnit.StatusType> Statuses()
    {
        var special = addType == StatusAddType.覆盖 && statusType is >= NFUnit.StatusType.SEALSKILL and <= NFUnit.StatusType.IGNORESOILDHARM;
        return status is [_, ..] && !special ? status : [statusType];
    }

    void Apply(NFUnit target, NFUnit.StatusType kind, object value, bool undoAtStop)
    {
        var targetLife = target.Life;
        Add(target, kind, value);
        if (!undoAtStop) return;
        Life.OnEnd(() =>
        {
            if (targetLife.Alive) Remove(target, kind, value);
        });
    }

    IEnumerator Stay(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += QelFixedUpdateManager.deltaTime) yield return null;
        MyStop();
    }
}
