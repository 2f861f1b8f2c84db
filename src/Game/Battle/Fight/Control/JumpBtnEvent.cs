/*
 * Pointer events only set or clear isDown; OnFrame polls it, raises OnJump and then shows
 * pressImg, but does neither without a subscriber.
 */
namespace Keepfall.Game;

/// <summary>A jump button: it fires in every frame in which it is held.</summary>
public sealed class JumpBtnEvent : Component, IPointerDown, IPointerUp, IPointerExit, IDrag, IEndDrag
{
    public Image? pressImg;

    [RunTime] public bool isDown;

    public event QelEvent<JumpBtnEvent>? OnJump;

    public void OnPointerDown(PointerEvent e) => isDown = true;

    /// <summary>
    /// Sets the flag again after OnPointerExit cleared it, so a finger that still drags goes on
    /// jumping.
    /// </summary>
    public void OnDrag(PointerEvent e) => isDown = true;

    public void OnPointerUp(PointerEvent e)
    {
        isDown = false;
        pressImg?.Object.Active = false;
    }

    public void OnPointerExit(PointerEvent e) => isDown = false;

    public void OnEndDrag(PointerEvent e) => isDown = false;

    protected override void OnFrame()
    {
        if (!isDown || OnJump is null) return;
        OnJump(this);
        pressImg?.Object.Active = true;
    }
}
