namespace Keepfall.Game;

/// <summary>
/// The layout that the computer player assumes, in world units. Values along x are for the right side; <see cref="AIPart.Side"/> mirrors them.
/// </summary>
public static class NFAIConstants
{
    public const float DELTA = .1f;

    /// <summary>The stretch of its half in which a hero chooses where to stand.</summary>
    public const float NEAR_ORIGIN_MIN = 5, FARAWAY_OGIGIN_MAX = 18;

    public const float HALF_SCREEN_HEIGHT = 11;
    public const float HERO_COLLIDER_WIDTH = 1.7f, HERO_COLLIDER_HEIGHT = 3;

    public const float GROUND_TOP = -4.3f;
    public const float JUMP_HEIGHT = 2.8f;

    /// <summary>How far from the middle a placed skill may be aimed.</summary>
    public const float AI_ATTACK_MAX_X = 7;

    /// <summary>Lower limits of a projectile's horizontal speed.</summary>
    public const float QUICK_SPEED_ARROW_MIN_SPEED = 10, MIDDLE_SPEED_ARROW_MIN_SPEED = 5.8f;

    /// <summary>The codes of a skill's "classify" column that the computer player acts on.</summary>
    public const int ARROW = 1, SERVANT = 2, LINE = 11, QUICK = 13, SINGLE = 21, MULTIPLE = 22;
}
