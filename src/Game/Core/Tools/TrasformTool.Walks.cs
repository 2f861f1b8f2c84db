using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

public static partial class TrasformTool
{
    /// <summary>
    /// Moves along a path of world positions at a constant speed, over and over. With <paramref name="cycle"/> it also walks from the last point back to
    /// the first, otherwise it jumps there.
    /// </summary>
    public static IEnumerator MoveWithPath(this Transform trans, Vector3[] points, float speed, bool cycle) =>
        Walk(points, cycle, speed, leg => leg / speed, place => trans.Position = place);

    /// <summary>Like <see cref="MoveWithPath"/>, but in local space and with each leg taking 1 / speed seconds.</summary>
    public static IEnumerator MoveWithPath2(this Transform trans, Vector3[] points, float speed, bool cycle) =>
        Walk(points, cycle, speed, _ => 1 / speed, place => trans.LocalPosition = place);

    static IEnumerator Walk(Vector3[] points, bool cycle, float speed, Func<float, float> duration, Action<Vector3> place)
    {
        if (points.Length < 2 || speed <= 0) yield break;
        var legs = cycle ? points.Length : points.Length - 1;
        for (var leg = 0; ; leg = (leg + 1) % legs)
        {
            var (from, to) = (points[leg], points[(leg + 1) % points.Length]);
            var seconds = duration(Vector3.Distance(from, to));
            var time = 0f;
            // Yield at least once, so that a path of equal points can't hang the frame.
            do
            {
                place(seconds > 0 ? Vector3.Lerp(from, to, time / seconds) : from);
                yield return WaitEndOfFrame.Instance;
                time += Time.Delta;
            }
            while (time < seconds);
        }
    }
}
