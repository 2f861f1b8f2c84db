/*
 * Runs two routines from the tree's Init event: one throws matches at the current target, the
 * other waits for health to fall below a threshold. Then the second stops the first, asks the tree
 * for a jar and, after the casting time, starts the burning and keeps sending the tree the place
 * to hit. The jar comes back through Notice, and HideUnder links the two units: hits on the candle
 * go to the jar until that is destroyed. If the candle dies first, it takes the jar with it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Throws matches. Wounded, it hides under a glass jar, lets wax rain on the castle and burns down.</summary>
[Needs("攻击间隔", "触发血量比率", "施法时间", "每次掉血比率", "每次掉血间隔", "最大偏移量")]
public sealed class CandleSlime : RiggedWalker
{
    const int RageTrack = 7;

    /// <summary>On the health that it burns away itself, which the jar doesn't take over.</summary>
    const string OwnLoss = "自身掉血";

    /// <summary>Offsets are whole thousandths.</summary>
    const float Thousandths = 1000;

    QelRoutine? normalAtkTask, specialAtkTask;
    Held<NFServant> shield;

    protected override StartZAttribute? StartZ => new(1, 1);

    protected override void Notice(string name, NFActionTree tree)
    {
        switch (name)
        {
            case "Init":
                Run(ref normalAtkTask, AttackEvery(Need<float>(tree, "攻击间隔"), ThrowMatch));
                Run(ref specialAtkTask, SpecialAttackTask(tree));
                break;
            case "CreateShield" when tree.GetP<NFUnitInfo>("创建的护盾")?.unit is NFServant jar:
                HideUnder(jar);
                break;
            case "InitSpecialOffset":
                tree.SetP("偏移集合", OffsetsFor(tree.GetP<List<int>>("ID集合")!, (int)(Need<float>(tree, "最大偏移量") * Thousandths)));
                break;
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (shield.Value is { } jar) DestroyUnit(jar);
        Rig.Play(DeathTrack, "siwang");
        Links.Play(EffectNamed("die"), unit.Transform.Position);
    }

    /// <summary>To the left and right in turn, the same on every client.</summary>
    static List<float> OffsetsFor(List<int> ids, int most)
    {
        // Seeded with the first id, or 0 for an empty list, so equal ids give equal offsets.
        var chance = new Random(ids.FirstOrDefault());
        // With a limit of 1500, draws of 400 and 700 become -0.4 and 0.7. The lower bound of 1
        // turns a limit of zero or less into offsets of 0.
        return [.. ids.Select((_, i) => chance.Next(Math.Max(1, most)) / Thousandths * (int.IsEvenInteger(i) ? -1 : 1))];
    }

    float ThrowMatch(NFUnitInfo target)
    {
        unit.NoticeToTreeEvent("NormalAttack", target.heartPosition);
        Rig.Play(ActionTrack, "Skill2_A");
        Rig.Queue(ActionTrack, "Skill2_B");
        Rig.QueueNothing(ActionTrack);
        // No extra time for the throw: the next one comes after the plain interval.
        return 0;
    }

    IEnumerator SpecialAttackTask(NFActionTree tree)
    {
        // Fixed once at the start: a ratio of .5 and 1000 health give 500, and health is then held
        // at 499 until the jar is there.
        var threshold = Need<float>(tree, "触发血量比率") * unit.maxHp;
        while (unit.hp >= threshold) yield return null;
        // It can't fall before its jar is there.
        unit.lockHPValue = threshold - 1;
        tree.SetP("绝地反击状态", true);
        normalAtkTask?.Stop();
        SetState(RoadState.Scripted);
        unit.NoticeToTreeEvent("CreateShield", null);
        Rig.Play(RageTrack, "Skill1_A", loop: true);
        yield return QelWaitTime.Wait(Need<float>(tree, "施法时间"));
        Rig.Queue(RageTrack, "Skill3_B", loop: true);
        // Burns beside the loop below, by a fixed amount each time, not by a share of what is
        // left.
        Run(BurnDown(Need<float>(tree, "每次掉血比率") * unit.maxHp, Need<float>(tree, "每次掉血间隔")));
        unit.NoticeToTreeEvent("SpecialAttack", NextPlace());
        var mark = ShowEffect(EffectNamed("target"), NextPlace());
        while (true)
        {
            yield return null;
            var place = NextPlace();
            mark.Value?.Transform.Position = place;
            unit.NoticeToTreeEvent("SyncSpecialAtkPos", place);
        }
    }

    IEnumerator BurnDown(float loss, float interval)
    {
        while (true)
        {
            yield return QelWaitTime.Wait(interval);
            Harm(unit, loss, OwnLoss);
        }
    }

    /// <summary>Until the jar breaks, it takes all hits, and nobody finds or touches the candle.</summary>
    void HideUnder(NFServant jar)
    {
        if (Road is { } road) Roads.AddUnitToRoad(jar, road);
        shield = jar.Hold();
        // Lifts the floor set before the jar came; with it the candle could never burn down.
        unit.lockHPValue = -1;
        jar.OnceDestroyed(While(jar, Hide, Show));

        void Hide()
        {
            unit.AddTag(NFFight.UnsearchableTag);
            unit.nfCollider.IgnoreFilter(stage: true, role: true, arrow: true, servant: true, range: true, onlyCheckOther: false);
            unit.OnHarm += PassOn;
        }

        // Undoes each change that Hide has made, so the two must be kept in step.
        void Show()
        {
            unit.OnHarm -= PassOn;
            unit.nfCollider.ResetFilter();
            unit.RemoveTag(NFFight.UnsearchableTag);
        }

        void PassOn(NFHarmEvent harm)
        {
            if (harm.tags.HasTag(OwnLoss)) return;
            Harm(jar, harm.value);
            // Cleared only after the jar has been given the value, so the candle itself loses
            // nothing.
            harm.value = 0;
        }
    }
}
