using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Cached positions of a unit and its anchors as of the last step, and any move pending for the next. Shared with the unit's record, which keeps it
/// after the unit is gone.
/// </summary>
public sealed class UnitPositions
{
    /// <summary>The next update moves the unit to <see cref="setPosition"/>.</summary>
    public bool isSetPosition;
    public Vector3 setPosition;

    /// <summary>The next update turns the unit to <see cref="setRight"/>.</summary>
    public bool isSetRight;
    public Vector3 setRight;

    public Vector3 position, topPosition, heartPosition, localPosition, localScale, right, localTopPosition, attPos, normalShotPos;
    public Quaternion rotation;

    /// <summary>Applies the pending position and direction, then reads the transforms that changed.</summary>
    /// <param name="forced">Reads all transforms, changed or not.</param>
    public void Update(NFUnit? unit, bool forced)
    {
        if (!unit.IsLive()) return;
        var trans = unit.Transform;
        if (isSetPosition) unit.PlaceAt(setPosition);
        if (isSetRight) trans.Right = setRight;
        isSetPosition = isSetRight = false;

        var (heart, shot, top, attack) = (unit.heart!, unit.normalShotPos!, unit.topPos!, unit.AttPos);
        if (forced || trans.Changed)
        {
            rotation = trans.Rotation;
            position = trans.Position;
            localPosition = trans.LocalPosition;
            localScale = trans.LocalScale;
            right = trans.Right;
        }
        if (forced || heart.Changed) heartPosition = heart.Position;
        if (forced || shot.Changed) normalShotPos = shot.Position;
        if (forced || top.Changed)
        {
            topPosition = top.Position;
            localTopPosition = top.LocalPosition;
        }
        if (forced || attack.Changed) attPos = attack.Position;
        trans.Changed = heart.Changed = shot.Changed = top.Changed = attack.Changed = false;
    }
}
