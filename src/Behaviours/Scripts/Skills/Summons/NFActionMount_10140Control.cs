using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Again and again makes the opposing hero cast his most expensive skill at the servant. The hero's client knows his energy and the servant's client
/// chooses, so each step passes through a tree that syncs it.
/// </summary>
public sealed class NFActionMount_10140Control : UnitScript<NFServant>
{
    const int PanelSlots = 4, AnimationTrack = 1;
    const string Cast = "同步技能释放";

    /// <summary>The servant's value for the seconds from one provocation to the next, and what they are without it.</summary>
    const string Interval = "挑衅间隔";
    const float UsualInterval = 10;

    public Skeleton sa = null!;

    Held<NFUnit> target, buff;

    /// <summary>The most expensive affordable skill, of the ready ones if there are any; then the slowest, then the last.</summary>
    public static NFSkillInfo? Choose(IEnumerable<NFSkillInfo> skills, float energy) => skills.Take(PanelSlots)
        .Where(skill => skill.id is not (0 or SkillTypeCollection.EmptySlot) && skill.cost <= energy)
        .OrderBy(static skill => skill.nowCdTime <= QelFixedUpdateManager.time).ThenBy(static skill => skill.cost).ThenBy(static skill => skill.cd)
        .LastOrDefault();

    protected override void Wake() => unit.OnPlayAnim += (name, _, loop, _, _) =>
    {
        sa.Queue(AnimationTrack, name, loop);
        if (!loop) sa.QueueNothing(AnimationTrack);
    };

    protected override void Begin()
    {
        sa.Clear(AnimationTrack);
        NFUnit? hero = unit.team?.FirstOtherRole;
        var generic = hero?.GetInfo()!.nowBuffs.Find(static record => record.templateId == "BF_00000")?.unit;
        target = hero.Hold();
        buff = generic.Hold();
        if (generic is not null) While(generic, () => generic.OnNoticeEvent += BuffNotice, () => generic.OnNoticeEvent -= BuffNotice);
        Run(Task());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "同步节点完成") buff.Value?.NoticeToTreeEvent("同步当前能量", null);
        if (name != Cast || target.Value is not { } hero || !hero.IsMyClient()) return;
        if (hero.skillInfos.ElementAtOrDefault(Need<int>(tree, "下标")) is { } skill) hero.Attack(skill, Transform.Position.XY());
    }

    void BuffNotice(string name, NFActionTree tree)
    {
        if (name != "同步能量完成" || target.Value is not { } hero || Choose(hero.skillInfos, Need<float>(tree, "当前能量")) is not { } skill) return;
        skill.nowCdTime = QelFixedUpdateManager.time;
        unit.NoticeToTreeEvent(Cast, hero.GetSkillInfoIndex(skill));
    }

    IEnumerator Task()
    {
        while (true)
        {
            yield return QelWaitTime.Wait(unit.GetDefP(Interval, UsualInterval));
            unit.NoticeToTreeEvent("同步节点", null);
        }
    }
}
