/*
 * Adds a rider's two weapons to the fort, each in an endless routine started by Init. One fires
 * bursts; the other swings, then throws the cleaver at the place from ChooseAim. The trees make
 * the projectiles and report back through Notice: they ask for the hand's position before the
 * throw, and hand over the finished cleaver, which ReturnCyclotronAxeTask then follows until it is
 * gone.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Carries a rider, who doesn't wait for the post: he fires bursts, and throws a cleaver that returns to his hand.</summary>
[Needs("连射火炮每波开火间隔", "连射火炮每个开火间隔", "连射火炮每波开火数量", "回旋战斧释放间隔")]
public sealed class WarDrake : GunFort
{
    /// <summary>Parts with this tag are spared, as long as there are others.</summary>
    const string Spared = "tempHs";

    /// <summary>Seconds from the swing to the throw.</summary>
    const float SwingTime = .5f;

    /// <summary>How far the cleaver flies when there is nothing to hit.</summary>
    const int LeastThrow = 16, MostThrow = 23;

    public StateAnimator rider = null!;

    public Transform hand = null!;

    QelRoutine? burstTask, axeTask;

    protected override StartZAttribute? StartZ => new(25, 5);

    protected override IReadOnlyList<RoadType> OwnRoads => [RoadType.下路, RoadType.中路];

    Vector3 Hand => hand.Position.SetZ(0);

    protected override void Appear()
    {
        base.Appear();
        rider.Restart();
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        switch (name)
        {
            case "Init":
                Run(ref burstTask, ShootContinueShootTask());
                Run(ref axeTask, ShootCyclotronAxeTask());
                break;
            case "GetCyclotronAxePos":
                // Answers with the hand's place at this moment, as the throw comes a while after
                // the swing began.
                tree.SetP("攻击位置", Hand);
                break;
            case "CreateCyclotronAxeOver" when tree.GetP<NFUnitInfo>("创建的箭矢") is { } cleaver:
                Run(ReturnCyclotronAxeTask(cleaver));
                break;
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        // The rider has an animator of his own, which must be told separately.
        rider.Set("Die", true);
    }

    IEnumerator ShootContinueShootTask()
    {
        while (true)
        {
            yield return QelWaitTime.Wait(Need<float>("连射火炮每波开火间隔"));
            // The count is read once per burst. The short pause also follows the last shot, so
            // with a pause of .2 s and 5 s between bursts, the next one begins 5.2 s after the
            // last shot.
            for (var left = Need<int>("连射火炮每波开火数量"); left > 0; left--)
            {
                unit.NoticeToTreeEvent("HumanShotGun", Hand);
                rider.Fire("NormalAtk");
                yield return QelWaitTime.Wait(Need<float>("连射火炮每个开火间隔"));
            }
        }
    }

    IEnumerator ShootCyclotronAxeTask()
    {
        while (true)
        {
            yield return QelWaitTime.Wait(Need<float>("回旋战斧释放间隔"));
            rider.Fire("Skill5");
            yield return QelWaitTime.Wait(SwingTime);
            // The aim is chosen after the swing, so that a part lost in the meantime isn't picked.
            unit.NoticeToTreeEvent("CyclotronAxe", ChooseAim());
        }
    }

    Vector3 ChooseAim()
    {
        var enemy = unit.team!.other!;
        var parts = enemy.servants.Concat(enemy.stages).ToLookup(static part => part.tags!.HasTag(Spared));
        // Takes any untagged servant or part by chance, else the last tagged one. A lookup gives
        // an empty sequence for a key that it lacks, so neither group needs a check.
        var target = parts[false].ToList().GetRandom() ?? parts[true].LastOrDefault();
        return target?.heart!.Position.SetZ(0) ?? Hand + Ahead * Rng.Range(LeastThrow, MostThrow + 1);
    }

    /// <summary>Tells the cleaver where the hand is.</summary>
    IEnumerator ReturnCyclotronAxeTask(NFUnitInfo cleaver)
    {
        while (!NFUnitInfoTools.CheckNoneOrDes(cleaver))
        {
            // Written anew each frame, since both the drake and the rider's arm move while the
            // cleaver flies.
            cleaver.unit!.SetP("起始位置", Hand);
            yield return null;
        }
    }
}
