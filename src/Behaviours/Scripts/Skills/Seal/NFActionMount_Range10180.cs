namespace Keepfall.Game;

/// <summary>Hits every unit that comes in touch with the area.</summary>
[Needs("attack")]
public sealed class NFActionMount_Range10180 : UnitScript<NFRangeItem>
{
    protected override void Wake() => unit.OnColliderTriggerEnters += NFTriggerEnter;

    void NFTriggerEnter(NFCollideEvent[] contacts)
    {
        foreach (var contact in contacts)
            if (Life.Alive && contact.target is NFHarmableUnit target) Harm(target, Need<float>("attack"));
    }
}
