using System.Collections;

namespace Keepfall.Game;

/// <summary>The map of the exploration. It is the content of a scroll view.</summary>
[Placeholder("exploration")]
public sealed class NewPveMap : Component
{
    public ScrollView scroll = null!;

    public float Scale => scroll.Content.LocalScale.X;

    /// <summary>Zooms linearly. The routine ends when the zoom does.</summary>
    public Routine SetScale(float from, float to, float time) => StartRoutine(Zoom(from, to, time));

    public void SetScaleFinally(float scale)
    {
        scroll.Content.LocalScale = new(scale, scale, 1);
        scroll.Stop();
    }

    IEnumerator Zoom(float from, float to, float time)
    {
        for (var passed = 0f; passed < time; passed += Time.Delta)
        {
            SetScaleFinally(float.Lerp(from, to, passed / time));
            yield return null;
        }
        SetScaleFinally(to);
    }
}
