namespace Keepfall.Game;

/// <summary>Hits the unit that the node's unit has just touched.</summary>
public sealed class NFA_CollideHarm : NFHarmAction
{
    public const string KEY_COLLIDE = "NFA_CollideHarm_Collide";

    /// <summary>A collecter that holds the contact, used when the transition carries none.</summary>
    [NFParam] public string? eventName;

    /// <summary>The penetration left before the present contact, so that the contact that uses it up still does damage.</summary>
    float penetration;

    protected override void DeclareKeys()
    {
        SetBBKeys<NFCollideEvent>(KEY_COLLIDE);
        SetBBKeys<float>(Attack);
        SetBBKeys<string>(HarmTags);
        penetration = unit.GetDefP(Penetration, 1f);
    }

    protected override void PerSync(object? arg)
    {
        if (arg is not null) Write(KEY_COLLIDE, (NFCollideEvent)arg);
        else if (NamesCollecter(eventName)) Write(KEY_COLLIDE, Read<NFCollideEvent>(eventName));
        else Log.Error($"(NFA_CollideHarm)单位{unit.Name}的行为树{tree.name}的节点{id}无法获得碰撞节点");
    }

    protected override void Run()
    {
        if (Read<NFCollideEvent>(KEY_COLLIDE)?.target.Live() is not NFHarmableUnit target || penetration <= 0) return;
        penetration = unit.GetDefP(Penetration, penetration);
        var rate = NFArrow.AttackRateName(target.tags!) is { } name ? tree.GetP<float>(name) : 1;
        target.Harm(HitOn(target, tree.GetP<float>(Attack) * rate, tree.GetP<string>(HarmTags)));
    }
}
