namespace Keepfall.Game;

/// <summary>Sends tree values from the unit's owning client to both clients.</summary>
public sealed class NFA_SyncValue : NFInstantSyncAction
{
    const string SentPrefix = "NFA_SyncValue_";

    /// <summary>The names of the values, and of their types in the same order.</summary>
    [NFParam] public List<string>? syncValues, syncTypes;

    /// <summary>The names under which the values are sent.</summary>
    readonly List<string> sentNames = [];

    protected override void DeclareKeys()
    {
        sentNames.Clear();
        if (syncValues is null) Log.Error($"Unit:{unit.templateId},tree:{tree.name},id:{id},NFA_SyncValue的同步对象Null");
        foreach (var (i, name) in (syncValues ?? []).Index())
        {
            var type = syncTypes?.ElementAtOrDefault(i) is { } typeName ? HashtableTool.StringToType(typeName) : null;
            sentNames.Add(SentPrefix + name);
            SetBBKeys(sentNames[i], type ?? throw new QelException($"syncTypes names no type for {name}"));
        }
    }

    protected override void PerSync(object? arg)
    {
        // Without its modifiers, or writing the value back would make them permanent.
        for (var i = 0; i < sentNames.Count; i++) tree.SetObjP(sentNames[i], tree.GetObjP(syncValues![i], noSec: true));
    }

    protected override void Run()
    {
        for (var i = 0; i < sentNames.Count; i++)
        {
            var value = tree.GetObjP(sentNames[i]);
            // Units that this client never created read as null.
            (value as List<NFUnitInfo?>)?.RemoveAll(static unit => unit is null);
            tree.SetObjP(syncValues![i], value);
        }
    }
}
