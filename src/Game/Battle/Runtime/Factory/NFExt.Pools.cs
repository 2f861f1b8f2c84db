namespace Keepfall.Game;

/// <summary>Pools of nodes, transitions, conditions and collecters.</summary>
public partial class NFExt
{
    public static readonly RecordPool<NFAction> Actions = new(QelCreater.CreateAction);
    public static readonly RecordPool<NFTransition> Transitions = new(QelCreater.CreateTransition);
    public static readonly RecordPool<NFCondition> Conditions = new(QelCreater.CreateCondition);
    public static readonly RecordPool<NFCollecterBase> Collecters = new(QelCreater.CreateCollecter);

    static NFExt() => World.OnReset(ClearRuntimeCache);

    /// <summary>Empties the pools after a fight. They are keyed by definition, and the next fight loads new definitions.</summary>
    public static void ClearRuntimeCache()
    {
        Actions.Clear();
        Transitions.Clear();
        Conditions.Clear();
        Collecters.Clear();
    }
}
