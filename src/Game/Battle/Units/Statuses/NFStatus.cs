namespace Keepfall.Game;

/// <summary>
/// Damage, attack and speed modifiers by type. <c>Add</c> entries are summed; the strongest <c>Replace</c> entry wins if it exceeds that sum.
/// </summary>
public sealed class NFStatus
{
    readonly Dictionary<NFStatusType, List<NFStatusSimple>> statusDic = [];

    /// <summary>Returns null for an undefined status type.</summary>
    /// <param name="unit">The unit that applies the modifier.</param>
    public NFStatusSimple? AddStatus(NFUnit unit, NFStatusType statusType, NFStatusAddType addType, float value)
    {
        if (!Enum.IsDefined(statusType)) return null;
        var entry = new NFStatusSimple<float>(unit, value, addType, statusType);
        if (!statusDic.TryGetValue(statusType, out var entries)) statusDic[statusType] = entries = [];
        entries.Add(entry);
        return entry;
    }

    public void RemoveStatus(NFStatusSimple entry) => Of(entry.statusType).Remove(entry);

    public bool Contains(NFStatusType statusType) => Of(statusType).Count > 0;

    public bool GetBool(NFStatusType statusType) => Contains(statusType);

    /// <summary>The entries that were added by units of that name.</summary>
    public List<NFStatusSimple> ContainsBuffs(NFStatusType statusType, string unitName) => Of(statusType).FindAll(entry => entry.unit.Name == unitName);

    public int ContainsCount(NFStatusType statusType, string unitName) => ContainsBuffs(statusType, unitName).Count;

    /// <summary>The factor that results from all entries of a type; 1 without any.</summary>
    public float GetFloatVal(NFStatusType statusType)
    {
        var (sum, strongest) = (0f, 0f);
        foreach (var entry in Of(statusType).OfType<NFStatusSimple<float>>())
        {
            if (entry.addType == NFStatusAddType.Add) sum += entry.val;
            else if (Math.Abs(entry.val) > Math.Abs(strongest)) strongest = entry.val;
        }
        return 1 + (Math.Abs(strongest) > Math.Abs(sum) ? strongest : sum);
    }

    List<NFStatusSimple> Of(NFStatusType statusType) => statusDic.GetValueOrDefault(statusType) ?? [];
}
