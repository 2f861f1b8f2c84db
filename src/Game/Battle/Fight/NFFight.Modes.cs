/*
 * Adjusts units by rates given as shares, where .1 means 10% more and 0 means no change.
 * SetThreeFight, called from StartOpening, reads its rates per side from gameConfig and can also
 * lock a side's castle. UnionWarAddData picks rates by fightType and passes them to Strengthen,
 * always for the right side. Both also hook OnBaseCreateUnit, because units created later would
 * otherwise miss the attack rate. BallTask only places the heroes.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.GamePara;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>What the three-player fight, the fights against the computer and the dead-ball fight change about their units at the start.</summary>
public sealed partial class NFFight
{
    /// <summary>Above 0 a bonus, below 0 a reduction.</summary>
    static void ApplyRate(NFUnit unit, NFUnit.StatusType status, float rate)
    {
        // The reduction is passed as a positive amount: -.2 calls AddPRateDiff with .2. A rate of
        // 0 registers nothing.
        if (rate > 0) unit.AddPRateAdd(status, rate);
        else if (rate < 0) unit.AddPRateDiff(status, -rate);
    }

    /// <summary>Raises the health and attack of the units, and of all that they create later, by these shares.</summary>
    static void Strengthen(IEnumerable<NFUnit> units, float health, float attack)
    {
        foreach (var record in units.Select(static unit => unit.GetInfo()!))
        {
            Improve(record);
            record.OnBaseCreateUnit += creation => Improve(creation.createUnit);
        }

        void Improve(NFUnitInfo? record)
        {
            // A creation may have brought no unit, or one that is already destroyed; the code
            // below relies on a live one.
            if (NFUnitInfoTools.CheckNoneOrDes(record)) return;
            ApplyRate(record!.unit!, ATTACK, attack);
            // Attack is raised for any unit, health only for those that can be harmed.
            if (record.unit is not NFHarmableUnit unit) return;
            // Other units are also filled up: with a maxHp of 1000 and a share of .1, both maxHp
            // and hp become 1100.
            if (unit is NFRole role) role.ScaleHealth(1 + health);
            else unit.hp = unit.maxHp *= 1 + health;
            unit.info["hp"] = unit.maxHp;
        }
    }

    static void LockHealth(NFHarmableUnit unit)
    {
        unit.lockHP = true;
        unit.AddPConver(IGNOREHARM, true);
    }

    static void ScaleCooldowns(IEnumerable<NFSkillInfo> skills, float rate)
    {
        foreach (var skill in skills)
        {
            skill.cdRate = rate;
            // A rate of -.2 turns a cooldown of 10 into 8. The change is made in place, so a
            // second call on the same skill would multiply again.
            skill.cd *= 1 + rate;
        }
    }

    static IEnumerator WaitHiddeBigSkill()
    {
        while (GameWidget.instance is null) yield return null;
        GameWidget.instance.downUIController?.HideBigSkillUI();
    }

    void SetThreeFight()
    {
        // A value of 1 under a side's key locks its servants and stages and takes them out of the
        // search. Its heroes aren't touched.
        foreach (var (team, key) in (ReadOnlySpan<(NFTeam, string)>)[(teamL, "ThreeLeftLockHP"), (teamR, "ThreeRightLockHP")])
            foreach (var unit in gameConfig.GetVal(key, 0) == 1 ? team.servants.Concat(team.stages) : [])
            {
                LockHealth(unit);
                SetSearchable(unit, false);
            }
        foreach (var role in allRoles) SetThreeRates(role);
    }

    void SetThreeRates(NFRole role)
    {
        ApplyRate(role, UNITSCALE, Value("ThreeRoleScale"));
        // Goes to the units that the hero creates, not to the hero. It is read once here, so the
        // handler doesn't parse the setting at each creation.
        var attack = Value("ThreeAttackRate");
        role.GetInfo()!.OnBaseCreateUnit += creation =>
        {
            if (!NFUnitInfoTools.CheckNoneOrDes(creation.createUnit)) ApplyRate(creation.createUnit!.unit!, ATTACK, attack);
        };
        role.hp = role.maxHp *= 1 + Value("ThreeHPRate");
        ApplyRate(role, ENERGYCD, Value("ThreeRecoverEnergyRate"));
        ScaleCooldowns(role.skillInfos.Where(static skill => skill.category is 1 or 2), Value("ThreeSkillCDRate"));
        // Only this client's own heroes are barred from the big skill, and the button is hidden
        // only for a hero under control.
        if (Value("ThreeIgnoreAnger") == 1 && role.clientId == clientId)
        {
            if (role.IsControlled) this.StartQelTask(WaitHiddeBigSkill());
            role.AddPConver(CANTBIGSKILL, true);
        }
        ApplyRate(role, ANGERRATE, Value("ThreeAngerRate"));
        var general = role.skillInfos.FindAll(static skill => skill.category == NFSkillInfo.Legend);
        ScaleCooldowns(general, Value("ThreeGeneralSkillCDRate"));
        // The cast drops the fraction: 1.9 adds 1.
        foreach (var skill in general) skill.cost += (int)Value("ThreeGeneralSkillEnergy");

        // Each parameter is "left,right"; a missing value is 0, which changes nothing.
        float Value(string key) => ZMethodTool.Split(gameConfig.GetVal(key, ""), ',', 0f).ElementAtOrDefault(role.team == teamL ? 0 : 1);
    }

    /// <summary>Strengthens the computer's side in guild wars, tournaments and duels.</summary>
    void UnionWarAddData()
    {
        (float Health, float Attack) heroes = default, castle = default;
        // Null when no computer player takes part; the trophy and 1V1 cases are then skipped and
        // nothing is strengthened.
        var npc = Setup.formations.Values.FirstOrDefault(each => Setup.npcIds.Contains(each.userid));
        switch (fightType)
        {
            case FIGHT_TYPE_UnionWar:
                heroes = (unionWarFightAIImprove_Role, unionWarFightAIImprove_Role);
                castle = (unionWarFightAIImprove_Castle, unionWarFightAIImprove_Castle);
                break;
            case FIGHT_TYPE_TROPHY when npc is not null:
                // Grows with the wins: 5 give .15, so 15% more health and attack.
                var bonus = .03f * Setup.users[npc.userid].jbsWins;
                heroes = (bonus, bonus);
                castle = heroes;
                break;
            case FIGHT_TYPE_1V1 when npc is not null:
                // The formation holds factors while Strengthen expects shares: 1.2 becomes .2.
                heroes = (npc.npc_hp_rate - 1, npc.npc_attack_rate - 1);
                castle = heroes;
                break;
        }
        Log.Info($"AI攻血变化:\nroleDataUp:{heroes.Health}\ncastleDataUp:{castle.Health}\nroleDataUpAtk:{heroes.Attack}\ncastleDataUpAtk:{castle.Attack}\n");
        // Leaving here also avoids hooking the creation events for rates that change nothing.
        if (heroes == default && castle == default) return;
        Strengthen(teamR.roles, heroes.Health, heroes.Attack);
        Strengthen(teamR.servants.Concat(teamR.stages), castle.Health, castle.Attack);
    }

    IEnumerator BallTask()
    {
        yield return WaitForHud();
        foreach (var role in allRoles) role.Transform.LocalPosition = Vector3.Zero;
    }
}
