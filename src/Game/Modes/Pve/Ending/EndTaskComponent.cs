namespace Keepfall.Game;

/// <summary>The conditions under which a level ends, and what they count.</summary>
public sealed class EndTaskComponent : TSComponent
{
    public readonly List<EndTaskData> EndTask = [];
    public readonly List<NFHarmableUnit> enemyRoleHp = [];
    public readonly Dictionary<int, int> useSkillNumber = [], createCastleNumber = [], destroyCastleNumber = [];
    public readonly Dictionary<int, float> skillCreateDamage = [];

    /// <summary>What is wrong with its conditions, as far as the log has it.</summary>
    public readonly HashSet<string> mistakes = [];

    /// <summary>Raised when a condition that ends the level holds.</summary>
    public QelEvent? endTaskCallBack;

    public bool isInit;

    /// <summary>The player's hero.</summary>
    public NFRole? roleUnit;

    /// <summary>The seconds of the level, and those that are left.</summary>
    public float totalTime, totalCountTime;

    /// <summary>The monsters that the level has in all, and those that are dead.</summary>
    public int createMonsterNumber, destroyMonsterNumber;

    /// <summary>The hits on the player's hero.</summary>
    public int numberOfAttacks;

    /// <summary>The share of the health that the player's hero has left.</summary>
    public float HealthLeft => roleUnit is { Destroyed: false } hero ? Math.Max(0, hero.hp) / hero.maxHp : 0;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        EndTask.Clear();
        enemyRoleHp.Clear();
        foreach (var counts in (Dictionary<int, int>[])[useSkillNumber, createCastleNumber, destroyCastleNumber]) counts.Clear();
        skillCreateDamage.Clear();
        mistakes.Clear();
        endTaskCallBack = null;
        isInit = false;
        totalTime = totalCountTime = createMonsterNumber = destroyMonsterNumber = numberOfAttacks = 0;
    }

    public override void Close()
    {
        base.Close();
        roleUnit?.OnUseSkill -= SetUseSkill;
        roleUnit?.OnHarm -= SetHarm;
        roleUnit = null;
    }

    /// <summary>Takes the conditions of those ids.</summary>
    public void SetData(IEnumerable<int> ids)
    {
        foreach (var id in ids)
            if (GamePara.pveCondition.TryGetValue(id, out var row)) EndTask.Add(new(row));
    }

    /// <summary>Begins to count.</summary>
    public void Init(NFFight fight)
    {
        isInit = true;
        totalCountTime = totalTime;
        enemyRoleHp.AddRange(fight.teamR.roles);
        roleUnit = NFController.current?.role;
        roleUnit?.OnUseSkill += SetUseSkill;
        roleUnit?.OnHarm += SetHarm;
        foreach (var servant in fight.teamL.servants)
            if (servant is NFServant { isCastle: true }) Count(createCastleNumber, servant.info.GetVal("dependcastle", 0));
    }

    /// <summary>Harms a unit, and counts it if that destroys one of the player's machines.</summary>
    public void Harm(NFHarmableUnit target, NFHarmEvent harm)
    {
        var part = target is NFServant { isCastle: true, team.type: TeamType.Left } ? target.info.GetVal("dependcastle", 0) : 0;
        target.Harm(harm);
        if (part != 0 && target.hp <= 0) AddDestroyCastleNumber(part);
    }

    public void AddDestroyCastleNumber(int castleId) => Count(destroyCastleNumber, castleId);

    public void AddSkillDamage(int skillId, float damage) => skillCreateDamage[skillId] = skillCreateDamage.GetValueOrDefault(skillId) + damage;

    void SetHarm(NFHarmEvent harm)
    {
        if (harm.value > 0) numberOfAttacks++;
    }

    void SetUseSkill(NFUseSkillEvent use) => Count(useSkillNumber, use.skillId);

    static void Count(Dictionary<int, int> counts, int id) => counts[id] = counts.GetValueOrDefault(id) + 1;
}
