using System.Numerics;

namespace Keepfall.Game;

/// <summary>A virtual joystick: left or right to move, up to jump.</summary>
public sealed class ZLRockingBar : Component, IPointerDown, IPointerUp, IDrag
{
    const float Edge = 95, Reach = 110, JumpHeight = 50;
    static readonly Vector3 rest = new(0, -18, 0);

    /// <summary>The stick at rest, and the knob that follows the finger.</summary>
    public Image defaultState = null!, clickStage = null!;

    public Image leftArrow = null!, rightArrow = null!;
    public UiRect topArrow = null!;

    /// <summary>-1 left, 1 right.</summary>
    [RunTime] public int status;

    /// <summary>1 while it is pushed up.</summary>
    [RunTime] public int jump;

    /// <summary>True while the player holds it.</summary>
    [RunTime] public bool isControl;

    public void OnPointerDown(PointerEvent e)
    {
        isControl = true;
        Push(e.Position);
    }

    public void OnDrag(PointerEvent e) => Push(e.Position);

    public void OnPointerUp(PointerEvent e)
    {
        isControl = false;
        SetStatus(0);
        SetJump(0);
        clickStage.Transform.LocalPosition = rest;
    }

    public void SetStatus(int status)
    {
        this.status = status;
        var held = status != 0 || isControl;
        (defaultState.Object.Active, clickStage.Object.Active) = (!held, held);
        (leftArrow.Object.Active, rightArrow.Object.Active) = (status < 0, status > 0);
        if (status == 0) topArrow.Object.Active = false;
    }

    public void SetJump(int jump) => this.jump = jump;

    void Push(Vector2 screen)
    {
        var place = clickStage.Object.Rect.Screen2UILocalPosition(screen);
        clickStage.Transform.LocalPosition = (place.Length() >= Edge ? place.Unit() * Reach : place).WithZ();
        SetStatus(place.X >= 0 ? 1 : -1);
        SetJump(place.Y >= JumpHeight ? 1 : 0);
        topArrow.Object.Active = jump == 1;
    }
}
