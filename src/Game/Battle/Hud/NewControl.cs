using System.Numerics;

namespace Keepfall.Game;

/// <summary>The move pad: where its knob is pushed, the hero goes; pushed up, he jumps.</summary>
public sealed class NewControl : Component, IPointerDown, IPointerUp, IDrag
{
    const float Edge = 95;
    const float Reach = 90;
    const float JumpHeight = 40;

    /// <summary>The knob.</summary>
    public UiRect clickStage = null!;

    /// <summary>-1 left, 1 right.</summary>
    [RunTime] public int status;

    /// <summary>1 while it is pushed up.</summary>
    [RunTime] public int jump;

    /// <summary>The player holds it.</summary>
    [RunTime] public bool isControl;

    /// <summary>The direction of the push, of length 1; nothing at rest.</summary>
    [RunTime] public Vector2 currentValue;

    public void OnPointerDown(PointerEvent e)
    {
        isControl = true;
        Push(e.Position);
    }

    public void OnDrag(PointerEvent e) => Push(e.Position);

    public void OnPointerUp(PointerEvent e)
    {
        clickStage.LocalPosition = default;
        (status, jump, currentValue, isControl) = (0, 0, default, false);
    }

    public void SetStatus(int value) => status = value;

    public void SetJump(int value) => jump = value;

    public void SetCurrenValue(Vector2 value) => currentValue = value.Unit();

    void Push(Vector2 screen)
    {
        if (Object.FindAbove<Canvas>()?.Camera?.ScreenToLocal(Transform, screen, out var place) != true) return;
        currentValue = place.Unit();
        clickStage.LocalPosition = (place.Length() >= Edge ? currentValue * Reach : place).WithZ();
        // Straight up is neither left nor right.
        status = place.X >= MathF.Max(0, place.Y / 2) ? 1 : place.X < MathF.Min(0, -place.Y / 2) ? -1 : 0;
        jump = place.Y >= JumpHeight ? 1 : 0;
    }
}
