/*
 * Listens for servants that start and runs Watch on each bomb of the right-hand team. Watch waits
 * until the bomb's parameters name a toucher whose skill is listed in moves, resets the bomb's
 * timing, and then steers it frame by frame. The kind of move decides whether the speed is copied,
 * circling or fixed.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets six skills of the player drive the tick-bombs of its stage away.</summary>
public sealed class PVERange49040Action : UnitScript<NFRangeItem>
{
    const string Bomb = "YP_49040";

    /// <summary>Who touched a bomb, as its trees tell.</summary>
    const string Toucher = "碰撞来源";

    /// <summary>Seconds until a bomb that is driven away bursts, and the share of the way that a storm draws it in a step.</summary>
    const float LastSeconds = 2, Draw = .2f;

    static readonly Dictionary<int, Move> moves = new()
    {
        [60030] = Move.Wind, [60034] = Move.Wind, [60033] = Move.Storm, [20150] = Move.Shield, [80020] = Move.Shield, [80031] = Move.Shield,
    };

    static readonly Vector2[] whirl = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    static readonly Vector2 shieldSpeed = new(2, 0);

    /// <summary>
    /// Holds one routine: a bomb that starts later stops the watch of the bomb before it.
    /// </summary>
    QelRoutine? watch;

    enum Move { Wind, Storm, Shield }

    protected override void Begin()
    {
        if (NFServantManager.current is { } servants) While(unit, () => servants.OnUnitStart += Follow, () => servants.OnUnitStart -= Follow);
    }

    void Follow(NFServant servant)
    {
        if (servant.templateId != Bomb || servant.team?.type != TeamType.Right) return;
        watch?.Stop();
        // Watch has no end of its own once it steers, so it is run on the bomb's Life.
        watch = servant.Life.Run(unit, Watch(servant));
    }

    IEnumerator Watch(NFServant bomb)
    {
        NFUnitInfo? source;
        Move move;
        while ((source = bomb.GetP<NFUnitInfo>(Toucher)) is null || !moves.TryGetValue(source.info?.GetVal("depend", 0) ?? 0, out move)) yield return null;
        bomb.SetP("强制关闭", true);
        bomb.SetP("经过时间", 0f);
        bomb.SetP("持续时间", LastSeconds);
        bomb.SetP("中断", true);
        bomb.CreateOrSetP<NFCL_CustomBool, bool>("中断过场", true);
        bomb.nfCollider.IgnoreFilter(true, true, true, true, true);
        // Taken once, so a storm draws towards where its source was at the touch. If the source
        // has no unit, the centre is the bomb's own place and the draw leaves it there.
        var centre = source.unit?.Transform.Position ?? bomb.Transform.Position;
        var speed = move == Move.Shield ? shieldSpeed : default;
        for (var step = 0; ; step++)
        {
            // Read anew each frame. When the wind is gone, the bomb keeps the last speed it had
            // from it.
            if (move == Move.Wind && source.unit.Live() is NFColliderUnit { trans: { } wind }) speed = wind.speed;
            if (move == Move.Storm)
            {
                // Each step covers a fifth of the way that is left: from 10 units away to 8, then
                // 6.4.
                bomb.PlaceAt(Vector3.Lerp(bomb.Transform.Position, centre, Draw));
                speed = whirl[step % whirl.Length];
            }
            bomb.trans!.SetTargetSpeed(speed.X, speed.Y);
            yield return null;
        }
    }
}
