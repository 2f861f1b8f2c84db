using static Keepfall.Game.NFUnit.StatusType;
using static Keepfall.Game.PVEEnemyStepUpType;

namespace Keepfall.Game;

/// <summary>A unit that a stage has brought.</summary>
/// <param name="name">What the rules of the stage call it.</param>
/// <param name="zone">The group to which it belongs.</param>
/// <param name="source">Null for what came with a step.</param>
sealed class StageEnemy(NFHarmableUnit unit, string name, string zone, PVEEnemySetting? source)
{
    const float Percent = 100;

    readonly NFUnitInfo record = unit.GetInfo()!;

    public NFHarmableUnit Unit => unit;
    public string Name => name;
    public string Zone => zone;
    public PVEEnemySetting? Source => source;

    public bool HasFallen => record.destroyed || record.sendDestroyed;

    /// <summary>It fights the player.</summary>
    public bool IsEnemy => record.teamType == TeamType.Right;

    /// <summary>The factor of its damage that steps have added.</summary>
    public float DamageRate { get; private set; } = 1;

    /// <summary>Makes the changes of a step.</summary>
    public void StepUp(int step)
    {
        foreach (var (change, parameter) in source?.pveEnemyStepUpDatas.ElementAtOrDefault(step)?.Changes ?? []) Change(change, parameter.Split(','));
    }

    void Change(PVEEnemyStepUpType change, string[] parameters)
    {
        var first = StageText.Read<float>(parameters[0]);
        switch (change)
        {
            case ADD_ATTACK:
                DamageRate *= 1 + first / Percent;
                break;
            case ADD_DEFENCE:
                unit.AddPRateDiff(GETHARM, first / Percent);
                break;
            case ADD_HP:
                var share = unit.hp / unit.maxHp;
                unit.SetHealth(unit.maxHp * (1 + first / Percent));
                unit.hp *= share;
                break;
            case DEC_CD:
                unit.AddPRateAdd(SERVANTATTACKSPEED, first / Percent);
                break;
            case START_SKILL:
                Skills.Add((int)first);
                break;
            case STOP_SKILL:
                Skills.Remove((int)first);
                break;
            case DEC_CD_SKILL:
                SetSkill("冷却", 1 - StageText.Read<float>(parameters[1]) / Percent);
                break;
            case CHG_SKILL_SHORT:
                SetSkill("发射次数", StageText.Read<float>(parameters[1]));
                break;
            case SET_SKILL_PARAM:
                SetSkill(parameters[1], StageText.Read<float>(parameters[2]));
                break;
        }

        void SetSkill(string key, float value) => unit.GetSkillInfo((int)first, 0)?.tree?.GetCollecter(key)?.SetObjVal(value);
    }

    List<int> Skills => unit.GetP<List<int>>(StageValues.Skills)!;
}
