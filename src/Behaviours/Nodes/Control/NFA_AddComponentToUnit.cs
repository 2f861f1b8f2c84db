namespace Keepfall.Game;

/// <summary>Mounts a unit script on a unit and hands it this tree.</summary>
public sealed class NFA_AddComponentToUnit : NFInstantAction
{
    /// <summary>Defaults to the node's own unit.</summary>
    [NFReads<NFUnitInfo>] public string? targetUnitName;

    /// <summary>The script's class name.</summary>
    [NFParam(Needed = true)] public string componentType = "";

    [NFParam] public List<string>? componentParam;

    /// <summary>If the unit already has the script, sets it up again instead of skipping it.</summary>
    [NFParam] public bool dontCheckRepeat;

    protected override void Run(object? arg)
    {
        if (UnitAtOrOwn(targetUnitName) is not { } target) return;
        if (HashtableTool.StringToType(componentType) is not { IsAbstract: false } type || !type.IsAssignableTo(typeof(Component)))
        {
            Log.Info($"NFA_AddComponentToUnit:要添加的脚本没有继承Component:{componentType}");
            return;
        }

        var script = target.Object.Find(type);
        if (script is not null && !dontCheckRepeat)
        {
            Log.Info($"NFA_AddComponentToUnit:目标单位已存在该脚本:{componentType}  nFUnit:{target.templateId}");
            return;
        }

        script ??= target.Object.Add((Component)QelCreater.CreateInstance(type));
        (script as IAddComponentToUnit)?.AddFromTree(tree, [.. componentParam ?? []]);
    }
}
