namespace Keepfall.Game;

/// <summary>Shows objects while a value of the unit is true.</summary>
public sealed class NFActionMount_ShowByUnitData : UnitScript
{
    public SceneObject[] objs = [];
    public string unitKey = "";

    bool? shown;

    protected override void Begin()
    {
        shown = null;
        EachStep(Follow);
    }

    void Follow()
    {
        var show = unit.GetDefP(unitKey, false, noSec: true);
        if (show == shown) return;
        shown = show;
        foreach (var obj in objs) obj.Active = show;
    }
}
