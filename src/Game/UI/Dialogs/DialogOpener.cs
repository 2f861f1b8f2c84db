namespace Keepfall.Game;

/// <summary>What is special about opening a dialog. Without any of it, it is a new copy of the template named like its class, on the dialog canvas.</summary>
/// <param name="Template">The template's name, where it isn't that of the class.</param>
sealed record DialogOpener(string? Template = null)
{
    static readonly DialogOpener usual = new();

    /// <summary>The dialogs that open in a way of their own, by their classes.</summary>
    static readonly Dictionary<string, DialogOpener> special = new()
    {
        ["ActivityAward"] = new() { Sound = "Panel_Open" },
        ["BigMapOtherHeroDailog"] = new("BigMapOtherHeroDialog"),
        ["BossCountDownUI"] = new("CountDownPanel") { Bundle = "bossfight" },
        ["BoxInfoDialog"] = new() { Sound = "walk" },
        ["BuySomeDialog"] = new("buy_some_dialog"),
        ["CheckBuyNumPanel"] = new() { Single = true },
        ["ConnectSupport"] = new("OpenConnectSupport"),
        ["FingerDialog"] = new() { UsedAgain = true },
        ["GetChallengeDialog"] = new() { Single = true },
        ["HeadFrameTitelDialog"] = new("Head&Frame&TitelDialog"),
        ["InviteWarDialog"] = new() { Single = true, Sound = "Panel_Open" },
        ["MarqueeDialog"] = new() { AmongScreens = true },
        ["MySharePanel"] = new("sharePanel"),
        ["MyXieYiDialog"] = new() { Single = true },
        ["NewGuideUI"] = new() { Sound = "Panel_Open" },
        ["NewPveBaoZang"] = new() { NotInStories = true },
        ["NewPveMerchant"] = new() { NotInStories = true },
        ["OpenBox"] = new() { Sound = "Panel_Open" },
        ["RankDialog"] = new() { Sound = "Panel_Open" },
        ["RCInfoDialog"] = new("RecommendCastleInfoDialog"),
        ["SkillInfoDialog"] = new("SKillInfoDialog"),
        ["StoryPanel"] = new() { Bundle = "pvestory" },
        ["UnionInfoDialog"] = new("unionInfoDialog"),
        ["UnlockCastle"] = new("UnlockCastlePanel"),
        ["ZWaitingMask"] = new("WaitingMask"),
    };

    /// <summary>The bundle and its folder.</summary>
    public string Bundle { get; init; } = "dialog";

    public string? Sound { get; init; }

    /// <summary>While one is there, no second one opens.</summary>
    public bool Single { get; init; }

    /// <summary>The one that is there opens again.</summary>
    public bool UsedAgain { get; init; }

    /// <summary>It lies on the screens' canvas, under all dialogs.</summary>
    public bool AmongScreens { get; init; }

    /// <summary>It doesn't open while a story is told.</summary>
    public bool NotInStories { get; init; }

    public static DialogOpener Of(string dialog) => special.GetValueOrDefault(dialog, usual);
}
