namespace Keepfall.Game;

/// <summary>Keeps one frostbite on a unit: on "CheckBuff" a later one renews the first and asks to be destroyed.</summary>
[Needs("当前持续时间")]
public sealed class NFActionMount_31080Buff : UnitScript<NFBuff>
{
    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "CheckBuff" || !Life.Alive) return;
        var self = Need<NFUnitInfo>(tree, "获取自身单位");
        var host = Need<NFUnitInfo>(tree, "挂载单位");
        if (self is not null && !NFUnitInfoTools.CheckNoneOrDes(host) && host!.nowBuffs.Contains(self))
        {
            var first = host.nowBuffs.Find(buff => buff.templateId == self.templateId && !NFUnitInfoTools.CheckNoneOrDes(buff));
            if (first == self) return;
            first?.unit!.SetP("当前持续时间", 0f);
        }
        tree.SetP("是否销毁自己", true);
    }
}
