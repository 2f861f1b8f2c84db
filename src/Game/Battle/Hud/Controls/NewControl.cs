using System.Numerics;

namespace Keepfall.Game;

/// <summary>The move pad: the hero goes where its knob is pushed, and jumps when it is pushed up.</summary>
public sealed class NewControl : Component, IPointerDown, IPointerUp, IDrag
{
    /// <summary>Canvas units from the middle. A push beyond the edge puts the knob at its reach.</summary>
    const float Edge = 95, Reach = 90, JumpHeight = 40, KeyReach = 26;

    /// <summary>The knob.</summary>
    public UiRect clickStage = null!;

    /// <summary>Its look while it only goes up and down.</summary>
    public Sprite liftPad = null!;
    public SceneObject left = null!, right = null!;

    Sprite? usualPad;

    /// <summary>It only goes up and down.</summary>
    [RunTime]
    public bool OnlyLifts
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            var pad = Get<Image>()!;
            usualPad ??= pad.Sprite;
            pad.Sprite = value ? liftPad : usualPad;
            left.Active = right.Active = !value;
        }
    }

    /// <summary>-1 left, 1 right.</summary>
    [RunTime] public int status;

    /// <summary>1 while it is pushed up.</summary>
    [RunTime] public int jump;

    /// <summary>True while the pointer holds the pad.</summary>
    [RunTime] public bool isControl;

    /// <summary>The direction of the push, of length 1; zero at rest.</summary>
    [RunTime] public Vector2 currentValue;

    public void OnPointerDown(PointerEvent e)
    {
        isControl = true;
        Push(e.Position);
    }

    public void OnDrag(PointerEvent e) => Push(e.Position);

    public void OnPointerUp(PointerEvent e) => Release();

    /// <summary>Both are -1, 0 or 1.</summary>
    public void PushByKeys(int x, int y)
    {
        if (OnlyLifts) x = 0;
        if (x != 0 || y != 0) StopAutoBattle();
        status = x;
        jump = y > 0 ? 1 : 0;
        currentValue = new Vector2(x, y).Unit();
        if (clickStage.AnchoredPosition != currentValue * KeyReach) clickStage.AnchoredPosition = currentValue * KeyReach;
    }

    protected override void OnDisable() => Release();

    void Release()
    {
        isControl = false;
        PushByKeys(0, 0);
    }

    /// <summary>Whoever steers ends the automatic battle.</summary>
    static void StopAutoBattle() => GameWidget.instance?.newPveTopUIController?.aiBt.Stop();

    void Push(Vector2 screen)
    {
        StopAutoBattle();
        var place = clickStage.Screen2UILocalPosition(screen);
        if (OnlyLifts) place.X = 0;
        currentValue = place.Unit();
        clickStage.LocalPosition = (place.Length() >= Edge ? currentValue * Reach : place).WithZ();
        // A wedge around straight up is neither left nor right.
        status = place.X >= MathF.Max(0, place.Y / 2) ? 1 : place.X < MathF.Min(0, -place.Y / 2) ? -1 : 0;
        jump = place.Y >= JumpHeight ? 1 : 0;
    }
}
