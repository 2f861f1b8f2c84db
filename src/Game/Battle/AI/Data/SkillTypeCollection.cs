namespace Keepfall.Game;

/// <summary>What the computer player knows of single skills: the words in the column "ai" of their rows, which <c>AI/README.md</c> explains.</summary>
public static class SkillTypeCollection
{
    public const int EmptySlot = 10000;

    /// <summary>The legend skill that repeats the next casts.</summary>
    public const int Copier = 10016;

    /// <summary>Every word that a row may have.</summary>
    public static readonly string[] Words =
    [
        "ground", "unprompted", "charged", "platform", "slow", "volley", "placed", "keep", "replace", "flee", "jump", "rain", "guard", "overhead", "shoot",
        "rear", "clumsy", "mirror", "hold",
        .. AISkillReleaseCondition.Words,
    ];

    static Dictionary<string, int[]> known = [];

    /// <summary>Skills from which the hero may flee to the ground.</summary>
    public static int[] canMoveToGroundSkillIDsWhenDodge => Known("ground");

    /// <summary>Skills cast unprompted although they may do no damage.</summary>
    public static int[] activeReleaseSkillIDs => Known("unprompted");

    /// <summary>Charged before they are released.</summary>
    public static int[] storageSkillIDs => Known("charged");

    /// <summary>Too slow to hit a hero who can dodge: aimed at the platform under it.</summary>
    public static int[] highEnergySlowArrowSkillIDs => Known("platform");

    /// <summary>Skills whose projectiles may fly part of their way before the hero dodges.</summary>
    public static int[] slowArrowSkillIDs => Known("slow");

    /// <summary>Volleys, which it never tries to shoot down.</summary>
    public static int[] quickMultipleSkillIDs => Known("volley");

    /// <summary>The skill takes effect at its aim point, which must lie in the middle of the field.</summary>
    public static bool IsPlaced(int skillId) => Is(skillId, "placed");

    /// <summary>The skill returns shots, so it serves as an attack as well as a defence.</summary>
    public static bool IsMirror(int skillId) => Is(skillId, "mirror");

    /// <summary>The skill holds whom it hits.</summary>
    public static bool IsHold(int skillId) => Is(skillId, "hold");

    public static bool Is(int skillId, string word) => Known(word).Contains(skillId);

    /// <summary>The skills with a word, in the order of the table.</summary>
    public static int[] Known(string word) => known.GetValueOrDefault(word, []);

    internal static void Read() => known = (
        from skill in GamePara.nfskill
        from word in skill.Value.GetVal("ai", "").Split('|', StringSplitOptions.RemoveEmptyEntries)
        group int.Parse(skill.Key) by word).ToDictionary(static skills => skills.Key, static skills => skills.ToArray());
}
