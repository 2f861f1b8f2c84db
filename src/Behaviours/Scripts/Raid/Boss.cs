using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The raid's beast: its level decides which skills it has, and its client when it casts them.</summary>
public sealed class Boss : UnitScript<NFServant>
{
    const string OpenClip = "YP_30068_Open", CloseClip = "YP_30068_Close", StrikeClip = "YP_30068_ShortStart_1";

    /// <summary>Lies over the idle animation.</summary>
    const int Track = 4;

    /// <summary>Kinds of skill sets: cast by the clock, and for lost health.</summary>
    const int Timed = 4, ForLoss = 3;

    /// <summary>The skill with several beams.</summary>
    const int Beams = 99902;

    /// <summary>Seconds.</summary>
    const float CloseTime = .3f, StrikeTime = .25f;

    /// <summary>Degrees a second.</summary>
    const float SpinSpeed = 1080;

    /// <summary>By skill; in seconds of fight time.</summary>
    readonly Dictionary<int, (float Period, float Weight, float Cooldown)> skillUseByInnerCD = [];

    /// <summary>By skill: the share of its health for each cast, and what it has lost since the last one.</summary>
    readonly Dictionary<int, float> skillUseByLeftHp = [], everySkillLeftHpRate = [];

    float beforeHp;
    QelRoutine? timedSkills;

    /// <summary>The part of a beam that is stretched.</summary>
    public Sprite beam = null!;

    /// <summary>The model.</summary>
    public Skeleton childTrans = null!;

    /// <summary>The beast that has come last.</summary>
    public static Boss? current { get; private set; }

    public NFServant servant => unit;

    /// <summary>Casts a skill if the beast has it.</summary>
    public void Attack(Vector2 target, int skillID, bool autoSkill = false, float storage = 0)
    {
        if (unit.skillInfos.Find(known => known.id == skillID) is not { } skill || NFFightSync.current is not { } sync) return;
        BossSkill99901.IsHeard &= skillID != Beams;
        sync.AddSkillData(unit.id, skillID);
        unit.RaiseUseSkill(NFUseSkillEvent.Create(unit, unit.AttPos.Position.XY(), target, skill, 1, autoSkill, storage, data: null));
    }

    /// <summary>The effect of its kind that its row lists under "Record" with this tag.</summary>
    public string? EffectOf(string tag) => EffectNamed(tag);

    public void Open() => childTrans.Play(Track, OpenClip);

    public void Close()
    {
        childTrans.Play(Track, CloseClip);
        childTrans.QueueNothing(Track, delay: CloseTime);
    }

    /// <summary>Turns round once, and strikes.</summary>
    public void Spin() => Run(SpinRound());

    protected override void Begin()
    {
        current = this;
        childTrans.Transform.LocalAngles = default;
        childTrans.Clear(Track);
        ReadSkills();
        unit.LoadSkills(skillUseByInnerCD.Keys.Concat(skillUseByLeftHp.Keys).ToArray());
        Run(ref timedSkills, UseTimedSkills());
        Run(WatchHealth());
        if (NFFight.current is { } fight)
            While(this, () => fight.OnMainControlChanged += BeginAnew, () => fight.OnMainControlChanged -= BeginAnew);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var summoned in unit.team!.servants.OfType<NFServant>().ToArray())
            if (summoned != unit && summoned.Object.Active) DestroyUnit(summoned);
    }

    protected override void End()
    {
        if (current == this) current = null;
    }

    void ReadSkills()
    {
        skillUseByInnerCD.Clear();
        skillUseByLeftHp.Clear();
        everySkillLeftHpRate.Clear();
        foreach (var set in ZMethodTool.Split(NFActionMount_00048Control.StrengthOf(unit.unitLevel).GetVal("skills", ""), ',', 0))
        {
            var row = GamePara.doubleCooperationPVE_skill[set];
            var skill = row.GetVal("skill", 0);
            var values = ZMethodTool.Split(row.GetVal("value", ""), ',', 0f);
            switch (row.GetVal("type", 0))
            {
                case Timed: skillUseByInnerCD[skill] = (values[0], values[1], values[2]); break;
                case ForLoss: (skillUseByLeftHp[skill], everySkillLeftHpRate[skill]) = (values[0] / 100, 0); break;
            }
        }
    }

    /// <summary>Whoever takes over doesn't know when the other client cast which skill.</summary>
    void BeginAnew(bool takes) => Run(ref timedSkills, UseTimedSkills());

    IEnumerator UseTimedSkills()
    {
        var nextUse = skillUseByInnerCD.Keys.ToDictionary(static skill => skill, static _ => 0f);
        for (var curTime = 1; ; curTime++)
        {
            var ready = skillUseByInnerCD.Where(skill => curTime % skill.Value.Period == 0 && nextUse[skill.Key] <= curTime).ToArray();
            if (Decides && ready.Length > 0 && Pick(ready) is { } chosen)
            {
                Attack(default, chosen);
                nextUse[chosen] = curTime + skillUseByInnerCD[chosen].Cooldown;
            }
            yield return QelWaitTime.Wait(1);
        }
    }

    /// <summary>Null when none has a weight.</summary>
    static int? Pick(KeyValuePair<int, (float Period, float Weight, float Cooldown)>[] ready)
    {
        var (total, drawn, sum) = (ready.Sum(static skill => skill.Value.Weight), Rng.Unit, 0f);
        foreach (var (skill, (_, weight, _)) in ready)
        {
            sum += weight;
            if (sum / total >= drawn) return skill;
        }
        return null;
    }

    IEnumerator WatchHealth()
    {
        // The gate sets the health of the level after the start.
        yield return null;
        beforeHp = unit.maxHp;
        While(unit, () => unit.OnHPChanged += CountLoss, () => unit.OnHPChanged -= CountLoss);
    }

    void CountLoss(float _)
    {
        var lost = (beforeHp - unit.hp) / unit.maxHp;
        beforeHp = unit.hp;
        foreach (var (skill, share) in skillUseByLeftHp)
        {
            everySkillLeftHpRate[skill] += lost;
            if (everySkillLeftHpRate[skill] < share) continue;
            everySkillLeftHpRate[skill] = 0;
            if (Decides) Attack(default, skill);
        }
    }

    IEnumerator SpinRound()
    {
        var left = 360f;
        while (left > 0)
        {
            yield return null;
            var turn = MathF.Min(left, SpinSpeed * QelFixedUpdateManager.deltaTime);
            childTrans.Transform.LocalAngles += new Vector3(0, turn, 0);
            left -= turn;
        }
        childTrans.Transform.LocalAngles = default;
        childTrans.Play(Track, StrikeClip);
        childTrans.QueueNothing(Track, delay: StrikeTime);
    }
}
