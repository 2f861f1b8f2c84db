namespace Keepfall.Game;

/// <summary>Options for opening a dialog. By default it is a new copy of the template named like its class, on the dialog canvas.</summary>
/// <param name="Template">The template's name, if it differs from the class.</param>
public sealed record DialogOpener(string? Template = null)
{
    static readonly DialogOpener usual = new();

    /// <summary>Options of the dialogs that differ from the default, by class name.</summary>
    static readonly Dictionary<string, DialogOpener> special = new()
    {
        ["ActivityAward"] = new() { Sound = "Panel_Open" },
        ["BossCountDownUI"] = new("CountDownPanel") { Bundle = "bossfight" },
        ["BoxInfoDialog"] = new() { Sound = "walk" },
        ["BuySomeDialog"] = new("buy_some_dialog"),
        ["CheckBuyNumPanel"] = new() { Single = true },
        ["ConnectSupport"] = new("OpenConnectSupport"),
        ["FingerDialog"] = new() { UsedAgain = true },
        ["GetChallengeDialog"] = new() { Single = true },
        ["HeadFrameTitelDialog"] = new("Head&Frame&TitelDialog"),
        ["InviteWarDialog"] = new() { Single = true },
        ["MarqueeDialog"] = new() { AmongScreens = true },
        ["MyInfoDialog"] = new() { Single = true },
        ["MySharePanel"] = new("sharePanel"),
        ["MyXieYiDialog"] = new() { Single = true },
        ["NewGuideUI"] = new() { Sound = "Panel_Open" },
        ["NewPveBaoZang"] = new() { NotInStories = true },
        ["NewPveShiJian"] = new() { NotInStories = true },
        ["NewPveMerchant"] = new() { NotInStories = true },
        ["OpenBox"] = new() { Sound = "Panel_Open" },
        ["RCInfoDialog"] = new("RecommendCastleInfoDialog"),
        ["SkillInfoDialog"] = new("SKillInfoDialog"),
        ["StoryPanel"] = new() { Bundle = "pvestory" },
        ["UnionInfoDialog"] = new("unionInfoDialog"),
        ["UnlockCastle"] = new("UnlockCastlePanel"),
        ["ZWaitingMask"] = new("WaitingMask"),
    };

    /// <summary>Name of both the bundle and the folder in it.</summary>
    public string Bundle { get; init; } = "dialog";

    public string? Sound { get; init; }

    /// <summary>Don't open a second instance while one exists.</summary>
    public bool Single { get; init; }

    /// <summary>Reuse the existing instance.</summary>
    public bool UsedAgain { get; init; }

    /// <summary>Put it on the screen canvas, below all dialogs.</summary>
    public bool AmongScreens { get; init; }

    /// <summary>Don't open during a story.</summary>
    public bool NotInStories { get; init; }

    public static DialogOpener Of(string dialog) => special.GetValueOrDefault(dialog, usual);
}
