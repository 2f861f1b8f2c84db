namespace Keepfall.Game;

/// <summary>A buff on a projectile: tints it, lists what it touches for the buff's trees, and switches "启动" off when it is gone.</summary>
[Needs(Touched, Started)]
public class NFActionMount_UniversalArrowAddBuff : UnitScript<NFBuff>
{
    const string Touched = "碰撞结果集合", Started = "启动";

    public Color backColor = Color.Black;

    protected override void Begin()
    {
        if (unit.addToUnitInfo is not { destroyed: false, unit: NFArrow arrow }) return;
        While(arrow, () => arrow.OnCollide += NFArrow_OnCollider, () => arrow.OnCollide -= NFArrow_OnCollider);
        While(arrow, () => arrow.OnMyDestroy += NFArrow_OnMyDestroy, () => arrow.OnMyDestroy -= NFArrow_OnMyDestroy);
        var held = arrow.Hold();
        After(0, () =>
        {
            if (held.Value?.Get<AddColorControl>() is not { } colors) return;
            While(arrow, () => colors.BackColor = backColor, () => colors.Live()?.BackColor = colors.DefaultBackColor);
        });
    }

    void NFArrow_OnCollider(NFCollideEvent contact)
    {
        if (contact.target is not (NFRole or NFServant or NFArrow) || !unit.HasP(Touched)) return;
        var touched = Need<List<NFUnitInfo>>(Touched) ?? [];
        touched.Add(contact.target.GetInfo()!);
        unit.SetP(Touched, touched);
    }

    void NFArrow_OnMyDestroy(NFDestroyEvent? e)
    {
        if (!Need<bool>(Started)) return;
        // The trees get one more step for the last contact, unless the projectile only changes its kind.
        if (e?.target is not null && e.tags.HasTag("ChangeArrowType")) unit.SetP(Started, false);
        else After(0, () => unit.SetP(Started, false));
    }
}
