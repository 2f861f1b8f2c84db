using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>All that a running stage has brought: who is there, and how many have fallen.</summary>
/// <param name="difficulty">0 to 2, the place in the stage's lists of factors.</param>
sealed class StageEnemies(PveWorld world, PVEJudgeSetting rules, NewPveData level, int difficulty)
{
    /// <summary>How far an enemy comes in from its place, in world units.</summary>
    const float EntranceWay = 5;

    const int Hardest = 2;

    /// <summary>The suffix of templates for the highest difficulty; most units have none.</summary>
    const string HardestLook = "-ember";

    readonly List<StageEnemy> all = [];

    /// <summary>Raised for a notice from the trees of any enemy.</summary>
    public event Action<string>? Noticed;

    public IEnumerable<StageEnemy> Living => all.Where(static enemy => !enemy.HasFallen);

    /// <summary>There were enemies, and none is left.</summary>
    public bool AreBeaten => all.Exists(static enemy => enemy.IsEnemy) && !Living.Any(static enemy => enemy.IsEnemy);

    /// <summary>The first of a name that is alive.</summary>
    public NFHarmableUnit? Find(string name) => Living.FirstOrDefault(enemy => enemy.Name == name)?.Unit;

    public int Fallen(string name) => all.Count(enemy => enemy.Name == name && enemy.HasFallen);

    public int FallenOfZone(string zone) => all.Count(enemy => enemy.Zone == zone && enemy.HasFallen);

    /// <summary>The factor of what a unit's hits do: that of the enemy from which it comes.</summary>
    public float DamageRateOf(NFUnit attacker)
    {
        var source = attacker.createrBase?.unit ?? attacker;
        return (all.FindLast(enemy => enemy.Unit == source)?.DamageRate ?? 1) * FactorOf(rules.damageRates) * GrowthAt(source.unitLevel);
    }

    /// <summary>Brings the enemy of a setting.</summary>
    /// <param name="raised">The levels that it has gained since the first wave.</param>
    public StageEnemy? Bring(PVEEnemySetting setting, int raised)
    {
        var levels = setting.startLevel + Math.Clamp(setting.canLvUpMaxLevel - level.level - setting.startLevel, 0, raised);
        var place = setting.Transform.Position + (setting.createRange * Rng.InCircle()).WithZ();
        var size = 1 + setting.addSizeRate;
        if (Create(EnemyTypeAttribute.Of(setting.EnemyType).ResName, place, TeamType.Right, levels, Ready) is not { } enemy) return null;
        enemy.Transform.LocalScale *= size;
        enemy.LoadSkills(setting.skills);
        foreach (var (i, skill) in enemy.skillInfos.Index())
        {
            if (i < setting.skillFrontShakes.Length) skill.tree?.GetCollecter("出手时间")?.SetObjVal(setting.skillFrontShakes[i]);
            if (i < setting.skillRearShake.Length) skill.tree?.GetCollecter("收手时间")?.SetObjVal(setting.skillRearShake[i]);
        }
        setting.UpdateShowLayer(enemy.Object);
        return Add(new(enemy, setting.Name, setting.farmZone, setting));

        void Ready(NFUnit unit)
        {
            (unit as NFEnemy)?.isBoss = setting.isBoss;
            Dictionary<string, List<Vector3>> paths = new() { [StageValues.EntrancePath] = [place, place - EntranceWay * Vector3.UnitX] };
            foreach (var path in setting.Object.FindAllBelow<PVEEnemyPathSetting>())
                paths[path.pathName] = [.. path.pathList.Select(static point => point.WithZ())];
            unit.CreateOrSetP<NFCL_CustomObj, object?>(StageValues.Paths, paths);
            unit.CreateOrSetP<NFCL_CustomInt, int>(StageValues.Entrance, setting.entranceType);
            unit.CreateOrSetP<NFCL_CustomIntList, List<int>?>(StageValues.Skills, [.. setting.skills]);
            for (var i = 0; i < setting.skills.Length; i++) unit.skillLevels[(setting.skills[i], 0)] = setting.skillLvs.ElementAtOrDefault(i);
        }
    }

    /// <summary>Brings a unit by its row, whose name it takes.</summary>
    public NFHarmableUnit? Bring(string templateId, Vector3 place, TeamType side)
    {
        if (Create(templateId, place, side, levels: 0) is not { } unit) return null;
        Add(new(unit, unit.info.GetVal("name", "")!, "", null));
        return unit;
    }

    /// <summary>Lets all opponents flee.</summary>
    public static void Dismiss()
    {
        foreach (var enemy in NFFight.current!.teamR.enemys.ToArray()) enemy.MyDestroy(NFDestroyEvent.OfItself(enemy));
    }

    NFHarmableUnit? Create(string templateId, Vector3 place, TeamType side, int levels, Action<NFUnit>? ready = null)
    {
        var team = side == TeamType.Left ? NFFight.current!.teamL : NFFight.current!.teamR;
        var param = CreateUnitParam.Create(1, level.level + levels, -1, 1, difficulty == Hardest ? HardestLook : "");
        return StageUnits.Create(templateId, place, team, param, ready: Strengthen) as NFHarmableUnit;

        void Strengthen(NFUnit unit)
        {
            unit.info["hp"] = unit.info.GetVal("hp", 0f) * GrowthAt(param.createLevel) * (side == TeamType.Right ? FactorOf(rules.healthRates) : 1);
            unit.info["attackrange"] = unit.info.GetVal("attackrange", 0f) + FactorOf(rules.boomRangeAdds, usual: 0);
            ready?.Invoke(unit);
        }
    }

    StageEnemy Add(StageEnemy enemy)
    {
        var unit = enemy.Unit;
        all.Add(enemy);
        unit.OnNoticeEvent += Tell;
        unit.Life.OnEnd(() => unit.OnNoticeEvent -= Tell);
        unit.AddPRateAdd(SERVANTATTACKSPEED, FactorOf(rules.normalAttackSpeeds) * FactorOf(rules.skillCDSpeeds) - 1);
        if (enemy.IsEnemy) world.AddEnemy(unit);
        return enemy;

        void Tell(string notice, NFActionTree _) => Noticed?.Invoke(notice);
    }

    /// <summary>The value for the difficulty.</summary>
    public float FactorOf(float[] factors, float usual = 1) => factors.Length == 0 ? usual : factors[Math.Min(difficulty, factors.Length - 1)];

    static float GrowthAt(int level) => CreateMonsterSystem.GrowthAt(quality: 0, level);
}
