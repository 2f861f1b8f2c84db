namespace Keepfall.Game;

/// <summary>The damage of a whole fight.</summary>
public sealed class WorldStatisticalComponent : TSComponent
{
    /// <summary>Dealt to monsters, by skill.</summary>
    public Dictionary<int, float> SkillCreateHarmDic { get; private set; } = [];

    /// <summary>Dealt to the player's side, by the row of the monster.</summary>
    public Dictionary<int, float> MonsterCreateHarmDic { get; private set; } = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        // The last fight's are still shown.
        SkillCreateHarmDic = [];
        MonsterCreateHarmDic = [];
    }

    public void RecordSkillDamage(int skillId, float attack) => SkillCreateHarmDic[skillId] = SkillCreateHarmDic.GetValueOrDefault(skillId) + attack;

    public void RecordMonsterDamage(int monsterId, float attack) =>
        MonsterCreateHarmDic[monsterId] = MonsterCreateHarmDic.GetValueOrDefault(monsterId) + attack;
}
