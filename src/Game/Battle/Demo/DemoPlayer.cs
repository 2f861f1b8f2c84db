using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Lets the player lead a hero: A and D or the arrows walk, W, up or space jumps, S or down drops, J shoots at the other hero, the mouse
/// aims anywhere; H takes a hit, K goes down, Tab changes the hero. Left alone for a while, he plays by himself.
/// </summary>
public sealed class DemoPlayer : Component
{
    const float Patience = 8;
    const int FirstRole = 100001;
    const int LastRole = 100012;

    float idle = Patience;

    public DemoFighter Fighter { get; set; } = null!;

    public DemoMind Mind { get; set; } = null!;

    public DemoAim Aim { get; set; } = null!;

    public NewControl MoveController { get; set; } = null!;

    public NolmalAttack CanClickArea { get; set; } = null!;

    /// <summary>The way of the next shot is shown.</summary>
    public bool Aiming { get; private set; }

    /// <summary>The player did something.</summary>
    public void TakeOver() => idle = 0;

    /// <param name="screen">Where the pointer is, in pixels.</param>
    public void AimAt(Vector2 screen)
    {
        Aiming = true;
        TakeOver();
        Fighter.Target = NFCamera.current!.cam.ScreenToWorld(screen).XY();
    }

    public void EndAim() => Aiming = false;

    protected override void OnStart()
    {
        CanClickArea.StartDrag += (_, at) => AimAt(at);
        CanClickArea.Drag += (_, at) => AimAt(at);
        CanClickArea.EndDrag += (_, at) =>
        {
            AimAt(at);
            EndAim();
            Fighter.Attack();
        };
    }

    protected override void OnFrame()
    {
        var hero = Fighter.Hero;
        var way = (Down(Key.D, Key.Right) ? 1 : 0) - (Down(Key.A, Key.Left) ? 1 : 0) + MoveController.status;
        if (Pressed(Key.W, Key.Up, Key.Space) || MoveController.jump == 1) hero.Jump();
        if (Pressed(Key.S, Key.Down)) hero.Drop();
        if (Pressed(Key.J))
        {
            Fighter.Target = Fighter.Enemy.Hero.Role.heart!.Position.XY();
            Fighter.Attack();
        }
        if (Pressed(Key.H)) hero.Hit(60);
        if (Pressed(Key.K)) hero.Hit(hero.Role.hp, NumColor.baoji);
        if (Pressed(Key.Tab)) Fighter.Take(Fighter.Role == LastRole ? FirstRole : Fighter.Role + 1);
        if (way != 0 || Aiming || MoveController.isControl) TakeOver();

        Mind.Enabled = (idle += Time.Delta) > Patience;
        if (Mind.Enabled) return;
        hero.Walk(Math.Clamp(way, -1, 1));
        Aim.Object.Active = Aiming;
    }

    static bool Down(Key one, Key other) => Keys.IsDown(one) || Keys.IsDown(other);

    bool Pressed(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            if (!Keys.WentDown(key)) continue;
            TakeOver();
            return true;
        }
        return false;
    }
}
