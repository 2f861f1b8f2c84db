/*
 * Keeps a list of the units inside, each with the time since its last hit. The collision events
 * add and remove entries, while the step routine that Begin sets up drops units that are gone and
 * repeats the hit.
 */
namespace Keepfall.Game;

/// <summary>Hurts heroes and servants as they enter the area, and once a second while they stay.</summary>
public sealed class NFActionMount_windharm : UnitScript<NFRangeItem>
{
    const float Interval = 1;

    readonly List<(NFUnitInfo Record, float SinceHit)> myHarms = [];

    float harmValue;

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += MyTriggerEnter;
        unit.OnCollideTriggerLeave += MyTriggerLevele;
    }

    protected override void Begin()
    {
        harmValue = (int)unit.GetDefP("attack", 10f);
        EachStep(HarmThoseInside);
    }

    protected override void End() => myHarms.Clear();

    void MyTriggerEnter(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not (NFServant or NFRole) || IndexOf(contact) >= 0) return;
        myHarms.Add((contact.target.GetInfo()!, 0));
        Harm((NFHarmableUnit)contact.target, harmValue);
    }

    void MyTriggerLevele(NFCollideEvent contact)
    {
        if (IndexOf(contact) is >= 0 and var index) myHarms.RemoveAt(index);
    }

    int IndexOf(NFCollideEvent contact) => myHarms.FindIndex(inside => inside.Record.unit == contact.target);

    void HarmThoseInside()
    {
        myHarms.RemoveAll(static inside => NFUnitInfoTools.CheckNoneOrDes(inside.Record));
        // Goes by index because entries are replaced on the way, which a foreach over the list
        // would not survive.
        for (var i = 0; i < myHarms.Count; i++)
        {
            var (record, sinceHit) = myHarms[i];
            // With steps of .25 s, a unit that enters at 0 is hit again on the sixth step, which
            // reads 1.25; the count restarts at .25, so later hits come every fifth step.
            var due = sinceHit > Interval;
            myHarms[i] = (record, (due ? 0 : sinceHit) + QelFixedUpdateManager.deltaTime);
            if (due && record.unit is NFHarmableUnit target) Harm(target, harmValue);
        }
    }
}
