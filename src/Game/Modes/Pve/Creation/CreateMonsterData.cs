using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Monsters that come together: a wave of the level, or what a monster calls. They come in batches, one monster after the other.
/// </summary>
public sealed class CreateMonsterData : PlayAnimBaseInfo
{
    public enum CreateMonsterType
    {
        Level,
        Summon,
    }

    /// <summary>What makes a monster call others.</summary>
    public enum MonsterSummonConditionType
    {
        None,
        Dead,

        /// <summary>It was hurt by a share of its health within some seconds.</summary>
        Hit,

        /// <summary>Its health has sunk to a share.</summary>
        HP,
        Time,
    }

    public readonly CreateMonsterType type;

    /// <summary>The row in the monsters' table.</summary>
    public readonly int summonId;
    public readonly string templateid;
    public readonly string skin;
    public readonly int level;
    public readonly bool isBoss;

    /// <summary>Factors for the monsters' damage and health.</summary>
    public readonly float attackRate = 1, hpRate = 1;

    /// <summary>The monsters of a batch, the way from each to the next, and the seconds between them.</summary>
    public readonly int createCount = 1;
    public readonly Vector3 posOffset;
    public readonly float createOffset;

    /// <summary>The number of batches, -1 for no end, and the seconds between them.</summary>
    public readonly int loopCount = 1;
    public readonly float timeOffset;

    /// <summary>Seconds of the world after which a wave comes.</summary>
    public readonly float levelCreateTime;

    /// <summary>Seconds from the beginning of the animation to the first monster.</summary>
    public readonly float createSummonTime;

    public readonly MonsterSummonConditionType conditionType;

    /// <summary>Shares of the full health.</summary>
    readonly float hitHp, leftHp;

    /// <summary>Seconds in which the damage counts; until the first call, and between two.</summary>
    readonly float hitTime, startTime, timeCreateCd;

    /// <summary>Where the first monster of a batch stands.</summary>
    public Vector3 createPos;

    readonly DamageWindow? window;
    int isCreateNumber, recordLoopNumber;
    float createCountTime, loopCountTime, createSummonCountTime, timeCreateCountTime;
    float recordSelfCreateTime = -1;

    /// <summary>The condition has been met, and the round isn't over.</summary>
    bool isCanCreate;

    /// <summary>A condition that holds only once has been met.</summary>
    bool created;

    /// <summary>A wave of a level.</summary>
    public CreateMonsterData(NewPveData.FlushMonsterData row)
    {
        type = CreateMonsterType.Level;
        (summonId, templateid, skin, level, isBoss) = (row.ID, row.templateId, row.skin, row.lv, row.isBoss);
        (attackRate, hpRate) = (row.attRate, row.hpRate);
        (createCount, posOffset, createOffset) = (row.count, row.posGap, row.countGap);
        (loopCount, timeOffset) = (row.loopCount, row.timeGap);
        createPos = row.pos;
        levelCreateTime = row.time;
    }

    /// <summary>What a monster calls.</summary>
    /// <param name="condition">Its type, then what that needs.</param>
    /// <param name="info">The animation, the delay, flags for a count and for a loop, the count's way, number and pause, the loop's number and pause.</param>
    CreateMonsterData(int id, Hashtable row, string[] condition, string[] info, CreateMonsterData summoner, int index)
    {
        type = CreateMonsterType.Summon;
        (summonId, templateid) = (id, row.GetVal("prefabid", ""));
        (skin, level, attackRate, hpRate) = (summoner.skin, summoner.level, summoner.attackRate, summoner.hpRate);
        this.index = index;
        animName = At(info, 0);
        if (At(info, 2) == "1") (posOffset, createCount, createOffset) = (NewPveData.PlaceOf(At(info, 4)), Number<int>(info, 5), Number<float>(info, 6));
        if (At(info, 3) == "1") (loopCount, timeOffset) = (Number<int>(info, 7), Number<float>(info, 8));
        conditionType = (MonsterSummonConditionType)Number<int>(condition, 0);
        if (conditionType != MonsterSummonConditionType.Dead) createSummonTime = Number<float>(info, 1);
        switch (conditionType)
        {
            case MonsterSummonConditionType.Time:
                (startTime, timeCreateCd) = (Number<float>(condition, 1), Number<float>(condition, 2));
                break;
            case MonsterSummonConditionType.HP:
                leftHp = Number<float>(condition, 1);
                break;
            case MonsterSummonConditionType.Hit:
                (hitHp, hitTime) = (Number<float>(condition, 1), Number<float>(condition, 2));
                window = new();
                break;
        }
    }

