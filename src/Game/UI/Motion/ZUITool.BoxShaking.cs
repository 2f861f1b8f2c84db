using System.Numerics;

namespace Keepfall.Game;

/// <summary>Chests that shake every few seconds until they are opened.</summary>
public sealed partial class ZUITool
{
    const float ShakePause = 2;

    /// <summary>The registered chests by name, with their rest positions.</summary>
    readonly Dictionary<string, (UiRect Rect, Vector2 Place)> boxShakeInfo = [];

    public void InitBoxShakeAnim(string name, UiRect rect) => boxShakeInfo[name] = (rect, rect.AnchoredPosition);

    /// <summary>Unregisters a chest; a running shake still finishes.</summary>
    public void RemoveBoxShareAnim(string name) => boxShakeInfo.Remove(name);

    public void PlayBoxShakeAnimByName(string name, float duration, float strength, int vibrato)
    {
        if (!boxShakeInfo.TryGetValue(name, out var box) || box.Rect.Destroyed) return;
        InitAnimRectInfo(box.Rect, box.Place);
        box.Rect.Shake(Prop.Anchored, new Vector2(strength), duration, vibrato).After(ShakePause)
            .WhenDone(() => PlayBoxShakeAnimByName(name, duration, strength, vibrato));
    }

    public void StopBoxShareAnimByName(string name)
    {
        if (boxShakeInfo.TryGetValue(name, out var box)) InitAnimRectInfo(box.Rect, box.Place);
    }

    /// <summary>Stops the rectangle's tweens and sets its position.</summary>
    public static void InitAnimRectInfo(UiRect rect, Vector2 position)
    {
        rect.StopTweens();
        rect.AnchoredPosition = position;
    }
}
