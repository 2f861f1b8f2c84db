/*
 * Each frame subscribes to the jumps of heroes newly found in one list; a jump then plays the
 * bounce if the other list has an entry.
 */
namespace Keepfall.Game;

/// <summary>The mushroom bounces when a hero who has touched it jumps while somebody is on it.</summary>
[Needs("碰撞单位组", "碰撞单位集合")]
public sealed class NFActionMount_00023Action : UnitScript
{
    const float BounceSpeed = 2;

    readonly HashSet<NFUnitInfo> currentUnits = [];

    public void Jump()
    {
        if (Need<List<NFUnitInfo>>("碰撞单位集合") is [_, ..]) unit.PlayAnim("tan", default, false, false, BounceSpeed);
    }

    protected override void Begin() => currentUnits.Clear();

    protected override void OnFrame()
    {
        if (!Life.Alive || Need<List<NFUnitInfo>>("碰撞单位组") is not { } touched) return;
        // Add fails for a known record, so a hero who stays in the list isn't subscribed again.
        foreach (var record in touched)
            if (currentUnits.Add(record) && record.unit.Live() is NFRole hero) Listen(hero);
    }

    void Listen(NFRole hero) => While(hero, () => hero.OnJump += Jump, () => hero.OnJump -= Jump);
}
