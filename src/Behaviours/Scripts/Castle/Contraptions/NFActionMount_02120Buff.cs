namespace Keepfall.Game;

/// <summary>
/// The mirror's buff. The units that it creates, and those that they create in turn, are phantoms without attack and with less health. Only
/// their owner sees them tinted.
/// </summary>
[Needs("血量比率")]
public sealed class NFActionMount_02120Buff : UnitScript<NFBuff>
{
    const string Phantom = "幻象";

    static readonly Color tint = new(0, .4f, .556f, 1);
    static readonly string[] strengths = ["attack", "force"];

    protected override void Begin() => Bind(unit);

    void Bind(NFUnit creator)
    {
        var record = creator.GetInfo()!;
        While(creator, () => record.OnCreateUnit += Created, () => record.OnCreateUnit -= Created);
    }

    void Created(NFCreateUnitEvent made)
    {
        if (made.createUnit is not { destroyed: false, unit: { } phantom } record) return;
        Bind(phantom);
        phantom.AddTag(Phantom);
        foreach (var key in strengths)
            if (phantom.HasP(key)) phantom.SetP(key, 0);
        if (phantom is NFHarmableUnit body) body.SetHealth(body.maxHp * Need<float>("血量比率"));
        if (phantom is NFBuff)
        {
            phantom.MyDestroy(NFDestroyEvent.Create(NFTag.Create(""), unit.GetInfo(), record));
            return;
        }
        record.OnAttack += static attack => attack.addTag.Add(Phantom);
        if (unit.addToUnitInfo?.unit is not NFRole hero || hero != NFController.current?.role || phantom.Get<AddColorControl>() is not { } colors) return;
        var usual = colors.DefaultColor;
        colors.DefaultColor = tint;
        phantom.Life.OnEnd(() => colors.Live()?.DefaultColor = usual);
    }
}
