/*
 * Follows a hero's death along two separate paths. PlayRoleDie shows it: it starts the death
 * animation and the fall and gathers ids in dieRoleIds until a whole side is in; then it sets
 * playDied and, depending on fightType, starts ShowDieTask and Collapse. RoleDie does the
 * bookkeeping from destroy events, with its own tally in teamRoleDeadDic. Neither path reads the
 * other's tally. MyStop adds _waitDieTime to its delay when it is called, so a value set later no
 * longer holds the result back.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>Counts and plays the deaths of heroes. The last death of a side starts the slow-motion show and, in duels, the collapse.</summary>
public sealed partial class NFFight
{
    const float DeathShowTime = 1.5f;

    /// <summary>Seconds that the losing castle trembles before it blows up.</summary>
    const float TrembleTime = 2.5f;

    /// <summary>The last hero of a side has died; later deaths aren't played.</summary>
    [RunTime] public bool playDied;

    readonly Dictionary<NFTeam, int> teamRoleDeadDic = [];
    /// <summary>
    /// Ids of the heroes whose death was played. As a set it counts a hero once, even if
    /// PlayRoleDie gets it twice.
    /// </summary>
    readonly HashSet<int> dieRoleIds = [];

    /// <summary>Seconds that the end sequence waits for the death show.</summary>
    float _waitDieTime;

    bool HasCollapse => fightType is FIGHT_TYPE_1V1 or FIGHT_TYPE_2V2 or FIGHT_TYPE_SINGLE or FIGHT_TYPE_TUTORIAL or FIGHT_TYPE_SPECIAL_1V1
        or FIGHT_TYPE_NOVICE_FIRST or FIGHT_TYPE_CASTLE_GUIDE or FIGHT_TYPE_JUEXING_GUIDE;

    /// <summary>Plays an opponent's losing line.</summary>
    public static void PlayGameEndSound(NFRole? role)
    {
        // Silent for a hero of the player's own side, without an own hero, or when the skin has no
        // such line.
        if (role.IsLive() && OwnHero is { } own && role.team != own.team && role.SkinSound("hero_lose") is { Length: > 0 } line)
            ZSoundTool.PlayHeroSound(line, type: ZSoundTool.SoundType.ui);
    }

    public void PlayRoleDie(NFRole role)
    {
        if (playDied) return;
        role.roleBase?.PlayDeath(role.tempDeathIndex);
        if (role.trans is { } motion) StartRoutine(RoleFallDown(motion));
        dieRoleIds.Add(role.id);
        // In these modes the fall of the right side neither ends the show nor sets playDied, so
        // the deaths of its later heroes still play.
        if (role.team == teamR && (IsBigMap || fightType == FIGHT_TYPE_NOVICE_FIRST)) return;
        var losers = allRoles.FindAll(other => other.team == role.team);
        if (!losers.TrueForAll(loser => dieRoleIds.Contains(loser.id))) return;

        playDied = true;
        GameWidget.instance?.HideControls();
        NFSkillTips.current?.CancelDrag();
        GameWidget.instance?.FightPigHidden();
        // These two modes stop here: _waitDieTime stays as it was and no slow motion starts.
        if (fightType is FIGHT_TYPE_DEADBALL or FIGHT_TYPE_SIMPLE_PVE) return;
        _waitDieTime = DeathShowTime;
        StartRoutine(ShowDieTask(role, DeathShowTime, 0, null));
        if (HasCollapse) Collapse(role.team!, losers);
    }

    /// <summary>Slows the whole fight along the HUD's curve while the scenery darkens, with the win and KO effects.</summary>
    public IEnumerator ShowDieTask(NFRole? role, float showTime, float endWaitTime, Action? callback)
    {
        StartRoutine(BoomTask(role));
        // With a showTime of 1.5 the KO effect waits 1.3 s, so it comes near the end of the slow
        // motion.
        StartRoutine(KOTask(showTime - .2f, role));
        yield return SlowDown(new(Object), showTime);
        yield return new WaitSeconds(endWaitTime);
        callback?.Invoke();
    }

    /// <summary>Slows the whole fight along the HUD's curve, without the HUD.</summary>
    internal IEnumerator SlowDown(SlowMotion motion, float showTime)
    {
        GameWidget.instance?.HiddenUI(.4f);
        GameWidget.instance?.SetLockTipStatus(false);
        // If the routine is stopped midway, the SetSpeed(1) at its end is never reached; closing
        // the fight therefore restores the clock too.
        OnClosed += SlowMotion.RestoreClock;
        for (var elapsed = 0f; elapsed < showTime; elapsed += Time.Delta)
        {
            // The curve is read over the share of the show that has passed: .75 s of 1.5 s reads
            // it at .5. Without a HUD the speed stays 1.
            motion.SetSpeed(GameWidget.instance?.dieSpeedCurve.At(elapsed / showTime) ?? 1);
            yield return null;
        }
        // The loop ends before the curve is read at 1, so normal speed has to be set explicitly.
        motion.SetSpeed(1);
    }

    /// <summary>
    /// Continues from the vertical speed that the hero had when dying, so one who was rising still
    /// rises before falling.
    /// </summary>
    static IEnumerator RoleFallDown(NFTransform motion)
    {
        const float Floor = -5.2f;
        var speed = motion.speed.Y;
        while (motion.IsLive())
        {
            var step = Time.Delta * (FrameSync.current?.newGuiderTimeScale ?? 1);
            speed -= step * motion.Gravity;
            var height = motion.Transform.Position.Y + step * speed;
            // The position is clamped to the floor, but the unclamped height decides whether the
            // fall is over.
            motion.Transform.SetPosY(Math.Max(height, Floor));
            if (height < Floor) break;
            yield return null;
        }
    }

    /// <param name="follows">The burst thumps and moves with the unit, above it; otherwise it stays where the unit is now, silently.</param>
    internal static IEnumerator BoomTask(NFUnit? unit, bool follows = true)
    {
        yield return null;
        if (GameWidget.instance?.winPs.Live() is not { } effect || unit.Live()?.heart is not { } heart) yield break;
        effect.Object.SetParent(follows ? heart.Object : current?.Object);
        // Cancels the parent's scale, so it must follow SetParent: under a heart with a world
        // scale of 2 the local scale becomes .5, and the burst keeps its size.
        effect.Transform.LocalScale = Vector3.One / (follows ? heart.WorldScale.Y : 1);
        effect.Transform.Position = heart.Position.AddY(follows ? 1 : 0);
        effect.Object.Active = true;
        if (follows) ZSoundTool.PlaySound(ZSoundTool.S_PVP_thump, ZSoundTool.SoundType.fight);
    }

    internal static IEnumerator KOTask(float waitTime, NFRole? role)
    {
        yield return new WaitSeconds(waitTime);
        if (GameWidget.instance?.koPs.Live() is not { } effect) yield break;
        effect.Object.Active = true;
        // The role may be gone by the time the losing line is due; PlayGameEndSound checks that
        // itself.
        ZSoundTool.PlayHeroSound(ZSoundTool.S_KO, .3f, () => PlayGameEndSound(role));
        effect.Play();
    }

    void RoleDie(NFDestroyEvent? e)
    {
        if (e?.target is not { unit: NFRole { team: { } team } role } dead) return;
        teamRoleDeadDic[team] = teamRoleDeadDic.GetValueOrDefault(team) + 1;
        // Compares with all heroes of that side, dead or not: in a side of two the second death
        // sets the flag. It doesn't tell which side fell.
        if (teamRoleDeadDic[team] == allRoles.Count(other => other.team == team)) isTeamRoleAllDead = true;
        if (fightType is not (FIGHT_TYPE_SINGLE or FIGHT_TYPE_TUTORIAL or FIGHT_TYPE_TESTING)) role.death = true;
        // A hero as the source is the killer; for other sources, such as something a hero created,
        // it is their createrRole. Without either, the death is counted but OnRoleDie isn't
        // raised.
        var killer = e.from?.type?.IsAssignableFrom(typeof(NFRole)) == true ? e.from : e.from?.createrRole;
        if (killer is not null) OnRoleDie?.Invoke(dead, killer);
    }

    /// <summary>Clears the field and blows up the losing castle. The winner's castle parts stay.</summary>
    void Collapse(NFTeam losing, List<NFRole> losers)
    {
        List<NFHarmableUnit> doomed = [.. losing.stages, .. stageServants.Where(servant => servant.team == losing)];
        foreach (var team in Teams) DestroyAtOnce(team.rangeitems);
        doomed.AddRange([.. teamL.arrows, .. teamR.arrows]);
        // If the left side loses, all its servants go. If the right side loses, the left one's
        // servants stay when they carry one of these tags. The next line mirrors this with two
        // tags.
        doomed.AddRange(teamL.servants.Where(servant => losing != teamR || !RowHasTag(servant, "城堡组件", "城堡插件", "己方结束不隐藏")));
        doomed.AddRange(teamR.servants.Where(servant => losing != teamL || !RowHasTag(servant, "城堡组件", "城堡插件")));
        // The servants of teamM are only hidden, not destroyed.
        foreach (var servant in teamM.servants.ToArray()) servant.Object.Active = false;
        foreach (var team in Teams) DestroyAtOnce(team.buffs);
        foreach (var team in Teams) team.isStopping = true;
        var castle = losing == teamL ? map?.loadL : losing == teamR ? map?.loadR : null;
        // Distinct keeps a unit that came from two of the lists from being handled twice. In the
        // tutorial the steps above still clear the field, but the castle doesn't blow up.
        if (castle is not null && fightType != FIGHT_TYPE_TUTORIAL) StartRoutine(StageBoomTask([.. doomed.Distinct()], TrembleTime, castle, losers));

        // Looks for each tag as a part of the unit's "tags" text; one hit is enough.
        static bool RowHasTag(NFUnit unit, params string[] tags) => tags.Any(unit.GetDefP("tags", "")!.Contains);

        static void DestroyAtOnce(IEnumerable<NFUnit> units)
        {
            // Goes through a copy, so the list may change while its units are destroyed.
            foreach (var unit in units.ToArray()) unit.MyDestroy(NFDestroyEvent.OfItself(unit));
        }
    }
}
