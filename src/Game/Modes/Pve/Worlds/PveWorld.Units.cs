namespace Keepfall.Game;

/// <summary>The level's monsters as units of the fight: announces them, and lets them hurt the player's side.</summary>
public sealed partial class PveWorld
{
    readonly MonsterUnits units = new();

    /// <summary>Counts a unit that the world hasn't made as a monster of the level, and its death as a kill.</summary>
    public void AddEnemy(NFHarmableUnit enemy)
    {
        _endTaskComponent.createMonsterNumber++;
        enemy.OnMyDestroy += Count;
        enemy.OnHPRealChanged += CountSkill;
        Announce(enemy);

        void Count(NFDestroyEvent? _)
        {
            enemy.OnMyDestroy -= Count;
            enemy.OnHPRealChanged -= CountSkill;
            _endTaskComponent.destroyMonsterNumber++;
        }

        void CountSkill(NFHarmableUnit _, NFHarmEvent harm, float lost) => HitSystem.CountSkill(this, harm, lost);
    }

    void _CreateEvent(TSEntity entity) => Announce(units.Start(entity));

    void _CreateHarm(NFHarmableUnit target, TSComponent attacker, float attack, int buffId)
    {
        if (target.GetInfo() is not { destroyed: false, hidden: false } record || attacker.entity?.Get<NFUnit>() is not { } unit) return;
        var info = attacker.GetEntityComponent<BaseInfoComponent>();
        if (buffId > 0 && attack < target.hp && record.tags?.HasTag(NFMap.BaseTag) != true)
            Find<VyrBuffComponent>()?.AddBuff(target, buffId, info?.level ?? 1, info?.quality ?? 1);

        var health = target.hp;
        _endTaskComponent.Harm(target, NFHarmEvent.Create(unit.quality, unit.lv, null, attack, unit, target, ignoreHarmSync: true));
        if (info is { createId: not 0 } && target.hp != health) Find<WorldStatisticalComponent>()?.RecordMonsterDamage(info.createId, attack);
    }
}
