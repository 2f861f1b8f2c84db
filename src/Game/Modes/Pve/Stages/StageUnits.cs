using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates the units of a stage that no tree creates.</summary>
public static class StageUnits
{
    const float HoverForce = 100;

    /// <summary>Creates an enemy, a servant or an area by its row. The right side's look to the left. Null when it can't be made.</summary>
    /// <param name="creator">What it creates is as strong as itself and on its side.</param>
    /// <param name="ready">Called before the unit starts.</param>
    public static NFUnit? Create(string templateId, Vector3 at, NFUnit creator, Action<NFUnit>? ready = null) =>
        Create(templateId, at, creator.team!, StageShots.ParamOf(creator), creator, ready);

    /// <inheritdoc cref="Create(string, Vector3, NFUnit, Action{NFUnit})"/>
    public static NFUnit? Create(string templateId, Vector3 at, NFTeam team, CreateUnitParam param, NFUnit? creator = null, Action<NFUnit>? ready = null)
    {
        var kind = templateId.StartsWith("Range_", StringComparison.Ordinal) ? NFUnitType.Rangeitems : NFUnitType.Servants;
        if (UnitMaker.Take(kind, templateId, param.skinSuffix, new(Position: at, Facing: team.Forward)) is not { } made) return null;
        made.Init(UnitMaker.RowOf(kind, templateId));
        // What floats comes to rest again after a push.
        if (made.trans is { Gravity: 0 } motion) motion.SetControlForceY(HoverForce);
        ready?.Invoke(made);
        made.MyStart(NFFight.current!.mainClientId, NFUnit.GetID(), team, creator?.GetInfo(), param);
        if (creator is not null) NFCreateUnitEvent.Create(creator, null, made);
        return made;
    }
}
