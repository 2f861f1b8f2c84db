using System.Collections;

namespace Keepfall.Game;

/// <summary>Shoots at the player's hero when the enemy's trees send the notice "Shoot".</summary>
public sealed class StageGun : UnitScript
{
    /// <summary>The projectile, how many leave at once, and the degrees between the outer ones.</summary>
    public string shot = "";
    public int count = 1;
    public float angle;

    /// <summary>How often it shoots for one notice, and the seconds between.</summary>
    public int volleys = 1;
    public float pause;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Shoot") Run(Shoot());
    }

    IEnumerator Shoot()
    {
        for (var i = 0; i < volleys; i++)
        {
            if (i > 0) yield return QelWaitTime.Wait(pause);
            if (NFController.current?.role.Live() is { } hero)
                StageShots.Fan(unit, shot, count, angle, unit.AttPos.Position, hero.heart!.Position, ahead: 0);
        }
    }
}
