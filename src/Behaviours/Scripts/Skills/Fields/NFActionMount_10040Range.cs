/*
 * Keeps one release delegate for each unit in the area, which undoes its mark and status changes
 * when the unit leaves or the area dies. Caught servants also go into a list that outlasts their
 * stay, and a timed task hits the whole list until "AttackTimes" is reached.
 */
using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>
/// Units in the area take more damage; heroes can't attack there, and all others stand still. Servants that it has caught are hit "AttackTimes" times.
/// </summary>
[Needs("ignoreTags", "attackrange", "增伤", "AttackTimes", "WaitAttackTime", "AttackHarmNumber")]
public sealed class NFActionMount_10040Range : UnitScript<NFRangeItem>
{
    const float MarkScale = 2;

    /// <summary>For each unit inside, what undoes the area's hold on it.</summary>
    readonly Dictionary<NFUnitInfo, Action> affected = [];

    /// <summary>
    /// Leaving the area does not take a servant off this list, so it goes on being hit outside.
    /// </summary>
    readonly List<NFUnitInfo> servantList = [];
    int attackTimes;

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += OnColliderTriggerEnter;
        unit.OnCollideTriggerLeave += contact =>
        {
            if (contact.target?.GetInfo() is { } record && affected.Remove(record, out var release)) release();
        };
    }

    protected override void Begin()
    {
        affected.Clear();
        servantList.Clear();
        attackTimes = 0;
        Transform.LocalScale = new(Need<float>("attackrange"));
        Run(AttackTask());
    }

    /// <summary>
    /// With "AttackTimes" at 3 and one hit made, the loop makes two more. It ends because Hit
    /// raises attackTimes even when the list is empty.
    /// </summary>
    protected override void Die(NFDestroyEvent? e)
    {
        // The hits still due come at once, without the area's extra damage.
        foreach (var release in affected.Values) release();
        while (attackTimes < Need<int>("AttackTimes")) Hit();
    }

    void OnColliderTriggerEnter(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not { templateId: not ("YP_50001" or "YP_30074") } target) return;
        var record = target.GetInfo()!;
        // A unit already held gets no second mark or status change.
        if (affected.ContainsKey(record)) return;

        var mark = ShowEffect(EffectNamed("buff"), target.heart!.Position, target.Transform);
        mark.Value?.Transform.LocalScale = new(MarkScale);
        var release = While(target, static () => { }, () => mark.Value.Live()?.MyStop());
        var humanoid = target is NFRole || target.tags!.HasTag("类人");
        // The ignored tags count only for units that are not humanoid. A unit let off by them
        // still gets the mark, and its release then only stops that.
        if (humanoid || !target.tags!.HasTags(Need<List<string>>("ignoreTags")))
        {
            // A servant can leave and come back; a second entry would double each hit on it.
            if (!humanoid && target is NFServant && !servantList.Contains(record)) servantList.Add(record);
            release += Override(target, humanoid ? CANTATTACK : STOPLOGIC, true);
            release += Raise(target, GETHARM, Need<float>("增伤"));
        }
        affected[record] = release;
    }

    IEnumerator AttackTask()
    {
        while (attackTimes < Need<int>("AttackTimes"))
        {
            yield return QelWaitTime.Wait(Need<float>("WaitAttackTime"));
            Hit();
        }
    }

    void Hit()
    {
        attackTimes++;
        foreach (var record in servantList)
            if (record is { destroyed: false, unit: NFHarmableUnit servant }) Harm(servant, Need<float>("AttackHarmNumber"));
    }
}
