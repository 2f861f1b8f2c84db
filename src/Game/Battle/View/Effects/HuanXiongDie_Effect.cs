/*
 * Plays "die1" once on track 0 and ends through MyStop, while SetEndPos can add a glide that moves
 * the object but doesn't decide when the effect ends.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A death animation that can glide to a place while it plays.</summary>
public sealed class HuanXiongDie_Effect : RigEffect
{
    QelRoutine? moveCoro;

    public override void MyStart()
    {
        base.MyStart();
        PlayOnce(0, "die1", MyStop);
    }

    public override void MyStop()
    {
        Rig.Clear(0);
        End();
    }

    /// <param name="time">Seconds of fight time.</param>
    public void SetEndPos(Vector3 endPos, float time)
    {
        // Two glides at once would both write the position.
        moveCoro?.Stop();
        moveCoro = Life.Run(this, MoveTask(endPos, time));
    }

    IEnumerator MoveTask(Vector3 endPos, float time)
    {
        var start = Transform.Position;
        var now = 0f;
        while (now < time)
        {
            now += QelFixedUpdateManager.deltaTime;
            yield return null;
            Transform.Position = VectorMaths.Lerp(start, endPos, now / time);
        }
        // The last step can overshoot, as with 0.12 / 0.1 = 1.2; this corrects it before the next
        // yield.
        Transform.Position = endPos;
    }
}
