/*
 * Checks the world's bounds first and the monster's own after them. Outside the world's, a monster
 * with a target goes back to where it was created, and one without gets its health emptied, which
 * DeadSystem turns into a death. Outside its own, it is only put back on the edge.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps monsters within their bounds. What leaves those of the world dies, but a monster with a target begins its way again.</summary>
public sealed class MovementRestrictionsSystem : TSSystem<MovementRestrictionsComponent>
{
    protected override void Update(MovementRestrictionsComponent bounds)
    {
        var place = bounds.transform.Position;
        if (!IsWithin(place, MovementRestrictionsComponent.specialRestrictionRound))
        {
            if (bounds.GetEntityComponent<SelectEnemyComponent>() is { targetUnit: not null } eyes) _SetDeadLine(bounds, eyes);
            else if (bounds.GetEntityComponent<HpComponent>() is { isDead: false } health) health.hp = 0;
            return;
        }
        var own = bounds.restrictionsRound;
        if (IsWithin(place, own)) return;
        if (place.X < own.X || place.X > own.Y) bounds.GetEntityComponent<AnimationComponent>()?.SetStandbyType(StandbyType.Idle);
        // The order is left, right, top, bottom, so W is the lower limit of the height. With
        // bounds -8, 8, 5, -5 a monster at (9, -6) lands on (8, -5).
        bounds.transform.Position = new(Math.Clamp(place.X, own.X, own.Y), Math.Clamp(place.Y, own.W, own.Z), place.Z);
        // Otherwise the flight would take the shift for a push and begin its line anew from the
        // edge.
        bounds.GetEntityComponent<FlyTrackComponent>()?.NotePlace();
    }

    static bool IsWithin(Vector3 place, Vector4 bounds) => place.X >= bounds.X && place.X <= bounds.Y && place.Y <= bounds.Z && place.Y >= bounds.W;

    static void _SetDeadLine(MovementRestrictionsComponent bounds, SelectEnemyComponent eyes)
    {
        bounds.transform.Position = bounds.GetEntityComponent<BaseInfoComponent>()?.createPos.WithZ() ?? default;
        // The way flown so far must go back to zero, as places are reckoned from the start of the
        // line.
        bounds.GetEntityComponent<FlyTrackComponent>()?.Restart(bounds.transform.Position.XY());
        eyes.statusType = SelectEnemyStatusType.Detection;
        bounds.GetEntityComponent<AnimationComponent>()?.DropWaiting();
    }
}
