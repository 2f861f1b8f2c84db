using System.Collections;

namespace Keepfall.Game;

/// <summary>The great skill: in the dark, the beast picks one of the heroes, and turns round once when the strikes are out.</summary>
public sealed class BossSkill99905 : BossSkill99910
{
    protected override void Begin()
    {
        base.Begin();
        Run(Pick());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        if (name == "播放动画") Boss.current?.Spin();
    }

    IEnumerator Pick()
    {
        yield return null;
        var heroes = NFFight.current!.allRoles.FindAll(static hero => hero.IsLive());
        if ((heroes.FindAll(static hero => hero.hp > 0).GetRandom() ?? heroes.GetRandom()) is { } hero)
            unit.NoticeToTreeEvent("同步位置", hero.heart!.Position);
    }
}
