using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The boxes that the raid's beast has dropped. They lie on the ground until it or all heroes have fallen, then fly to the counter.</summary>
public sealed class ShowBoxInBossBattle : Component
{
    /// <summary>Seconds between two boxes that fly off.</summary>
    const float Pause = .2f;

    readonly List<BoxInBossBattle> boxes = [];

    /// <summary>Where boxes land.</summary>
    public Vector3[] pos = [];

    public Template boxTemplate = null!;

    /// <summary>The spots that are left of this round.</summary>
    readonly Queue<int> posRandomIndexes = [];

    int curBoxCount, dieCount;
    QelRoutine? flying;

    /// <summary>Drops a box, unless the fight has brought as many as it may.</summary>
    public void CreateBox(NFUnit boss, BoxInBossBattle.BoxType type)
    {
        if (++curBoxCount > GamePara.boss_box_max_count) return;
        if (posRandomIndexes.Count == 0)
            foreach (var index in Enumerable.Range(0, pos.Length).OrderBy(static _ => Rng.Unit)) posRandomIndexes.Enqueue(index);
        var box = boxTemplate.Create(Object).Get<BoxInBossBattle>()!;
        box.Transform.Position = boss.heart!.Position;
        box.MyStart(pos[posRandomIndexes.Dequeue()], type);
        boxes.Add(box);
    }

    public void FlyAll()
    {
        flying?.Stop();
        flying = this.StartQelTask(Fly());
    }

    protected override void OnWake() => StartRoutine(WatchHeroes());

    IEnumerator WatchHeroes()
    {
        while (NFFight.current is not { isStarted: true }) yield return null;
        foreach (var hero in NFFight.current.allRoles) hero.OnMyDestroy += CountDeath;
    }

    void CountDeath(NFDestroyEvent? e)
    {
        if (++dieCount == NFFight.current!.allRoles.Count && this.IsLive()) FlyAll();
    }

    IEnumerator Fly()
    {
        while (boxes.Count > 0)
        {
            boxes[^1].Fly();
            // At once, because another take-off may begin during the pause.
            boxes.RemoveAt(boxes.Count - 1);
            yield return QelWaitTime.Wait(Pause);
        }
    }
}
