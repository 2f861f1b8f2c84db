using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shots of enemies that act by their scripts instead of trees.</summary>
public static class StageShots
{
    /// <summary>World units from where a shot leaves to where it begins.</summary>
    public const float Ahead = 2;

    /// <summary>Shoots a fan, from the upper shot of a leftward one to the lower.</summary>
    /// <param name="angle">Degrees between the outer shots.</param>
    public static void Fan(NFUnit shooter, string templateId, int count, float angle, Vector3 from, Vector3 target, float ahead = Ahead)
    {
        var step = count > 1 ? angle / (count - 1) : 0;
        var straight = (target - from).XY().Unit();
        for (var i = 0; i < count; i++) Shoot(shooter, templateId, from, straight.Rotate(angle / 2 - step * i, Vector3.UnitZ), ahead);
    }

    public static void Shoot(NFUnit shooter, string templateId, Vector3 from, Vector2 direction, float ahead = Ahead)
    {
        var start = from + ahead * direction.WithZ();
        if (NFArrowManager.current?.GetUnit2(templateId, pos: start, right: direction.WithZ()) is not { } arrow) return;
        arrow.Init(GamePara.GetNFConfig(NFAssetType.Arrows, templateId)!);
        var aim = start + direction.WithZ();
        var fight = NFFight.current!;
        arrow.MyStart(fight.mainClientId, NFUnit.GetID(), shooter.team, shooter.GetInfo(), aim.X, aim.Y, aim.Z, ParamOf(shooter));
        NFCreateUnitEvent.Create(shooter, null, arrow);
    }

    /// <summary>What an enemy creates is as strong as itself.</summary>
    public static CreateUnitParam ParamOf(NFUnit creator) => CreateUnitParam.Create(creator.quality, creator.unitLevel, -1, 1, "");
}
