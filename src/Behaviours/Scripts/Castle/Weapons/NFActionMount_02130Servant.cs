/*
 * Picks one target among the enemy's tagged servants and its stages that are neither "无敌" nor
 * "底座", and gives the tree its X with the height of "攻击点坐标".
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The catapult: at "获取目标点" it aims above the rearmost part of the other castle.</summary>
public sealed class NFActionMount_02130Servant : MachineScript
{
    protected override (string? Idle, string Attack, string Death) Animations => ("idle", "gongji", "siwang");

    protected override string AttackNotice => "attack";

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        if (name != "获取目标点" || unit.team is not { other: { } enemy } team) return;
        var parts = enemy.servants.Where(part => part.tags!.HasTag("城堡插件"))
            .Concat(enemy.stages.Where(wall => !wall.tags!.HasTag("无敌") && !wall.tags.HasTag("底座")));
        // The sign makes the farthest part the smallest: for the left team, X 3 and 8 become -3
        // and -8, so 8 wins. With no part left, a hero is the target.
        if ((parts.MinBy(part => part.Transform.Position.X * (team.type == TeamType.Right ? 1 : -1)) ?? team.FirstOtherRole) is { } target)
            tree.SetP("目标点坐标", target.Transform.Position.SetY(Need<Vector3>(tree, "攻击点坐标").Y));
    }
}
