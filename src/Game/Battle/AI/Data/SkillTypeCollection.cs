namespace Keepfall.Game;

/// <summary>The skills that the computer player knows by id.</summary>
public static class SkillTypeCollection
{
    public const int EmptySlot = 10000;

    /// <summary>The legend skill that repeats the next casts.</summary>
    public const int Copier = 10016;

    /// <summary>Skills from which the hero may flee to the ground.</summary>
    public static readonly int[] canMoveToGroundSkillIDsWhenDodge = [20051, 30110, 30170, 80013, 20001];

    /// <summary>Skills cast unprompted although they may do no damage.</summary>
    public static readonly int[] activeReleaseSkillIDs = [30050, 30051, 30052, 50082, 60042, 80022, 80030, 30065, 30066, 50038, 30250];

    /// <summary>Charged before they are released.</summary>
    public static readonly int[] storageSkillIDs = [60024, 60028, 30170, 30261];

    /// <summary>Too slow to hit a hero who can dodge: aimed at the platform under it.</summary>
    public static readonly int[] highEnergySlowArrowSkillIDs = [80010, 80020, 80021, 80011, 80013, 80014, 80022, 20050, 20051, 20052, 30056, 30058, 50070];

    /// <summary>Skills whose projectiles may fly part of their way before the hero dodges.</summary>
    public static readonly int[] slowArrowSkillIDs = [20050, 20051, 20052, 80013, 80014, 80021, 30056, 50070, 30058];

    /// <summary>Volleys, which it never tries to shoot down.</summary>
    public static readonly int[] quickMultipleSkillIDs = [20010, 20011, 20012, 20032, 20050, 60027, 60003];

    /// <summary>The skill takes effect at its aim point, which must lie in the middle of the field.</summary>
    public static bool IsPlaced(int skillId) => skillId is 10090 or 20150;
}
