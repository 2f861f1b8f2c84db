using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the player at this client does in the fight.</summary>
public sealed class NFController : QelSingleton<NFController>
{
    /// <summary>He aims and holds.</summary>
    public const int Pressing = 1;

    /// <summary>His hero.</summary>
    [RunTime] public NFRole? role;

    /// <summary>Where he aimed last.</summary>
    [RunTime] public Vector2 mouseClickPos;

    [RunTime] public int press;

    /// <summary>Where the movement keys point.</summary>
    [RunTime] public Vector2 keyVector;

    /// <summary>What his aim may take by itself.</summary>
    public readonly List<NFUnit> autoLockUnits = [];

    /// <summary>The monsters of the exploration mode, nearest first.</summary>
    public readonly List<NFUnit> newPveCreateMonster = [];

    /// <summary>He, or his hero's automatic attack, has touched the fight.</summary>
    public QelEvent<NFClickScreenEvent>? OnClickScreen;

    /// <summary>He no longer aims; true when it was to use the skill.</summary>
    public QelEvent<bool>? OnUnSetTarget;

    /// <summary>The player's hero if the record is his, else null.</summary>
    public static NFRole? HeroOf(NFUnitInfo? record) => current?.role.Live() is { } hero && hero == record?.unit ? hero : null;

    // PENDING(player control): show the shot and hit effects of the hero's non-ballistic attack.
    public void NoBallisticShootEffect(NFHarmEvent harm) { }

    /// <summary>Lets the aim take a unit by itself for as long as it lives.</summary>
    public void SetAutoLockUnit(NFUnit unit)
    {
        autoLockUnits.Add(unit);
        unit.OnMyDestroy += Forget;

        void Forget(NFDestroyEvent? _)
        {
            autoLockUnits.Remove(unit);
            unit.OnMyDestroy -= Forget;
        }
    }
}
