namespace Keepfall.Game;

/// <summary>Lowers the penetration of the node's unit by the hardness of the unit that it touched, and its health by the same share.</summary>
public sealed class NFA_CollidePenetration : NFHarmAction
{
    [NFParam(Needed = true)] public string collideBBName = "";

    /// <summary>Multiplies the self-damage.</summary>
    [NFReads<float>] public string? harmRate;

    /// <summary>Definitions may set it; nothing reads it.</summary>
    [NFParam] public bool noStopTrans;

    float defaultPenetration = 1;

    protected override void DeclareKeys()
    {
        defaultPenetration = unit.info.GetVal(Penetration, 1f);
        SetBBKeys<NFCollideEvent>(collideBBName);
        SetBBKeys<float>(harmRate);
    }

    protected override void PerSync(object? arg)
    {
        if (arg is NFCollideEvent contact) Write(collideBBName, contact);
    }

    protected override void Run()
    {
        if (Read<NFCollideEvent>(collideBBName)?.target is not { } target || !unit.info.ContainsKey(Penetration)) return;
        var hardness = target.info.GetVal("hardness", 0f);
        unit.info[Penetration] = unit.info.GetVal(Penetration, 0f) - hardness;
        // With no penetration at all, any hardness costs the projectile all its health.
        var share = defaultPenetration > 0 ? hardness / defaultPenetration : MathF.Sign(hardness);
        if (unit.info.GetVal("hp", 0f) * share is > 0 and var wear) (unit as NFHarmableUnit)?.Harm(HitOn(unit, wear * Read(harmRate, 1f)));
    }
}
