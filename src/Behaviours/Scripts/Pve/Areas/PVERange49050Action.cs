/*
 * Gives each enemy that starts more health and a handler that deals its harm to the others of its
 * team. Apart from that, Draw lays the links anew at each step, between neighbours in the order of
 * the team's enemy list.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Chains the lives of all enemies: each has more health, and what hurts one hurts all. The chain is seen between them.</summary>
public sealed class PVERange49050Action : UnitScript<NFRangeItem>
{
    /// <summary>World units between two links.</summary>
    const float LinkLength = 1.7f;

    public float hpRate = 2;
    public Template link = null!;

    readonly ChainLinks links = new();
    readonly List<(Vector3 At, Vector3 Along)> places = [];
    /// <summary>
    /// True while harm is being passed on. Harm that the others report in that time returns at once
    /// from Share, or it would go round the chain without end.
    /// </summary>
    bool sharing;

    protected override void Begin()
    {
        EachStep(Draw);
        if (NFEnemyManager.current is { } enemies) While(unit, () => enemies.OnUnitStart += Chain, () => enemies.OnUnitStart -= Chain);
    }

    protected override void End() => links.Clear();

    void Draw()
    {
        places.Clear();
        NFHarmableUnit? last = null;
        foreach (var enemy in unit.team!.enemys)
        {
            if (last is not null) Span(last.heart!.Position, enemy.heart!.Position);
            last = enemy;
        }
        // The loop below indexes places by what Show returns, so Show must not return more links
        // than the count asked for.
        var shown = links.Show(places.Count, link, NFFight.current?.Object);
        for (var i = 0; i < shown.Length; i++)
        {
            shown[i].Transform.Position = places[i].At;
            shown[i].Transform.Right = places[i].Along;
        }
    }

    void Span(Vector3 from, Vector3 to)
    {
        var way = to - from;
        // A gap of 6 gives 3 links, at 1.5, 3 and 4.5, so none sits on an enemy. A gap shorter
        // than LinkLength gives none, and so Unit never gets a zero vector.
        var count = (int)(way.Length() / LinkLength);
        for (var i = 1; i <= count; i++) places.Add((from + way * i / (count + 1), way.Unit()));
    }

    void Chain(NFEnemy enemy)
    {
        enemy.SetHealth(enemy.maxHp * hpRate);
        enemy.OnPVEHarm += Share;
        enemy.Life.OnEnd(() => enemy.OnPVEHarm -= Share);

        void Share(float points, NFHarmEvent harm)
        {
            if (sharing) return;
            sharing = true;
            // Loops over a copy, since harm can kill an enemy and change the list meanwhile.
            foreach (var other in enemy.team!.enemys.ToArray())
            {
                if (other == enemy) continue;
                // The event still names the enemy that was hit first, so it is aimed at each other
                // one before its health is changed.
                harm.target = other.GetInfo();
                other.DiffHp(harm, isSync: false);
            }
            sharing = false;
        }
    }
}
