using System.Numerics;

namespace Keepfall.Game;

/// <summary>Walking, jumping and flying. Directions are those on the screen, which the player on the right sees mirrored.</summary>
public sealed partial class NFController
{
    /// <summary>The move pad or the movement keys; set by the HUD.</summary>
    [RunTime] public Vector2 keyVector;

    public QelEvent? OnMyRoleJump;

    /// <summary>The argument of these two is the direction in world space.</summary>
    public QelEvent<int>? OnMyRoleMove;

    public QelEvent<Vector2>? OnMyRoleFly;

    /// <summary>False while the player's hero misses walking orders, as when it is stunned, or gets them from the computer.</summary>
    public bool CanWalk => Steered is { isAI: false, TakesOrders: true, IsPinned: false, CantLeftMoveState: false, CantRightMoveState: false };

    NFRole? Steered => CanControl() && newGuide_canMove ? role : null;

    int Mirror => role?.team?.type == TeamType.Right ? -1 : 1;

    /// <param name="direction">-1 left, 0 stop, 1 right.</param>
    public void Move(int direction)
    {
        if (Steered is not { } hero) return;
        hero.Move(direction * Mirror);
        OnMyRoleMove?.Invoke(direction * Mirror);
    }

    public void Jump()
    {
        if (Steered is not { } hero || !newGuide_canJump) return;
        hero.Jump();
        OnMyRoleJump?.Invoke();
    }

    /// <summary>Drops through the floor, if there is another below it.</summary>
    public void Drop()
    {
        if (newGuide_canJump) Steered?.Drop();
    }

    public void Fly(Vector2 stick)
    {
        if (Steered is not { } hero) return;
        stick.X *= Mirror;
        hero.Fly(stick);
        OnMyRoleFly?.Invoke(stick);
    }

    void PlayJumpSound()
    {
        if (role?.trans?.IsGround() == true) ZSoundTool.PlaySound(ZSoundTool.S_jump, ZSoundTool.SoundType.fight);
    }
}
