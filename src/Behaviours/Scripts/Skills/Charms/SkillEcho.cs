using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>
/// Repeats each panel skill of the buff's hero that has made shots or servants, for free. What the repeat makes is weaker, and is handed to the buff's
/// trees with the notice "分身". Casting again, instead of cloning units, gives every copy the set-up that its own skill has.
/// </summary>
[Needs(Weakening)]
public sealed class SkillEcho : UnitScript<NFBuff>
{
    const string Weakening = "分身减弱";

    /// <summary>Seconds between the end of a cast and its repeat.</summary>
    const float Pause = .3f;

    /// <summary>The fight category of skills whose second cast would end the first.</summary>
    const int ControlSelf = 102;

    /// <summary>The skill trees that are carrying out a repeat, and what those have made.</summary>
    readonly HashSet<NFActionTree> repeating = [];
    readonly HashSet<NFUnitInfo> copies = [];

    protected override void Begin()
    {
        repeating.Clear();
        copies.Clear();
        if (!Decides || unit.addToUnitInfo is not { unit: NFRole hero } record) return;
        While(hero, () => hero.OnUseSkill += Used, () => hero.OnUseSkill -= Used);
        While(hero, () => record.OnBaseCreateUnit += Created, () => record.OnBaseCreateUnit -= Created);
    }

    void Used(NFUseSkillEvent use)
    {
        if (use is not { from: NFRole hero, skillInfo: { category: 1 or 2, tree: { } tree } skill } || skill.fightCategories.Contains(ControlSelf)) return;
        var (isRepeat, worthRepeating, record) = (repeating.Contains(tree), false, hero.GetInfo()!);
        Action? stopWatching = null;
        stopWatching = While(hero, Watch, Unwatch);

        void Watch()
        {
            record.OnCreateUnit += Made;
            tree.OnTreeTurnEnd += Finished;
        }

        void Unwatch()
        {
            record.OnCreateUnit -= Made;
            tree.OnTreeTurnEnd -= Finished;
        }

        void Made(NFCreateUnitEvent made) => worthRepeating |= made.nfActionTree == tree && made.createUnit?.unit is NFArrow or NFServant;

        void Finished(NFTreeTurnEndEvent _)
        {
            stopWatching!();
            if (isRepeat) repeating.Remove(tree);
            else if (worthRepeating) After(Pause, () => Repeat(hero, skill, use));
        }
    }

    void Repeat(NFRole hero, NFSkillInfo skill, NFUseSkillEvent use)
    {
        if (hero.GetInfo() is not { destroyed: false } || hero.VertigoState || hero.GetStatusP<bool>(NFUnit.StatusType.CANTSKILL)) return;
        if (skill.tree is { } tree && tree.currentAction == tree.entry && repeating.Add(tree)) hero.Attack(use.targetPos, skill, autoSkill: true, use.storage);
    }

    void Created(NFCreateUnitEvent made)
    {
        if (made.createUnit is not { unit: NFColliderUnit copy } record || !repeating.Contains(made.nfActionTree!) && !copies.Contains(made.from!)) return;
        copies.Add(record);
        copy.AddPRateDiff(ATTACK, Need<float>(Weakening));
        unit.NoticeToTreeEvent("分身", record);
    }
}
