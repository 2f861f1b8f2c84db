/*
 * BigMapWarAddData prepares the fight: it strengthens the right team, ties each hero to the
 * platform below it, arms the platforms and starts BigMapWarCheckTask. That routine puts the
 * defenders to sleep, wakes each one when the camera reaches it and ends the fight when the cores
 * or the player's hero are gone. A defender's death destroys its platform, whose explosion can
 * destroy neighbours and so set off further platforms.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The big-map fight: defenders bound to exploding platforms, and a castle that is beaten when its core stages are gone.</summary>
public sealed partial class NFFight
{
    const string DefenderPlatform = "YP_StageBigMap1", CoreStageTag = "大地图核心城堡";

    static void ReturnToBigMap()
    {
        // Unsubscribes itself first, so that one subscription leads back to the map just once.
        MainUIManager.openWidget -= ReturnToBigMap;
        LoadMap.NCHeight = 12;
        BigMapWidget.IS_MAIN = false;
        ZUITool.instance?.OpenWidget<BigMapWidget>();
    }

    static void SetDormant(NFUnit defender, bool dormant)
    {
        Override(defender, dormant, CANTATTACK, CANTSKILL, CANTBIGSKILL, IGNOREHARM);
        SetSearchable(defender, !dormant);
    }

    void BigMapWarAddData()
    {
        if (!IsBigMap) return;
        // Matches a list of exactly two values. With any other list the defenders are neither
        // strengthened nor bound, but the platforms are still armed.
        if (Setup.baseData.GetValList<float>("bigMapAddRate") is [var heroRate, var castleRate])
        {
            Strengthen(teamR.roles, heroRate, heroRate);
            foreach (var role in teamR.roles.OfType<NFRole>())
            {
                StopAwakeningTree(role.AwakeningBuff);
                role.AwakeningBuff?.SetP(AwakeningDisabled, true);
                role.AwakeningBuff?.SetP(ArmorBurstAllowed, false);
                BindToPlatform(role);
            }
            Strengthen(teamR.servants.Concat(teamR.stages), castleRate, castleRate);
        }
        foreach (var stage in teamR.stages.Where(static stage => stage.templateId == DefenderPlatform)) ArmPlatform(stage);
        if (Setup.baseData.GetValList<float>("bigMapPlayerAddRate") is [var energyRate, var cooldownRate])
        {
            OwnHero?.AddPRateAdd(ENERGYCD, energyRate);
            OwnHero?.AddPRateDiff(SKILLCD, cooldownRate);
        }
        OpenAtHome(ReturnToBigMap);
        this.StartQelTask(BigMapWarCheckTask());
    }

    /// <summary>The platform under a defender forwards its hits to the hero, shows the hero's health and is destroyed with the hero.</summary>
    void BindToPlatform(NFRole role)
    {
        // A hero without a castle cell stays unbound and keeps its own health.
        if (!role.GetP(RoleAtCastleXY, out Vector2 cell)) return;
        // Looks at the hero's cell and the two below, nearest first: for row 5 these are rows 5, 4
        // and 3.
        var under = Enumerable.Range(0, 3).Select(depth => map!.loadR.PageAt((int)cell.X, (int)cell.Y - depth)?.pageUnitInfo);
        if (under.FirstOrDefault(static record => record?.templateId == DefenderPlatform)?.unit is not NFStage stage) return;
        LockHealth(stage);
        // The hero takes over the platform's health, so the hits passed on below wear down the
        // same amount that the platform shows.
        role.maxHp = stage.maxHp;
        role.hp = stage.hp;
        stage.OnHarm += hit => role.Harm(NFHarmEvent.Create(hit.skillQuality, hit.skillLv, null, hit.value, hit.from!, role.GetInfo()));
        role.OnHPChanged += _ => stage.UpdateDamageShow(role.hp / role.maxHp);
        role.OnMyDestroy += _ => stage.MyDestroySync(NFDestroyEvent.OfItself(stage));
    }

    /// <summary>Keeps a platform's cell up to date as it falls, and lets it explode there.</summary>
    void ArmPlatform(NFHarmableUnit stage)
    {
        if (map!.loadR.unitToStagePagesDic.GetValueOrDefault(stage.GetInfo()!) is not [var page, ..]) return;
        // Read once here; later changes to the parameter don't alter the explosion.
        var damage = stage.GetDefP("销毁造成伤害", 0f);
        // OnBeginMove reports just later moves, so the starting cell has to be noted by hand.
        NoteCell(0);
        page.OnBeginMove += NoteCell;
        stage.OnMyDestroy += Explode;

        void NoteCell(int _)
        {
            stage.CreateOrSetP<NFCL_CustomInt, int>("currentX", page.x);
            stage.CreateOrSetP<NFCL_CustomInt, int>("currentY", page.y);
        }

        void Explode(NFDestroyEvent? _)
        {
            // Unsubscribes before harming anyone, because a victim may be another platform that
            // explodes within this loop.
            stage.OnMyDestroy -= Explode;
            page.OnBeginMove -= NoteCell;
            foreach (var victim in UnitsInBlast(stage.GetP<int>("currentX"), stage.GetP<int>("currentY")))
            {
                // The list was made before the first hit, so a chained explosion may already have
                // destroyed some of its units.
                if (victim == stage || NFUnitInfoTools.CheckNoneOrDes(victim.GetInfo())) continue;
                victim.Harm(NFHarmEvent.Create(stage.quality, stage.lv, null, damage, stage, victim));
                // Destroys the victim whatever health the harm has left it.
                victim.MyDestroySync(NFDestroyEvent.OfItself(victim, "自杀"));
            }
        }
    }

    /// <summary>Each unit once, in the platform's rows and the columns within the blast range.</summary>
    List<NFHarmableUnit> UnitsInBlast(int x, int y)
    {
        if (GamePara.castle_parts_TemplateId.GetValueOrDefault(DefenderPlatform) is not { } part) return [];
        // The highest row index among the part's cells, plus one: cells "0,0;0,1" give a height of
        // 2.
        var height = part.GetVal("cells", "")!.Split(';').Max(static cell => ZMethodTool.Split(cell, ',', 0).ElementAtOrDefault(1)) + 1;
        // Counts columns to either side: range 2 at column 10 covers 8 to 12, and a missing
        // setting leaves just the platform's own column.
        var range = GamePara.gameConfig.GetVal("bigmap_StageBigMap1_BoomRange", 0);
        var records = from column in Enumerable.Range(x - range, 2 * range + 1)
            from row in Enumerable.Range(y, height)
            let page = map!.loadR.PageAt(column, row)
            from record in new[] { page?.pageUnitInfo, page?.pluginUnitInfo }
            select record?.unit;
        // Drops empty cells, and the repeats of a unit that fills several cells.
        return [.. records.OfType<NFHarmableUnit>().Distinct()];
    }

    /// <summary>Wakes the defenders as they come into view and decides the fight.</summary>
    IEnumerator BigMapWarCheckTask()
    {
        List<NFUnitInfo> cores = [.. teamR.stages.Select(static stage => stage.GetInfo()!).Where(static record => record.tags!.HasTag(CoreStageTag))];
        foreach (var core in cores) core.RemoveTag("stage");
        List<NFHarmableUnit> dormant = [.. teamR.roles];
        foreach (var defender in dormant)
        {
            // Set apart from SetDormant, so waking a defender doesn't lift these: it fights from
            // where it stands.
            Override(defender, true, CANTLEFTMOVE, CANTRIGHTMOVE, CANTJUMP);
            SetDormant(defender, true);
        }
        do yield return null;
        while (!HasSettled);

        NFRole? lastDefender = null;
        while (true)
        {
            // Runs backwards, so that RemoveAt doesn't make it skip an entry.
            for (var i = dormant.Count - 1; i >= 0; i--)
            {
                // Without a camera the comparison is false, so the defender sleeps on. Otherwise
                // it wakes once its position is below the upper edge of the view.
                if (!(dormant[i].heart!.Position.Y < NFCamera.current?.cameraRange.Max.Y)) continue;
                SetDormant(dormant[i], false);
                dormant.RemoveAt(i);
            }
            // Remembered on each pass, because the list may be empty by the time the death show
            // needs a defender.
            if (teamR.roles.Last is { } last) lastDefender = last.Value as NFRole;
            cores.RemoveAll(static core => core.destroyed);
            // Cores are counted first: if the last core and the hero fall in the same pass, the
            // fight is won. A castle without core stages is won on the first pass.
            if (cores.Count == 0 || OwnHero is { death: true }) break;
            yield return null;
        }
        var won = cores.Count == 0;
        // Loops over a copy, since destroying a defender can change the team's list. Bound
        // platforms go with their heroes.
        if (won)
            foreach (var defender in teamR.roles.ToArray()) defender.MyDestroySync(NFDestroyEvent.OfItself(defender));
        StartRoutine(ShowDieTask(won ? lastDefender : OwnHero, DeathShowTime, 2, () => StandaloneEnd(won ? 1 : 0)));
    }
}
