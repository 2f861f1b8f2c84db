using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves its object in the fight's steps, and shows it in between where it is on its way from one to the next.</summary>
public abstract class DemoMotion : Component
{
    Vector2 before;
    float since;

    /// <summary>Where the last step has brought it.</summary>
    public Vector2 Place { get; private set; }

    protected static float StepTime => QelFixedUpdateManager.deltaTime;

    /// <summary>Puts it somewhere else without a way between.</summary>
    public void PutAt(Vector2 place)
    {
        Place = before = place;
        Transform.Position = place.WithZ();
    }

    /// <summary>Gives the place after one more step.</summary>
    protected abstract Vector2 Step(Vector2 from);

    protected override void OnStart() => this.StartQelTask(Run());

    protected override void OnMotion()
    {
        since += Time.Delta;
        Transform.Position = Vector2.Lerp(before, Place, MathF.Min(1, since / StepTime)).WithZ();
    }

    IEnumerator Run()
    {
        while (true)
        {
            yield return null;
            (before, since) = (Place, 0);
            Place = Step(Place);
        }
    }
}
