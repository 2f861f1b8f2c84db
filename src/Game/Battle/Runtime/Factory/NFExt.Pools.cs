namespace Keepfall.Game;

/// <summary>The pools of all that trees are made of.</summary>
public partial class NFExt
{
    public static readonly RecordPool<NFAction> Actions = new(QelCreater.CreateAction);
    public static readonly RecordPool<NFTransition> Transitions = new(QelCreater.CreateTransition);
    public static readonly RecordPool<NFCondition> Conditions = new(QelCreater.CreateCondition);
    public static readonly RecordPool<NFCollecterBase> Collecters = new(QelCreater.CreateCollecter);

    static NFExt() => World.OnReset(ClearRuntimeCache);

    /// <summary>After a fight: the next one reads its definitions anew, so nothing would be found under them.</summary>
    public static void ClearRuntimeCache()
    {
        Actions.Clear();
        Transitions.Clear();
        Conditions.Clear();
        Collecters.Clear();
    }
}
