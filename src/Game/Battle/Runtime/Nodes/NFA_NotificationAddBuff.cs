using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Puts a buff on a unit. The owning client sends the event, and each client creates the buff when it arrives.</summary>
public sealed class NFA_NotificationAddBuff : NFInstantAction
{
    [NFReads<NFUnitInfo>] public string addToUnit = "";

    /// <summary>The buff's template id, or the name of a collecter that holds it.</summary>
    [NFParam] public string addBuffName = "";

    /// <summary>Values for the buff, by name.</summary>
    [NFReads<IDictionary>] public string? setTreeData;

    /// <summary>Creates the event's buff, if the target unit still exists.</summary>
    public static void AddBuff(NFNotificationAddBuffEvent e)
    {
        if (e.addToUnit!.unit.Live() is { } target) AddBuffTask(e, target);
    }

    static void AddBuffTask(NFNotificationAddBuffEvent e, NFUnit target)
    {
        var row = GamePara.GetNFConfig(NFAssetType.Buffs, e.addBuffName!)!;
        var param = e.createUnitParam!;
        var manager = NFBuffManager.current;
        if (manager?.GetUnit2(e.addBuffName!, param.skinSuffix, target.buffPos, localPos: Vector3.Zero, localEulerAngles: Vector3.Zero) is not { } buff) return;
        buff.parent = target;
        buff.Init(row);
        buff.MyStart(e.clientID, e.id, NFFight.current?.GetTeam(e.team), e.creatorUnit, e.addToUnit!, param);
        foreach (var (name, value) in e.setTreeData)
            if (value is not null) buff.SetObjP(name, value);
        NFCreateUnitEvent.Create2(e.creatorUnit, null, buff);
    }

    protected override void Run(object? arg)
    {
        if (!unit.IsMyClient() || tree.GetP<NFUnitInfo>(addToUnit) is not { } target) return;
        var kind = tree.GetCollecter(addBuffName) is null ? addBuffName : tree.GetP<string>(addBuffName, noSec: true)!;
        var buffId = NFUnit.GetID();
        var param = CreateUnitParam.TreeCreate(buffId, unit, tree, id);
        NFFightSync.current?.AddNotificationAddBuff(NFNotificationAddBuffEvent.Create(
            unit.GetInfo()!, target, kind, ValuesForBuff(), buffId, unit.clientId, unit.team?.type ?? TeamType.Middle, param));
    }

    Dictionary<string, object?>? ValuesForBuff()
    {
        if (setTreeData.IsNullOrEmpty() || tree.GetP<IDictionary>(setTreeData, noSec: true) is not { } values) return null;
        var named = new Dictionary<string, object?>();
        foreach (DictionaryEntry entry in values)
            if (entry.Key is string name) named[name] = entry.Value;
        return named;
    }
}
