namespace Keepfall.Game;

/// <summary>The hero hides behind a guard that takes his hits. What is left of the guard at its end comes back as energy.</summary>
[Needs("护盾血量比率", "回复1能量所需剩余血量比率", "怒气比例")]
public sealed class NFActionMount_01100Buff : AwakeningScript
{
    const string Moved = "FromRole";
    const int BarLayer = 90;

    /// <summary>For a new guard.</summary>
    protected override bool BeginsAnew => true;

    protected override void Trigger(NFActionTree tree)
    {
        if (Need<NFUnitInfo>(tree, "创建单位")?.unit is not NFServant guard) return;
        // The guard hides its creator's hero, and takes the hits of the one whom the buff was added to: normally the same.
        var (hero, struck) = (nFRole, unit.addToUnitInfo?.unit as NFRole);
        var bar = hero.Object.FindBelow<NFProgressBarManager>()?.GetDefaultBar();
        guard.SetHealth(hero.maxHp * Need<float>("护盾血量比率"));
        Awake.OnEnd(While(guard, Hide, Reveal));
        While(guard, () => guard.OnMyDestroy += GuardDestroyed, () => guard.OnMyDestroy -= GuardDestroyed);

        void Hide()
        {
            hero.AddTag(NFFight.UnsearchableTag);
            hero.nfCollider.IgnoreFilter(true, true, true, true, true, onlyCheckOther: true);
            struck?.OnHarm += MoveToGuard;
            guard.OnHarm += ReportToHero;
            bar?.AddReplace(BarLayer, () => guard.maxHp, () => guard.hp);
        }

        void Reveal()
        {
            hero.RemoveTag(NFFight.UnsearchableTag);
            hero.nfCollider.ResetFilter();
            struck?.OnHarm -= MoveToGuard;
            guard.OnHarm -= ReportToHero;
            bar.Live()?.RemoveReplace(BarLayer);
        }

        void MoveToGuard(NFHarmEvent hit)
        {
            if (hit.tags.HasTag(Moved)) return;
            guard.Harm(NFHarmEvent.Create(hit.skillQuality, hit.skillLv, NFTag.Create(Moved), hit.value, guard, guard));
            hit.value = 0;
        }

        void ReportToHero(NFHarmEvent hit)
        {
            if (hit.tags.HasTag(Moved)) return;
            hit.tags.Add(Moved);
            struck?.HarmEvent(NFHarmEvent.Create(hit.skillQuality, hit.skillLv, hit.tags, hit.value * Need<float>("怒气比例"), guard, guard));
        }

        void GuardDestroyed(NFDestroyEvent? e)
        {
            if ((int)(guard.hp / guard.maxHp / Need<float>("回复1能量所需剩余血量比率")) is > 0 and var energy) struck.Live()?.GiveEnergy(energy);
            unit.MyDestroy(NFDestroyEvent.OfItself(unit));
        }
    }
}