    /// <summary>All monsters that it will bring.</summary>
    public int Total => createCount * Math.Max(1, loopCount);

    /// <summary>Where the next monster stands.</summary>
    public Vector3 NextPlace => createPos + posOffset * isCreateNumber;

    /// <summary>It is to bring monsters at its summoner's death and hasn't yet.</summary>
    public bool OwesDeathSummons => conditionType == MonsterSummonConditionType.Dead && !(created && !isCanCreate);

    /// <summary>All batches have come. What calls one batch can do so again and again.</summary>
    bool IsSpent => loopCount > 1 && recordLoopNumber >= loopCount;

    /// <summary>What a monster calls, from three columns of its row with an entry for each kind.</summary>
    public static List<CreateMonsterData> SummonsOf(Hashtable row, CreateMonsterData summoner, SelfStatisticalComponent statistics)
    {
        var (ids, conditions, infos) = (Entries("zhaohuan_id"), Entries("zhaohuan_condition"), Entries("zhaohuan_info"));
        List<CreateMonsterData> summons = [];
        for (var i = 0; i < ids.Length; i++)
        {
            var id = ids[i].GetStrVal(0);
            if (!GamePara.pveMonster.TryGetValue(id, out var called)) continue;
            var summon = new CreateMonsterData(id, called, conditions[i].Split(','), infos[i].Split(','), summoner, summons.Count);
            if (summon.window is { } window) statistics.Windows.Add(window);
            summons.Add(summon);
        }
        return summons;

        string[] Entries(string column) => row.GetVal(column, "").Split('|');
    }

    public override void Begin() => createSummonCountTime = createSummonTime;

    /// <summary>Ends a round of calls.</summary>
    public override void SetEnd()
    {
        base.SetEnd();
        isCanCreate = false;
        timeCreateCountTime = timeCreateCd;
    }

    /// <summary>Whether the next monster may come now. Call it once a tick.</summary>
    public bool JudgeCreateInfo()
    {
        if (isCreateNumber < createCount)
        {
            if (createCountTime <= 0) return true;
            createCountTime -= TSWorld.baseUpdateTime;
            return false;
        }
        if (loopCount == 1 || IsSpent) return false;
        if (loopCountTime > 0)
        {
            loopCountTime -= TSWorld.baseUpdateTime;
            return false;
        }
        isCreateNumber = 0;
        return true;
    }

    /// <summary>Counts a monster that has come.</summary>
    /// <param name="animated">The animation ends the round.</param>
    public void AddCreateNumber(bool animated)
    {
        isCreateNumber++;
        createCountTime = createOffset;
        if (isCreateNumber < createCount) return;
        recordLoopNumber++;
        loopCountTime = timeOffset;
        if (!animated && (loopCount == 1 || recordLoopNumber == loopCount)) SetEnd();
    }

    /// <summary>Counts the delay between the animation and the first monster.</summary>
    public bool DelayIsOver() => (createSummonCountTime -= TSWorld.baseUpdateTime) <= 0;

    /// <summary>Whether the summoner calls monsters now. Call it once a tick.</summary>
    public bool JudgeSummonCondition(HpComponent summoner, float now)
    {
        if (isCanCreate) return true;
        if (IsSpent || !Fires(summoner, now)) return false;
        isCanCreate = true;
        isCreateNumber = 0;
        createCountTime = 0;
        return true;
    }

    bool Once(bool isDue)
    {
        if (created || !isDue) return false;
        created = true;
        return true;
    }

    bool Fires(HpComponent summoner, float now)
    {
        switch (conditionType)
        {
            case MonsterSummonConditionType.Dead:
                return Once(summoner.isDead);
            case MonsterSummonConditionType.Hit:
                return window!.Reaches(summoner.maxHp * hitHp, hitTime);
            case MonsterSummonConditionType.HP:
                return Once(summoner.hp <= summoner.maxHp * leftHp);
            case MonsterSummonConditionType.Time:
                if (recordSelfCreateTime < 0) recordSelfCreateTime = now;
                return now - recordSelfCreateTime >= startTime && (timeCreateCountTime -= TSWorld.baseUpdateTime) <= 0;
            default:
                return true;
        }
    }

    static string At(string[] values, int index) => index < values.Length ? values[index] : "";

    static T Number<T>(string[] values, int index) where T : struct => At(values, index).GetStrVal(default(T));
}
