/*
 * Looks a name up in the tree, the unit or both, as checkType selects.
 */
namespace Keepfall.Game;

/// <summary>There is a collecter of that name.</summary>
public sealed class NFCD_HasCollecter : NFCondition
{
    public enum CheckType
    {
        只检查树,
        只检查单位,
        全部检查,
    }

    [NFParam(Needed = true)] public string collecterName = "";
    [NFParam] public CheckType checkType;

    /// <summary>
    /// With 全部检查 either place is enough, and the unit is asked only when the tree lacks the name.
    /// </summary>
    public override bool GetResult() =>
        checkType is CheckType.只检查树 or CheckType.全部检查 && nfActionTree.HasCollecter(collecterName)
        || checkType is CheckType.只检查单位 or CheckType.全部检查 && unit.HasCollecter(collecterName);
}
