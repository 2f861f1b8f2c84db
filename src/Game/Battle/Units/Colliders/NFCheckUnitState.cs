using System.Collections;

namespace Keepfall.Game;

/// <summary>Tells both sides when its unit comes down on the ground or leaves it.</summary>
public sealed class NFCheckUnitState : Component
{
    /// <summary>How far above the lowest stage a unit still stands on the ground.</summary>
    const float Near = 1;

    [RunTime] public NFUnit? nfUnit { get; private set; }

    [RunTime] public bool standLandState { get; private set; }

    protected override void OnEnable()
    {
        nfUnit = Get<NFUnit>();
        if (nfUnit is not null) StartRoutine(CheckTask(nfUnit));
    }

    IEnumerator CheckTask(NFUnit unit)
    {
        while (!unit.Active) yield return null;
        var line = unit.team?.down.Live()?.nfCollider.colls is [var ground, ..] ? ground.Bounds.Max.Y + Near : 0;
        while (true)
        {
            yield return null;
            var height = Transform.Position.Y;
            if (standLandState ? height <= line : height >= line) continue;
            standLandState = !standLandState;
            var change = NFStandLandStateEvent.Create(unit.GetInfo(), standLandState ? NFStandLandStateEvent.StateType.站立地面 : NFStandLandStateEvent.StateType.离开地面);
            unit.team?.OnStandLandState?.Invoke(change);
            unit.team?.other?.OnStandLandState?.Invoke(change);
        }
    }
}
