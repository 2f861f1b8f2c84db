using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Where a unit and the places on it are, as of the last step, and where it is to be put in the next one. The unit shares it with its record,
/// which keeps it.
/// </summary>
public sealed class UnitPositions
{
    public bool isSetPosition;
    public Vector3 setPosition;
    public bool isSetRight;
    public Vector3 setRight;
    public Vector3 position, topPosition, heartPosition, localPosition, localScale, right, localTopPosition, attPos, normalShotPos;
    public Quaternion rotation;

    /// <summary>Puts the unit where it is to be and reads off what has moved.</summary>
    /// <param name="forced">Reads all.</param>
    public void Update(NFUnit? unit, bool forced)
    {
        if (!unit.IsLive()) return;
        var trans = unit.Transform;
        if (isSetPosition) unit.PlaceAt(setPosition);
        if (isSetRight) trans.Right = setRight;
        isSetPosition = isSetRight = false;

        var (heart, shot, top, attack) = (unit.heart!, unit.normalShotPos!, unit.topPos!, unit.AttPos);
        if (forced || trans.Changed)
            (rotation, position, localPosition, localScale, right) = (trans.Rotation, trans.Position, trans.LocalPosition, trans.LocalScale, trans.Right);
        if (forced || heart.Changed) heartPosition = heart.Position;
        if (forced || shot.Changed) normalShotPos = shot.Position;
        if (forced || top.Changed) (topPosition, localTopPosition) = (top.Position, top.LocalPosition);
        if (forced || attack.Changed) attPos = attack.Position;
        trans.Changed = heart.Changed = shot.Changed = top.Changed = attack.Changed = false;
    }
}
