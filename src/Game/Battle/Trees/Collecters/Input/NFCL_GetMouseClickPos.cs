using System.Numerics;

namespace Keepfall.Game;

/// <summary>The player's aim point for their own hero and its units; for other units, the nearest opponent.</summary>
public sealed class NFCL_GetMouseClickPos : NFCollecterRead<Vector3>
{
    /// <summary>Aim offset when there is no opponent.</summary>
    static readonly Vector3 ahead = new(12, 0, 0);

    /// <summary>When the named unit is the player's hero, the result is always the player's aim point.</summary>
    [NFReads<NFUnitInfo>] public string? checkNFUnitName;

    /// <summary>Aims at an opponent while the player isn't pressing.</summary>
    [NFParam] public bool autoLockRole;

    public override Vector3 GetVal()
    {
        var (unit, player) = (owner.GetUnit(), NFController.current);
        var aimed = player?.mouseClickPos.WithZ() ?? default;
        if (!checkNFUnitName.IsNullOrEmpty() && owner.GetP<NFUnitInfo>(checkNFUnitName)?.unit.Live() is { } named && named == player?.role) return aimed;
        var ownHero = unit as NFRole ?? unit.createrRole?.unit.Live() as NFRole;
        if (ownHero is not { isAI: false } hero || !unit.IsMyClient()) return HeartOf(Nearest(unit)) ?? default;
        return !autoLockRole || player?.press == NFController.Pressing ? aimed : Lock(unit, hero);
    }

    static Vector3 Lock(NFUnit unit, NFRole hero)
    {
        if (hero.team?.other is { roles.First.Value: var opponent }) return HeartOf(opponent) ?? default;
        if (!NFFight.IsPve) return HeartOf(Boss(hero.team?.other)) ?? default;
        return HeartOf(Nearest(unit)) ?? HeartOf(NearestMonster(hero)) ?? hero.heart!.Position + ahead;
    }

    static NFUnit? Nearest(NFUnit unit) => unit.team?.GetNearOtherTarget(unit.Transform.Position);

    static NFUnit? Boss(NFTeam? team) => team?.servants.FirstOrDefault(static servant => servant.tags?.HasTag("DoubleBoss") == true);

    static NFUnit? NearestMonster(NFRole hero) => TSWorld.current?.GetTargetTypeComponents<BaseInfoComponent>()
        .Where(static monster => monster.classType == SelfType.Monster)
        .Select(static monster => monster.entity?.Get<NFServant>()).OfType<NFServant>()
        .MinBy(servant => Vector2.DistanceSquared(servant.heart!.Position.XY(), hero.heart!.Position.XY()));

    static Vector3? HeartOf(NFUnit? unit) => unit?.heart?.Position;
}
