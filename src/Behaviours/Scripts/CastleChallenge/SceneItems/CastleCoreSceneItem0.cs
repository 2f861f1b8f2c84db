/*
 * Moves units between two linked ends of a portal. Switched reads which end this is and opens or
 * closes its picture. While it works, Work looks for units of the fitting team that have just
 * passed the middle, and starts UnitMoveToOtherTask for each, which shrinks the unit, places it at
 * the partner and corrects its road. checkedUnit remembers who went through, until End clears it.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// One end of a portal. Monsters and their shots that pass the entrance come out at the exit, on the exit's road; the player's go the other way.
/// Nobody takes the same end twice.
/// </summary>
[Needs("出入口", "servant_castle_round")]
public sealed class CastleCoreSceneItem0 : SceneItemScript
{
    const int Entrance = 1, Exit = 2;

    const float OpenTime = 1, ShrinkTime = .2f;

    static readonly Vector3 effectOffset = new(0, 0, 3);

    readonly HashSet<NFUnitInfo> checkedUnit = [];

    public Transform inTrans = null!, outTrans = null!;

    int inOutType;

    public override void InitSceneItem() => inTrans.LocalScale = outTrans.LocalScale = default;

    protected override void End()
    {
        base.End();
        checkedUnit.Clear();
    }

    protected override void Switched(bool on)
    {
        inOutType = Need<int>("出入口");
        inTrans.Object.Active = inOutType != Exit;
        outTrans.Object.Active = inOutType == Exit;
        foreach (var picture in (Transform[])[inTrans, outTrans])
        {
            // The scale is set to the starting value first, so that the picture always grows from
            // nothing or shrinks from full size, wherever an earlier tween left it.
            picture.LocalScale = on ? default : Vector3.One;
            picture.Tween(Prop.Scale, on ? Vector3.One : default, OpenTime);
        }
        // Drops only those that are gone; the living stay barred from this end.
        checkedUnit.RemoveWhere(NFUnitInfoTools.CheckNoneOrDes);
    }

    protected override void Work(CastleCoreController.RoadType road)
    {
        // Without a linked servant at the other end there is nowhere to go, so nobody is taken.
        if (unit.GetDefP<NFUnitInfo?>("关联单位", null)?.unit is not NFServant partner) return;
        var half = Need<float>("servant_castle_round") / 2;
        var isIn = inOutType == Entrance;
        foreach (var passer in PassersBy(road, X - half, X + half, isIn ? TeamType.Right : TeamType.Left))
        {
            // Monsters walk towards smaller X. With the entrance at 4 and half 1, one at 4.3 is
            // found but hasn't passed, and one at 3.8 has.
            var hasPassed = isIn ? passer.heartPosition.X < X : passer.heartPosition.X > X;
            // Add comes last, so that a unit still short of the middle isn't marked and can be
            // taken in a later call.
            if (hasPassed && passer.unit is NFHarmableUnit traveller && checkedUnit.Add(passer)) Run(UnitMoveToOtherTask(traveller, partner));
        }
    }

    /// <summary>Shrinks a unit away and lets it grow again at the other end.</summary>
    IEnumerator UnitMoveToOtherTask(NFHarmableUnit traveller, NFServant partner)
    {
        // Life and size are kept from before the waits: the life tells whether this is still the
        // same unit, and the size is what it must grow back to.
        var life = traveller.Life;
        var size = traveller.Transform.LocalScale;
        var release = Override(traveller, NFUnit.StatusType.STOPLOGIC, true);
        yield return null;
        traveller.Transform.Tween(Prop.Scale, default(Vector3), ShrinkTime);
        yield return QelWaitTime.Wait(.1f);
        if (life.Alive) ShowEffect(EffectNamed("in"), traveller.heart!.Position + effectOffset);
        // Both waits make .25 s, longer than the shrinking of .2 s, so the unit has vanished
        // before it is moved.
        yield return QelWaitTime.Wait(.15f);
        if (!life.Alive || CastleCoreController.Current is not { } mode) yield break;

        var exit = partner.heart!.Position;
        // Keeps its own depth, and takes only X and Y from the exit.
        traveller.PlaceAt(exit with { Z = traveller.Transform.Position.Z });
        // The road's record has its own x, which must jump along with the body.
        mode.GetUnitItemData(traveller)?.x = exit.X;
        // When the road isn't changed, the order on it is still updated, because x has changed.
        if (mode.GetUnitRoadType(partner) is { } road && !mode.ChangeUnitRoad(traveller, road)) mode.UpdateUnitRoadSort(traveller);
        ShowEffect(EffectNamed("out"), exit + effectOffset);
        traveller.Transform.Tween(Prop.Scale, size, ShrinkTime);
        release();
    }
}
