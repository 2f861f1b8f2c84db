/*
 * Three endless routines drive these values; MyStart restarts them and MyStop stops them.
 * InitEnergy has to run before that, since AddEnergyTask's starting energy is clamped to the
 * energyMax it sets. AddEnergyTask and SkillCDTask advance by the fixed time step, read the
 * statuses afresh on each one and idle while NFFightSync.current is null. SkillCanUseTask instead
 * polls the seals every half second and ends early for a hero the player doesn't control.
 */
using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The hero's routines on the fight clock: energy, fission points, cooldown rates and the locks of sealed skill buttons.</summary>
public sealed partial class NFRole
{
    const float MaxFissionEnergy = 120;
    const int SkillButtons = 4;

    /// <summary>Seconds per energy point at neutral rates.</summary>
    [RunTime] public float energyAddSpeed;

    [RunTime] public float energyMax;

    /// <summary>The ceiling before statuses.</summary>
    [RunTime] public float energyMaxDefault;

    /// <summary>0 to 120.</summary>
    [RunTime] public float fissionEnergy;

    /// <summary>The tournament's factor on skill cooldowns.</summary>
    [RunTime] public float JbsCDRote = 1;

    float _energy;
    QelRoutine? energyTask, skillCDTask, skillCanUseTask;

    [RunTime]
    public override float energy
    {
        get => _energy;
        set => _energy = Math.Max(0, Math.Min(value, energyMax));
    }

    static bool InDoubleTime => NFFightSync.current?.startCountdown >= GamePara.energyAddSpeed2Time;

    /// <summary>Seconds by which each step must postpone a cooldown's end to make the cooldown last <paramref name="skillCDRate"/> times as long.</summary>
    public static float GetAddCD(float skillCDRate) => QelFixedUpdateManager.deltaTime * (1 - 1 / skillCDRate);

    public void SetEnergy(float energy) => this.energy = energy;

    void InitEnergy(Hashtable row)
    {
        energyMax = energyMaxDefault = row.GetVal("energymax", 0f);
        energyAddSpeed = row.GetVal("energyaddspeed", 0f);
        // energyAddSpeed is a duration, so multiplying it slows recovery: in 2V2, 2 seconds per
        // point become 3. Without user data no case matches and the row's values stand.
        switch (ZUserData.instance)
        {
            case { fightType: GamePara.FIGHT_TYPE_2V2 }:
                energyAddSpeed *= 1.5f;
                break;
            case { fightType: GamePara.FIGHT_TYPE_DEADBALL }:
                energyAddSpeed /= 1.3f;
                break;
            case { fightType: GamePara.FIGHT_TYPE_TROPHY, CurrentJBSBattleType: JBSBattleType.双倍CD } player:
                JbsCDRote = player.JbsParameter;
                break;
            case { fightType: GamePara.FIGHT_TYPE_TROPHY, CurrentJBSBattleType: JBSBattleType.双倍回费 } player:
                energyAddSpeed *= player.JbsParameter;
                break;
        }
    }

    IEnumerator AddEnergyTask()
    {
        energy = GamePara.gameConfig.GetVal("energyInit", 0f);
        fissionEnergy = GamePara.gameConfig.GetVal("fissionInit", 0f);
        var nextCeilingCheck = 0f;
        while (true)
        {
            yield return null;
            if (NFFightSync.current is null) continue;
            var step = QelFixedUpdateManager.deltaTime;
            var modeRate = FightType switch
            {
                GamePara.FIGHT_TYPE_SIMPLE_PVE => NewPveManager.currentData?.energyRate ?? 1,
                GamePara.fightTypeCoinChallenge => CoinChallengeWorld.levelData?.energyRate ?? 1,
                _ => InDoubleTime ? 2 : 1,
            };
            // A row without the column would divide by zero.
            if (energyAddSpeed > 0) energy += GetStatusP<float>(ENERGYCD) * modeRate * step / energyAddSpeed * GamePara.DEFAULT_POWER_RECOVER_SPEED_RATE;
            var fission = Math.Clamp(GetStatusP<float>(MARGESPEED), .1f, 10) * GamePara.margePointSpeed * step;
            fissionEnergy = Math.Clamp(fissionEnergy + fission, 0, MaxFissionEnergy);

            if (nextCeilingCheck >= QelFixedUpdateManager.time) continue;
            nextCeilingCheck = QelFixedUpdateManager.time + 1;
            // Starts from energyMaxDefault so that repeated checks don't compound the status: 10
            // at a rate of 1.5 stays 15. Lowering energyMax doesn't touch _energy, hence the cut
            // that follows.
            energyMax = GetStatusP<float>(MAXENERGY) * energyMaxDefault;
            energy = Math.Min(energy, energyMax);
        }
    }

    IEnumerator SkillCDTask()
    {
        while (true)
        {
            yield return null;
            if (NFFightSync.current is null) continue;
            var common = Math.Clamp(GetStatusP<float>(SKILLCD), .2f, 6);
            var speedUp = FightType == GamePara.FIGHT_TYPE_SIMPLE_PVE ? NewPveManager.currentData?.cdRate ?? 1 : InDoubleTime ? 2 : 1;
            // Only the skill status is divided by speedUp. With statuses and JbsCDRote at 1 and
            // speedUp at 2, the rate is 1 + .5 - 1 = .5, and GetAddCD returns minus one step,
            // which halves the cooldown. The lower limit also keeps GetAddCD from dividing by
            // zero.
            var skillShift = GetAddCD(Math.Clamp(common + GetStatusP<float>(SKILLATTACKCD) / speedUp * JbsCDRote - 1, .5f, 6));
            var attackShift = GetAddCD(Math.Clamp(common + GetStatusP<float>(NORMALATTACKCD) - 1, .5f, 6));
            foreach (var skill in skillInfos)
                if (ShiftOf(skill.id, attackShift, skillShift) is not 0 and var shift) skill.nowCdTime += shift;
        }
    }

    /// <summary>
    /// The 0 for the big skill keeps its cooldown out of reach of these rates.
    /// </summary>
    float ShiftOf(int skillId, float attackShift, float skillShift) => skillId == attackSkillId ? attackShift : skillId == bigSkillId ? 0 : skillShift;

    /// <summary>Keeps the locks on the player's skill buttons in step with the seal status.</summary>
    IEnumerator SkillCanUseTask()
    {
        yield return null;
        yield return null;
        // Checked once, after two yields: a hero not controlled by then gets no lock updates from
        // this run.
        if (!IsControlled) yield break;
        var locked = new bool[SkillButtons];
        while (true)
        {
            for (var position = 0; position < SkillButtons; position++)
            {
                // The array records what the bar was last told. It flips only when the bar can
                // take the call, so a missing bar or button is tried again half a second later.
                if (locked[position] == IsSealed(position) || GameWidget.instance?.downUIController is not { } bar) continue;
                if (position >= bar.SkillItems.Count) break;
                locked[position] = !locked[position];
                bar.SetLockSkill(locked[position], position);
            }
            yield return QelWaitTime.Wait(.5f);
        }
    }

    /// <summary>
    /// Finds the digit anywhere in the text, so "02" seals positions 0 and 2. This relies on
    /// one-digit positions: "10" would match 0 and 1.
    /// </summary>
    bool IsSealed(int position) => GetStatusP<string>(SEALSKILL) is { Length: > 0 } seals && seals.Contains(position.ToString());
}
